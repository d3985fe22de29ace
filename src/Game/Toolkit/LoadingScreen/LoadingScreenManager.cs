/*
 * Covers the view during start-up and loading, and uncovers it with a fade. A show may raise the
 * priority, has VisualRefresher set up the chosen parts, fades in and runs the load action; a hide
 * waits some frames, fades out and then raises OnHideAnimationFinished. Both paths share the
 * active state, the priority and the generation, which decide whether a hide still counts. On
 * waking it shows the start screen by itself. ShowRegularLoadingScreen has to be called after the
 * themes are initialized, or later shows do not switch from the fallback to the themed screen.
 */
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <inheritdoc cref="ILoadingScreenManager"/>
/// <remarks>
/// It is there before the themes and the texts are, and begins with a plain screen that needs neither. Each show raises
/// the generation, so that a hide under way notices that it is no longer wanted.
/// </remarks>
[AutoRegister(typeof(ILoadingScreenManager))]
public sealed class LoadingScreenManager : Singleton<LoadingScreenManager>, ILoadingScreenManager, IPointerClick
{
    private const string INITIALIZING_TERM = "Common/initializing_with_progress_caps";
    private const string SLOW_CONNECTION_FALLBACK_TEXT = "INITIALIZING 0% (SLOW CONNECTION)";
    private const string NO_CONNECTION_FALLBACK_TEXT = "INITIALIZING 0% (NO CONNECTION)";
    private const string NO_CONNECTION_FALLBACK_DESCRIPTION =
        "Please make sure you have stable internet connection then restart the application.";
    private const float SplashSeconds = 1;
    private const int FramesBeforeHide = 3;
    private const int StepsToHundred = 3;

    [Field] private Node holder = null!;
    [Field] private Node loadingScreenHolder = null!;
    [Field] private Node fallbackLoadingScreenHolder = null!;
    [Field] private Fader fader = null!;
    [Field] private VisualRefresher visualRefresher = null!;
    [Field] private Text fallbackInitializingText = null!;
    [Field] private Text fallbackDescriptionText = null!;
    [Field] private Image fallbackLoadingFill = null!;

    private readonly List<VisualElement> _appStartLoadingScreenItems =
        [VisualElement.Tooltip, VisualElement.LoadingTextWithProgressBar, VisualElement.UserData, VisualElement.Tutorial];

    /// <summary>
    /// Show passes it on, so a new showing begins at the last progress and not at zero.
    /// </summary>
    private int _initializationPercentage;
    private EventSink? _configurationOnBadConnection;
    private EventSink? _configurationOnNoConnection;
    /// <summary>
    /// Raise stores only High here, and the start of a fade-out sets it back to Default. In
    /// between, a hide of lower rank is dropped.
    /// </summary>
    private LoadingScreenPriority _currentLoadingScreenPriority;
    private int _showGeneration;
    private bool _isRegularReady;

    public OrvaneEventSource OnUserClick { get; set; } = new();
    public OrvaneEventSource OnHideAnimationFinished { get; set; } = new();
    public bool IsActive { get; private set; }

    public void OnPointerClick(Press press) => OnUserClick.Invoke();

    /// <summary>
    /// The holders are not swapped here but in the next Show, by the flag. The connection handlers
    /// go first, so that a late report no longer writes to the fallback texts.
    /// </summary>
    public void ShowRegularLoadingScreen()
    {
        _configurationOnBadConnection?.Dispose();
        _configurationOnNoConnection?.Dispose();
        if (Orl.Get<IThemesManager>()?.IsInitialized() == true) _isRegularReady = true;
        else Log.Error("Themes not initialized yet");

        GetDependency<IPopupsSpawn>().SetFader(fader);
    }

    public void ShowWithAnimation(Action? loadAction, IReadOnlyList<VisualElement> skin, LoadingScreenPriority priority)
    {
        Raise(priority);
        if (!IsActive)
        {
            Show(skin);
            // Taken before the fade, so that the callback tests the session in which the show
            // began.
            var ended = Async.CancellationToken;
            fader.FadeIn(null, () =>
            {
                // When the session ends meanwhile, the way to another scene would begin the services anew that have just stopped.
                if (!ended.IsCancellationRequested) loadAction?.Invoke();
            });
            return;
        }

        // The screen is already up, perhaps fading out: the new generation makes the callback of
        // that fade skip Hide. The skin is not applied on this path, and the load action runs
        // without waiting for a fade.
        _showGeneration++;
        fader.FadeInInstant();
        loadAction?.Invoke();
    }

    public void ShowInstant(Action? loadAction, IReadOnlyList<VisualElement> skin, LoadingScreenPriority priority)
    {
        Raise(priority);
        Show(skin);
        fader.FadeInInstant();
        loadAction?.Invoke();
    }

    public void ShowAsSplashScreen(IReadOnlyList<VisualElement> skin) => Async.Run(async () =>
    {
        if (!IsActive) ShowInstant(null, skin, LoadingScreenPriority.Default);
        await Async.Delay(SplashSeconds);
        // High gets past the priority checks even if a High show came before or during the delay.
        HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.High);
    });

    public void UpdateInitializationPercentage(int percentage)
    {
        _initializationPercentage = percentage;
        RefreshFallbackText();
        fallbackDescriptionText.Content = "";
        fallbackLoadingFill.FillAmount = percentage / 100f;
        // Refresh switches off what the list lacks, so the first update after the start replaces
        // the user data and the tutorial with the picture.
        visualRefresher.Refresh([VisualElement.Tooltip, VisualElement.LoadingTextWithProgressBar, VisualElement.Picture], percentage);
    }

    public void HideWithAnimation(bool withUpdatePercentageProgress, LoadingScreenPriority priority)
    {
        if (priority < _currentLoadingScreenPriority) return;

        // The two tasks run side by side: the bar takes its last steps while the other counts
        // frames before the fade.
        if (withUpdatePercentageProgress) Async.Run(FinishPercentage);
        Async.Run(async () =>
        {
            for (var frame = 0; frame < FramesBeforeHide; frame++) await Async.WaitFor(Waits.NextFrameAtOnce());
            FadeOut(priority);
            // A fade begins with the whole screen: nothing moves before its second step.
            await Async.WaitFor(Waits.NextFrameAtOnce());
        });
    }

    protected override void OnWake()
    {
        base.OnWake();
        // A second copy stops here, so it neither listens to the connection nor shows a screen.
        if (Instance != this) return;

        var connection = Orl.Get<IConfigurationNoConnectionProvider>();
        connection?.OnBadConnection.Join(_configurationOnBadConnection = CreateHandler(OnBadConnection));
        connection?.OnNoConnection.Join(_configurationOnNoConnection = CreateHandler(OnNoConnection));
        ShowInstant(null, _appStartLoadingScreenItems, LoadingScreenPriority.Default);
    }

    protected override void OnEnabled()
    {
        Terms.LanguageChanged += RefreshFallbackText;
        RefreshFallbackText();
    }

    /// <summary>
    /// The event belongs to Terms, not to this object, so a handler left joined would still be
    /// called while the object is disabled. OnEnabled makes up for missed changes by refreshing the
    /// text.
    /// </summary>
    protected override void OnDisabled() => Terms.LanguageChanged -= RefreshFallbackText;

    private void OnBadConnection() => fallbackInitializingText.Content = SLOW_CONNECTION_FALLBACK_TEXT;

    private void OnNoConnection()
    {
        // The slow connection may still be told, but it is no longer the news.
        _configurationOnBadConnection?.Dispose();
        fallbackInitializingText.Content = NO_CONNECTION_FALLBACK_TEXT;
        fallbackDescriptionText.Content = NO_CONNECTION_FALLBACK_DESCRIPTION;
    }

    private void RefreshFallbackText() =>
        fallbackInitializingText.Content = $"{Terms.Translate(INITIALIZING_TERM)} <b>{_initializationPercentage}</b>%";

    private void Raise(LoadingScreenPriority priority)
    {
        if (priority == LoadingScreenPriority.High) _currentLoadingScreenPriority = priority;
    }

    private void Show(IReadOnlyList<VisualElement> skin)
    {
        // What wakes on the screen may outlive the scene that is about to go.
        using (GetDependency<ILifetimeScopeProvider>().EnterScope(LifetimeScope.Session))
        {
            if (_isRegularReady)
            {
                loadingScreenHolder.SetActive(true);
                fallbackLoadingScreenHolder.SetActive(false);
            }

            visualRefresher.Refresh(skin, _initializationPercentage);
            holder.SetActive(true);
        }

        IsActive = true;
        _showGeneration++;
    }

    private void Hide()
    {
        holder.SetActive(false);
        IsActive = false;
    }

    private async Task FinishPercentage()
    {
        // From 40 the step is 60 / 3 = 20 and the bar shows 60, 80, 100. Integer division drops
        // the remainder, so from 0 it shows 33, 66, 99.
        var step = (100 - _initializationPercentage) / StepsToHundred;
        for (var i = 0; i < StepsToHundred; i++)
        {
            UpdateInitializationPercentage(_initializationPercentage + step);
            await Async.DelayFrame();
        }
    }

    private void FadeOut(LoadingScreenPriority priority)
    {
        // Asked again, because a High show may have come during the frames of waiting.
        if (priority < _currentLoadingScreenPriority) return;

        // If the fade begins at generation 4 and a show makes it 5, the callback returns early:
        // the screen stays and OnHideAnimationFinished is not raised.
        var generation = _showGeneration;
        _currentLoadingScreenPriority = LoadingScreenPriority.Default;
        fader.FadeOut(null, () =>
        {
            if (_showGeneration != generation) return;

            Hide();
            OnHideAnimationFinished.Invoke();
        });
    }
}
