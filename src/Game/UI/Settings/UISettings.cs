using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>The settings of a scene, which fade in over all of it.</summary>
public sealed class UISettings : OrvaneSceneComponent, ISettings
{
    [Field] private Node holder = null!;
    [Field] private UISettingsAC uiSettingsAC = null!;
    [Field] private Text userIdText = null!;

    /// <summary>Hidden while the settings are open.</summary>
    [Field] private List<Node> objectDepenentOnTheSettingsVisibility = [];

    [Field] private Node socialLinksSpawnPoint = null!;
    [Field] private Node buttonsParent = null!;
    [Field] private StackedBackButton _stackedBackButton = null!;
    [Field] private List<Node> _bottomButtonsChildren = [];
    [Field] private UIToggle _hapticToggle = null!;
    [Field] private Node _hapticHolder = null!;
    [Inject] private readonly INotification _notification = null!;
    [Inject] private readonly IBannerVisibilityManager _bannerAutoVisibilityToggler = null!;

    [AutoDispose] private ISocialLinksComponent _socialLinkComponent = null!;
    [AutoDispose] private UISettingsButtonsManager _settingsButtonsManager = null!;
    [AutoDispose] private IHapticsSettingOption _hapticsSettingOption = null!;

    public bool IsVisible { get; set; }

    /// <summary>Raised before <see cref="IsVisible"/> changes.</summary>
    public OrvaneEventSource<bool> OnVisibilityChanged { get; set; } = new();

    public void Initialize(string userId)
    {
        _settingsButtonsManager = new UISettingsButtonsManager(buttonsParent, CreateOptions());
        foreach (var button in _bottomButtonsChildren) button.MoveToLast();
        _socialLinkComponent = CreateComponent<ISocialLinksComponent>();
        _socialLinkComponent.Initialize(socialLinksSpawnPoint);
        SetVisible(false);
        uiSettingsAC.Initialize();
        userIdText.Content = userId;
        holder.SetActive(false);

        // Not in the template: by itself it would count as a screen of its own, and take a screen's size.
        var canvas = holder.GetOrAdd<Canvas>();
        (canvas.OverridesOrder, canvas.Order) = (true, CanvasOrder.Settings);

        _hapticsSettingOption = CreateUseCase<IHapticsSettingOption>();
        _hapticHolder.SetActive(_hapticsSettingOption.ShouldShowOption());
        _hapticToggle.SetState(_hapticsSettingOption.GetState());
        _hapticToggle.onStateChanged += CreateHandler<bool>(_hapticsSettingOption.SetHapticState);
    }

    public void OnShowSettingsButton()
    {
        if (IsVisible) return;

        _settingsButtonsManager.RefreshVisibility();
        SetVisible(true);
        _stackedBackButton.AddAction(OnBackButton);
        uiSettingsAC.Show();
        objectDepenentOnTheSettingsVisibility.SetActive(false);
    }

    /// <summary>The arrow in the corner. A second click must not go back behind the settings.</summary>
    public void OnCloseButton()
    {
        if (!IsVisible) return;

        _stackedBackButton.RemoveAction(OnBackButton);
        OnBackButton();
    }

    public void OnBackButton()
    {
        OnSettingsClosed();
        objectDepenentOnTheSettingsVisibility.SetActive(true);
    }

    public void OnSettingsClosed()
    {
        uiSettingsAC.Hide();
        SetVisible(false);
        _notification.TryRescheduleAll(NotificationType.Daily);
    }

    public void SetVisible(bool isVisible)
    {
        if (isVisible) _bannerAutoVisibilityToggler.AddHideReason(HideBannerReason.OpenedSettings);
        else _bannerAutoVisibilityToggler.RemoveHideReason(HideBannerReason.OpenedSettings);
        OnVisibilityChanged.Invoke(isVisible);
        IsVisible = isVisible;
    }

    private List<ISettingsOption> CreateOptions()
    {
        using var gameplay = CreateUseCase<IGameplaySettingsOptionsProvider>();
        ISettingsOption?[] options =
        [
            .. gameplay.GameplaySettingsOptions,
            CreateUseCase<IApplePencilSettingsOption>(),
            CreateUseCase<IEnterCouponSettingsOption>(),
            CreateUseCase<IFAQSettingsOption>(),
            CreateUseCase<IWithdrawConsentSettingsOption>(),
            CreateUseCase<IPrivacyPolicySettingsOption>(),
            CreateUseCase<ITermsOfServiceSettingsOption>(),
        ];
        return [.. options.OfType<ISettingsOption>()];
    }
}

/// <summary>Marks the arrow that closes the settings.</summary>
public sealed class UIBackButtonInSettings : OrvaneSceneObject;

/// <summary>Fades the settings.</summary>
public sealed class UISettingsAC : OrvaneSceneObject
{
    [Field] private List<Group> groupsToFadeSimultaneously = [];
    [Field] private UIHeaderRightSideItemsAnimation? headerRightSideItemsAnimation;
    [Field] private float fadeDuration = 0.33f;
    [Field] private Node holder = null!;

    public new void Initialize() => headerRightSideItemsAnimation?.Initialize();

    public void Show()
    {
        StopFade();
        holder.SetActive(true);
        Async.Run(() => Fade(isShowing: true));
        headerRightSideItemsAnimation?.Hide();
    }

    public void Hide()
    {
        StopFade();
        Async.Run(() => Fade(isShowing: false));
        Input.LetPressesWaitFor(holder);
        headerRightSideItemsAnimation?.Show();
    }

    public void StopFade() => Async.CancelAll();

    public async Task Fade(bool isShowing)
    {
        var (from, to) = isShowing ? (0, 1) : (1, 0);
        await Async.RunPhases(fadeDuration, phase => SetAlpha(from, to, phase));
        holder.SetActive(isShowing);
    }

    public void SetAlpha(float from, float to, float phase)
    {
        foreach (var group in groupsToFadeSimultaneously) group.Alpha = float.Lerp(from, to, Math.Clamp(phase, 0, 1));
    }
}

/// <summary>Ties a switch to the dark theme.</summary>
public sealed class UIDarkThemeSwitch : OrvaneSceneObject
{
    [Field] private UIToggle toggle = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;

    protected override void OnWake()
    {
        base.OnWake();
        toggle.onStateChanged += CreateHandler<bool>(isDark => Choose(isDark ? ColorMode.Dark : ColorMode.Light));
    }

    protected override void OnEnabled() => _themesManager.RegisterForColorChange(OnThemeChanged, ColorPlacement.BasicBackground);

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(OnThemeChanged);

    private void Choose(ColorMode mode)
    {
        var isSystems = !Device.AreColorsGiven && mode == GetDependency<IDarkModeService>().GetSystemColorMode();
        ChosenColorMode.Value = isSystems ? null : mode;
        _themesManager.ForceMode(mode);
    }

    private void OnThemeChanged(Color color) => toggle.SetState(_themesManager.IsDarkMode);
}
