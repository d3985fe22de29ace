using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Fades a part of the header in and out. It takes input, or none, from the first moment.</summary>
public class UIHeaderRightSideItemsAnimation : OrvaneSceneObject
{
    [Field] private float animTime = 0.3f;
    [Field] private Curve animationCurve = Curve.EaseInOut();
    [Field] private Group canvasGroup = null!;

    public new void Initialize() => SetAnimationVisuals(1, 0, 1);

    public void Show() => SetVisible(true);

    public void Hide() => SetVisible(false);

    public void SetAnimationVisuals(float phase, float startAlpha, float targetAlpha) =>
        canvasGroup.Alpha = float.Lerp(startAlpha, targetAlpha, Math.Clamp(animationCurve.Evaluate(phase), 0, 1));

    private void SetVisible(bool isVisible)
    {
        canvasGroup.SetClickable(isVisible);
        var start = canvasGroup.Alpha;
        Async.CancelAll();
        Async.Run(() => Async.RunPhases(animTime, phase => SetAnimationVisuals(phase, start, isVisible ? 1 : 0)));
    }
}

public sealed class UISettingsButton : UIHeaderRightSideItemsAnimation
{
    [Field] private Button button = null!;

    [AutoDispose] private IGameSettingsUseCase settings = null!;

    public void OnButtonClicked() => settings.ShowGameSettings();

    protected override void OnWake()
    {
        base.OnWake();
        Initialize();
        settings = CreateUseCase<IGameSettingsUseCase>();
        button.Clicked.AddListener(OnButtonClicked);
    }
}

/// <summary>Shows whether the player is signed in, and offers to sign in.</summary>
public sealed class UINewCloudButton : OrvaneSceneObject
{
    [Field] private Sprite signInImage = null!;
    [Field] private Sprite signOutImage = null!;
    [Field] private Image cloudImage = null!;
    [Field] private ColorPlacement signInColor = ColorPlacement.FillBar;
    [Field] private ColorPlacement signOutColor = ColorPlacement.SettingsButton;
    [Inject] private readonly IUserRequestAuth userRequestAuth = null!;
    [Inject] private readonly CredentialsProviderConfig config;
    [Inject] private readonly IThemesManager themesManager = null!;

    private bool isSignedIn;

    public void ChangeActiveImage(bool isSignedIn)
    {
        this.isSignedIn = isSignedIn;
        cloudImage.Sprite = isSignedIn ? signInImage : signOutImage;
        cloudImage.Color = themesManager.GetColorByColorPlacement(isSignedIn ? signInColor : signOutColor);
    }

    public void OnCloudButton() => Async.Run(SignIn);

    protected override void OnStart()
    {
        Node.SetActive(config.IsCloudLoginEnabled);
        ChangeActiveImage(userRequestAuth.IsSignedIn);
        userRequestAuth.OnSigningStatusChanged += CreateHandler<bool>(ChangeActiveImage);
    }

    protected override void OnEnabled() => themesManager.RegisterForColorChange(OnThemeChanged, signOutColor);

    protected override void OnDisabled() => themesManager.RemoveFromColorChange(OnThemeChanged);

    private void OnThemeChanged(Color color) => ChangeActiveImage(isSignedIn);

    private async Task SignIn()
    {
        using var runner = CreateUseCase<ICloudLoginRunner>();
        await Async.WaitFor(runner.Run(SignInSource.Icon));
    }
}
