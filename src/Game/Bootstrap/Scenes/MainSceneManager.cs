using System.Diagnostics;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Bootstrap;

/// <summary>Builds the menu with all that belongs to it, and leaves it for an art. Features that the game does not have are left out.</summary>
public class MainSceneManager : OrvaneSceneObject
{
    internal static readonly VisualElement[] ArtSceneLoadingScreen =
        [VisualElement.LoadingTextWithMovingIndicator, VisualElement.Picture, VisualElement.Tooltip];

    [Field] private UIMenuController? menuController;
    [Field] private UISettings? settings;

    [Inject] private readonly IBannerService _bannerService = null!;
    [Inject] private readonly IPlayableItemOpenRequest _playableItemOpenRequest = null!;
    [Inject] private readonly IAddExpTransaction _addExpTransaction = null!;
    [Inject] private readonly IFirstRunInfo _firstRunInfo = null!;
    [Inject] private readonly IMainScene _mainScene = null!;
    [Inject] private readonly IActiveSceneSeter _activeSceneSeter = null!;
    [Inject] private readonly ILoadingScreenManager _loadingScreenManager = null!;
    [Inject] private readonly IMainSceneReloadManager _mainSceneReloadManager = null!;
    [Inject] private readonly IComponentRegister _componentRegister = null!;

    private readonly Stopwatch _initializationStopwatch = new();
    private bool _isInitialized;
    private bool _isLeaving;
    private bool _wasReported;
    private IMainSceneDirector _director = null!;
    [AutoDispose] private IGameEventLauncherPopupUseCase _gameEventLauncherPopup = null!;
    [AutoDispose] private IGameEventLauncherBannerUseCase _gameEventLauncherBanner = null!;
    [AutoDispose] private IDailyLoginRewardOnTabChangedRegisterUseCase _dailyLoginReward = null!;
    [AutoDispose] private IForceUpdate _forceUpdate = null!;
    [AutoDispose] private IWhatIsNewInCouponsUseCase _whatIsNewInCoupons = null!;
    [AutoDispose] private IHeaderComponent? _headerComponent;
    private EventSink? _startPopups;

    /// <param name="director">Leads away from the menu.</param>
    /// <param name="allowMultiTouch">Whether several fingers count.</param>
    /// <param name="openPartial">Only what is needed to open an art.</param>
    public void Initialize(IMainSceneDirector director, bool allowMultiTouch, bool openPartial)
    {
        _gameEventLauncherPopup = CreateUseCase<IGameEventLauncherPopupUseCase>();
        _gameEventLauncherBanner = CreateUseCase<IGameEventLauncherBannerUseCase>();
        _dailyLoginReward = CreateUseCase<IDailyLoginRewardOnTabChangedRegisterUseCase>();
        _forceUpdate = CreateUseCase<IForceUpdate>();
        _whatIsNewInCoupons = CreateUseCase<IWhatIsNewInCouponsUseCase>();
        CreateHeader();
        _playableItemOpenRequest.OnPlayableItemOpenRequested += CreateHandler<IPlayableContentItem>(LoadArtScene);

        _initializationStopwatch.Restart();
        _director = director;
        Input.AllowsSeveralTouches = allowMultiTouch;
        _mainSceneReloadManager.SetMainSceneDirector(director);
        if (openPartial) FinishInitializing();
        else Async.Run(BuildMenu);
    }

    protected override void OnUpdate()
    {
        if (_wasReported || !_isInitialized) return;

        _wasReported = true;
        AppInitialization.MainScene.AfterInitializingBeforeFirstUpdate.LogEvent(
            _initializationStopwatch.Elapsed.TotalSeconds, _firstRunInfo.IsFirstRun);
        AppInitialization.General.EntireAppLoading.LogEvent(GameTime.SinceProcessStart, _firstRunInfo.IsFirstRun);
    }

    protected override void OnDispose()
    {
        _componentRegister.UnregisterComponentInstance(typeof(IHeaderComponent));
        _componentRegister.UnregisterComponentInstance(typeof(IHeaderSubBar));
        base.OnDispose();
    }

    /// <summary>Behind the loading screen, and in as many frames as it takes.</summary>
    private async Task BuildMenu()
    {
        // Whoever has begun to take the loading screen away would uncover half a menu.
        if (_loadingScreenManager.IsActive) _loadingScreenManager.ShowWithAnimation(null, [], LoadingScreenPriority.High);
        try
        {
            BeforeBuild();
            await Async.WaitFor(Waits.Breath());
            await Build();
            await Async.WaitFor(Waits.Breath());
            OnFullyLoaded();
            FinishInitializing();
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            OVL.Error(failure);
            _loadingScreenManager.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.High);
        }
    }

    private void FinishInitializing()
    {
        AppInitialization.MainScene.Initializing.LogEvent(_initializationStopwatch.Elapsed.TotalSeconds, _firstRunInfo.IsFirstRun);
        _initializationStopwatch.Restart();
        _isInitialized = true;
    }

    private void BeforeBuild()
    {
        _addExpTransaction.AddExp(0);
        // What is for sale depends on it, and the window may have been open since yesterday.
        GetDependency<IGameEvent>().SelectActiveEventOrNone();
        GetDependency<IContentUnlockStateManager>().BeforeMainSceneBuild();
        _dailyLoginReward.RegisterReward();
        GetDependency<ICollectionTagsProvider>().Refresh();
        GetDependency<IArtTagsProvider>().Refresh();
    }

    private async Task Build()
    {
        if (settings != null) GetDependency<IGameSettings>().Initialize(settings);
        GetDependency<IContentUnlockStateManager>().OnMainSceneBuild();
        if (menuController != null) await menuController.Initialize(_gameEventLauncherPopup, _forceUpdate, _whatIsNewInCoupons);
    }

    private void OnFullyLoaded()
    {
        MainSceneFromArtSceneLoadingTimeReporter.Instance?.MainSceneLoaded();
        GetDependency<IStartFpsMonitoring>().StartMonitoringInMenu();
        _bannerService.OnMainSceneFullyLoaded();
        _loadingScreenManager.OnHideAnimationFinished += _startPopups = CreateHandler(DisplayStartPopups);
        if (_loadingScreenManager.IsActive)
            _loadingScreenManager.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.High);
        _mainSceneReloadManager.OnMainSceneFullyLoaded();
        _activeSceneSeter.SetActiveScene(ActiveScene.Main);
        GetDependency<ICurrentAppRunInfoProvide>().OnMainSceneFullyLoaded();

        using var dataRemover = CreateUseCase<IPlayableItemGameplayDataRemover>();
        using var freeArtsReporter = CreateUseCase<IFreeArtsLeftReporter>();
        dataRemover.TryClearFinishedArtData();
        GetDependency<IGameEventsManager>().RefreshActiveEvent();
        _gameEventLauncherBanner.TryDisplayGameEventBanner();
        freeArtsReporter.Report();
        _headerComponent?.InitializeMainSceneHeader();
        _mainScene.OnFullyLoaded.Invoke();
    }

    /// <summary>Once, when the loading screen has gone for the first time.</summary>
    private void DisplayStartPopups()
    {
        _startPopups?.Dispose();
        Async.RunAfterFrame(() =>
        {
            if (menuController != null) menuController.TryDisplayMainScenePopups();
        });
    }

    private void LoadArtScene(IPlayableContentItem item)
    {
        // A picture takes a moment to come forward from its tile: whoever has chosen another one meanwhile is on the way already.
        if (_isLeaving) return;

        _isLeaving = true;
        _bannerService.OnMainSceneExiting();
        GetDependency<IStopFpsMonitoring>().StopMonitoring();
        PictureLoadingTimeReporter.Instance!.StartStopwatch();
        _mainSceneReloadManager.ClearMainSceneDirector();
        _loadingScreenManager.ShowWithAnimation(() => _director.OpenArtScene(item), ArtSceneLoadingScreen, LoadingScreenPriority.High);
    }

    /// <summary>One header serves as the bar and as its changing part.</summary>
    private void CreateHeader()
    {
        _headerComponent = CreateComponent<IHeaderComponent>();
        _componentRegister.RegisterComponentInstance(typeof(IHeaderComponent), _headerComponent);
        _componentRegister.RegisterComponentInstance(typeof(IHeaderSubBar), _headerComponent);
    }
}
