using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Framework.ConfigurationNoConnectionInfoProvider.UseCases;

namespace Orvane.Framework.LoadingScreen;

/// <inheritdoc cref="ILoadingScreenManager"/>
[AutoRegister(typeof(ILoadingScreenManager))]
public class LoadingScreenManager : Singleton<LoadingScreenManager>, ILoadingScreenManager, IPointerClick
{
    private const string SLOW_CONNECTION_FALLBACK_TEXT = "INITIALIZING 0% (SLOW CONNECTION)";
    private const string NO_CONNECTION_FALLBACK_TEXT = "INITIALIZING 0% (NO CONNECTION)";
    private const string NO_CONNECTION_FALLBACK_DESCRIPTION =
        "Please make sure you have stable internet connection then restart the application.";
    private const float FadeTime = 0.25f;
    private const int FramesBeforeHide = 3;

    [Field] private Node holder = null!;
    [Field] private Group fader = null!;
    [Field] private Text fallbackInitializingText = null!;
    [Field] private Text fallbackDescriptionText = null!;
    [Field] private Image fallbackLoadingFill = null!;

    [Inject] private readonly IConfigurationNoConnectionProvider? _configurationConnectionInfoProvider;
    private EventSink? _configurationOnBadConnection;
    private EventSink? _configurationOnNoConnection;
    private LoadingScreenPriority _currentLoadingScreenPriority;
    private int _initializationPercentage;
    private int _showGeneration;

    public OrvaneEventSource OnUserClick { get; set; } = new();
    public OrvaneEventSource OnHideAnimationFinished { get; set; } = new();
    public bool IsActive { get; private set; }

    public void OnPointerClick(Press press) => OnUserClick.Invoke();

    public void ShowRegularLoadingScreen()
    {
        _configurationOnBadConnection?.Dispose();
        _configurationOnNoConnection?.Dispose();
    }

    public void ShowWithAnimation(Action? loadAction, IReadOnlyList<VisualElement> skin, LoadingScreenPriority priority)
    {
        if (IsActive)
        {
            ShowInstant(loadAction, skin, priority);
            return;
        }

        Raise(priority);
        Fade(0, 1, loadAction);
    }

    public void ShowInstant(Action? loadAction, IReadOnlyList<VisualElement> skin, LoadingScreenPriority priority)
    {
        Raise(priority);
        Fade(1, 1, null);
        loadAction?.Invoke();
    }

    public void ShowAsSplashScreen(IReadOnlyList<VisualElement> skin) => Async.Run(async () =>
    {
        if (!IsActive) ShowInstant(null, skin, LoadingScreenPriority.Default);
        await Async.Delay(1);
        HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.High);
    });

    public void UpdateInitializationPercentage(int percentage)
    {
        _initializationPercentage = percentage;
        fallbackInitializingText.Content = $"INITIALIZING <b>{percentage}</b>%";
        fallbackLoadingFill.Rectangle.AnchorMax = new Vector2(percentage / 100f, 1);
    }

    public void HideWithAnimation(bool withUpdatePercentageProgress, LoadingScreenPriority priority)
    {
        if (priority < _currentLoadingScreenPriority) return;
        if (withUpdatePercentageProgress) Async.Run(RunPercentageUp);
        Async.RunAfterFrame(() => Hide(priority), FramesBeforeHide);
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (_configurationConnectionInfoProvider is { } connection)
        {
            connection.OnBadConnection.Join(_configurationOnBadConnection = CreateHandler(() => fallbackInitializingText.Content = SLOW_CONNECTION_FALLBACK_TEXT));
            connection.OnNoConnection.Join(_configurationOnNoConnection = CreateHandler(TellNoConnection));
        }

        UpdateInitializationPercentage(0);
        ShowInstant(null, [VisualElement.Tooltip, VisualElement.LoadingTextWithProgressBar, VisualElement.UserData, VisualElement.Tutorial], LoadingScreenPriority.Default);
    }

    private void TellNoConnection()
    {
        _configurationOnBadConnection?.Dispose();
        fallbackInitializingText.Content = NO_CONNECTION_FALLBACK_TEXT;
        fallbackDescriptionText.Content = NO_CONNECTION_FALLBACK_DESCRIPTION;
    }

    private void Raise(LoadingScreenPriority priority)
    {
        if (priority == LoadingScreenPriority.High) _currentLoadingScreenPriority = priority;
        holder.SetActive(true);
        IsActive = true;
        _showGeneration++;
    }

    private async Task RunPercentageUp()
    {
        var step = (100 - _initializationPercentage) / 3;
        for (var i = 0; i < 3; i++)
        {
            UpdateInitializationPercentage(_initializationPercentage + step);
            await Async.Yield();
        }
    }

    private void Hide(LoadingScreenPriority priority)
    {
        if (priority < _currentLoadingScreenPriority) return;

        var generation = _showGeneration;
        _currentLoadingScreenPriority = LoadingScreenPriority.Default;
        Fade(fader.Alpha, 0, () =>
        {
            if (_showGeneration != generation) return;

            holder.SetActive(false);
            IsActive = false;
            OnHideAnimationFinished.Invoke();
        });
    }

    private void Fade(float from, float to, Action? onEnd)
    {
        Tween.KillAll(fader);
        fader.Alpha = from;
        if (from == to) return;

        var fade = Tween.To(() => fader.Alpha, alpha => fader.Alpha = alpha, to, FadeTime).For(fader);
        if (onEnd is not null) fade.OnEnd(onEnd);
    }
}
