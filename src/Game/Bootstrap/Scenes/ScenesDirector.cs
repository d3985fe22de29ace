using System.Diagnostics;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;
using Orvane.Toolkit;
using Tracker = Orvane.Services.PerformanceTracker;

namespace Orvane.Bootstrap;

/// <summary>
/// Changes the scenes of the session. Between the request to unload one and the load of the next lie always three frames:
/// in them the old scene goes, its services stop and its lifetime scope ends.
/// </summary>
public class ScenesDirector : OrvaneSceneObject, IMainSceneDirector, IArtSceneDirector
{
    private const string ActivePicture = "Active_Picture";
    private const int FramesBetweenScenes = 3;
    private const int LongestChangeInFrames = 30;
    private const int CollectionsAfterArt = 3;
    private const float SecondsBetweenCollections = 2;
    private const float ProcessingScreenHideDelay = 0.5f;
    private const float LongestPreparationOfFirstArt = 60;

    [Field] private SceneLoader sceneLoader = null!;

    [Inject] private readonly IBannersDisplay _bannersDisplay = null!;
    [Inject] private readonly IFirstRunInfo _firstRunInfo = null!;
    [Inject] private readonly IBackButtonController _backButtonController = null!;
    [Inject] private readonly IActiveSceneSeter _activeSceneSeter = null!;
    [Inject] private readonly ILoadingScreenManager _loadingScreenManager = null!;

    private readonly Stopwatch mainSceneLoadingStopwatch = new();
    private SpecificGameplayProvider _specificGameplayProvider = null!;
    private ISpecificGameplayContractProvider? _gameplayContractProvider;
    private EventSink<ISpecificGameplayContractProvider> _onGameplayEntered = null!;
    private Tracker _performanceTracker = null!;
    private IMemoryAnalyzer _memoryAnalyzer = null!;
    private GameplayType _gameplayType;
    private ArtSceneInitializer? artSceneInitializer;
    private IPlayableContentItem playableContentItemToOpen = null!;
    private string? artIdToOpen;

    /// <summary>Raised once a change, before its first scene loads.</summary>
    public OrvaneEventSource OnBeforeSceneLoad { get; set; } = new();

    /// <summary>Raised when the menu or an art has gone.</summary>
    public OrvaneEventSource OnAfterSceneUnloaded { get; set; } = new();

    private bool IsMainSceneOpen => sceneLoader.LoadedScenes.Contains(SceneNames.MainScene);

    public new void Initialize()
    {
        // Only asked for, so that they start before the first scene.
        Orl.Get<IInternetChecker>();
        Orl.Get<IInstallTimeProvider>();
        GetDependency<IBannerService>();

        _gameplayType = new Configuration.Sku.GameplayTypeProvider().GameplayType;
        _performanceTracker = GetDependency<Tracker>();
        _memoryAnalyzer = GetDependency<IMemoryAnalyzer>();
        _specificGameplayProvider = new SpecificGameplayProvider(_gameplayType);
        _onGameplayEntered = CreateHandler<ISpecificGameplayContractProvider>(OnGameplaySceneOpened);
    }

    public void OpenMainScene()
    {
        BeginMainSceneOfStart();
        MainSceneInitializer.OnEnter.Add(OnMainSceneOpenedFromDirector);
        LoadMainScene();
    }

    /// <summary>Opens an art at once; its menu is built when the player comes back.</summary>
    /// <param name="artId">None, or unknown: the first art there is.</param>
    public void LoadArtSceneWithMainScenePartialSkip(string? artId)
    {
        artIdToOpen = artId;
        BeginMainSceneOfStart();
        MainSceneInitializer.OnEnter.Add(OnPartialMainSceneOpened);
        LoadMainScene();
    }

    public void OpenArtScene(IPlayableContentItem playableContentItem)
    {
        _performanceTracker.TrackLoadingTime(PerformanceTrackingContext.MainScene, PerformanceTrackingContext.ArtScene);
        _memoryAnalyzer.MemoryAllocation(MemoryAllocationPlacement.BeforeArtSceneLoadedFromMainScene);
        OVL.SetLogCustomKey(ActivePicture, playableContentItem.Id);
        UnloadMainScene();
        LoadArtAfterUnload(playableContentItem);
    }

    public void OpenNextArtScene(IPlayableContentItem playableContentItem)
    {
        PictureLoadingTimeReporter.Instance!.StartStopwatch();
        _performanceTracker.TrackLoadingTime(PerformanceTrackingContext.ArtScene, PerformanceTrackingContext.ArtScene);
        _memoryAnalyzer.MemoryAllocation(MemoryAllocationPlacement.BeforeArtSceneLoadFromArtScene);
        OVL.SetLogCustomKey(ActivePicture, playableContentItem.Id);
        UnloadArtScenes();
        LoadArtAfterUnload(playableContentItem);
    }

    public void BackToMainScene()
    {
        _performanceTracker.TrackLoadingTime(PerformanceTrackingContext.ArtScene, PerformanceTrackingContext.MainScene);
        _memoryAnalyzer.MemoryAllocation(MemoryAllocationPlacement.BeforeMainSceneLoadedFromArtScene);
        OVL.SetLogCustomKey(ActivePicture, "");
        UnloadArtScenes();
        Async.RunAfterFrame(() =>
        {
            MainSceneInitializer.OnEnter.Add(OnMainSceneOpenedFromArtScene);
            LoadMainScene();
        }, FramesBetweenScenes);
    }

    public void Reload()
    {
        _performanceTracker.TrackLoadingTime(PerformanceTrackingContext.MainScene, PerformanceTrackingContext.MainScene);
        _loadingScreenManager.ShowWithAnimation(
            () =>
            {
                _memoryAnalyzer.MemoryAllocation(MemoryAllocationPlacement.BeforeMainSceneReload);
                GC.Collect();
                UnloadMainScene();
                Async.RunAfterFrame(() =>
                {
                    MainSceneInitializer.OnEnter.Add(OnMainSceneReloaded);
                    LoadMainScene();
                }, FramesBetweenScenes);
            },
            [VisualElement.Picture, VisualElement.LoadingTextWithProgressBar, VisualElement.Tooltip],
            LoadingScreenPriority.Default);
    }

    /// <summary>A change of scenes that is under way cannot be stopped halfway.</summary>
    public async Task FinishChangeOfScenes()
    {
        for (var frame = 0; frame < LongestChangeInFrames && !IsMainSceneOpen && artSceneInitializer == null; frame++) await Async.DelayFrame();
    }

    /// <summary>Ends when the open scene has gone.</summary>
    public async Task UnloadAllScene()
    {
        var (isMainSceneOpen, isArtOpen) = (IsMainSceneOpen, sceneLoader.LoadedScenes.Contains(SceneNames.ArtSceneBase));
        if (!isMainSceneOpen && !isArtOpen) return;

        var unloaded = new AsyncTrigger();
        OnAfterSceneUnloaded += CreateHandler(unloaded.Invoke);
        if (isMainSceneOpen) UnloadMainScene();
        if (isArtOpen) UnloadArtScenes();
        await Async.WaitFor(unloaded);
    }

    public SceneNames GetGameplayBaseScene() => SceneNames.ArtSceneBase;

    public void BeforeMainSceneLoad() => OnBeforeSceneLoad.Invoke();

    protected override void OnDestroyed()
    {
        _specificGameplayProvider?.Dispose();
        MainSceneInitializer.OnEnter.Remove(OnMainSceneOpenedFromDirector);
        MainSceneInitializer.OnEnter.Remove(OnPartialMainSceneOpened);
        MainSceneInitializer.OnEnter.Remove(OnMainSceneOpenedFromArtScene);
        MainSceneInitializer.OnEnter.Remove(OnMainSceneReloaded);
        ArtSceneInitializer.OnEnter.Remove(OnArtSceneOpened);
        base.OnDestroyed();
    }

    private void BeginMainSceneOfStart()
    {
        mainSceneLoadingStopwatch.Restart();
        _performanceTracker.TrackLoadingTime(PerformanceTrackingContext.AppOpening, PerformanceTrackingContext.MainScene);
    }

    private void LoadMainScene()
    {
        BeforeMainSceneLoad();
        sceneLoader.LoadSceneAdditive(SceneNames.MainScene, makeActiveAfterLoad: false);
    }

    private void OnMainSceneOpenedFromDirector(MainSceneInitializer mainScene)
    {
        MainSceneInitializer.OnEnter.Remove(OnMainSceneOpenedFromDirector);
        InitializeMainSceneOfStart(mainScene, openPartial: false);
    }

    private void InitializeMainSceneOfStart(MainSceneInitializer mainScene, bool openPartial)
    {
        AppInitialization.MainScene.LoadingFromDirectorScene.LogEvent(mainSceneLoadingStopwatch.Elapsed.TotalSeconds, _firstRunInfo.IsFirstRun);
        mainSceneLoadingStopwatch.Restart();
        mainScene.Initialize(this, openPartial);
        Milestones.MenuDisplayed.LogEvent();
        _performanceTracker.TrackFps(PerformanceTrackingContext.MainScene);
    }

    private void OnMainSceneOpenedFromArtScene(MainSceneInitializer mainScene)
    {
        MainSceneInitializer.OnEnter.Remove(OnMainSceneOpenedFromArtScene);
        mainScene.Initialize(this, openPartial: false);
        CollectPeriodical(CollectionsAfterArt, SecondsBetweenCollections);
        _performanceTracker.TrackFps(PerformanceTrackingContext.MainScene);
    }

    private void OnMainSceneReloaded(MainSceneInitializer mainScene)
    {
        MainSceneInitializer.OnEnter.Remove(OnMainSceneReloaded);
        mainScene.Initialize(this, openPartial: false);
        _loadingScreenManager.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.Default);
        _performanceTracker.TrackFps(PerformanceTrackingContext.MainScene);
    }

    private void UnloadMainScene()
    {
        _backButtonController.ClearAllRegistered();
        sceneLoader.UnloadSceneAsync(SceneNames.MainScene, _ => OnAfterSceneUnloaded.Invoke());
    }

    private void UnloadArtScenes()
    {
        _backButtonController.ClearAllRegistered();
        _bannersDisplay.HideBanner();
        if (artSceneInitializer != null) artSceneInitializer.BeforeUnload();
        artSceneInitializer = null;
        sceneLoader.UnloadSceneAsync(_specificGameplayProvider.SceneName, null);
        sceneLoader.UnloadSceneAsync(GetGameplayBaseScene(), _ => OnAfterSceneUnloaded.Invoke());
        _gameplayContractProvider = null;
    }

    private void LoadArtAfterUnload(IPlayableContentItem playableContentItem)
    {
        playableContentItemToOpen = playableContentItem;
        Async.RunAfterFrame(LoadGameplayScene, FramesBetweenScenes);
    }

    private void LoadGameplayScene()
    {
        OnBeforeSceneLoad.Invoke();
        _specificGameplayProvider.OnEnter.RegisterHandler(_onGameplayEntered);
        LoadArtScene(_specificGameplayProvider.SceneName, makeActive: true);
    }

    private void OnGameplaySceneOpened(ISpecificGameplayContractProvider gameplay)
    {
        _gameplayContractProvider = gameplay;
        _specificGameplayProvider.OnEnter.UnregisterHandler(_onGameplayEntered);
        ArtSceneInitializer.OnEnter.Add(OnArtSceneOpened);
        LoadArtScene(GetGameplayBaseScene(), makeActive: false);
    }

    private void LoadArtScene(SceneNames scene, bool makeActive)
    {
        var loading = sceneLoader.LoadSceneAdditiveAsync(scene, makeActive);
        _activeSceneSeter.SetActiveScene(ActiveScene.Gameplay);
        loading.AllowSceneActivation();
    }

    private void OnArtSceneOpened(ArtSceneInitializer artScene)
    {
        ArtSceneInitializer.OnEnter.Remove(OnArtSceneOpened);
        artSceneInitializer = artScene;
        artScene.Initialize(
            this, playableContentItemToOpen, () => _bannersDisplay.ShowBanner(),
            _gameplayContractProvider!.GetGameplayBuilder(), _gameplayContractProvider.GetGameplayRunner(), _gameplayType);
        _performanceTracker.TrackFps(PerformanceTrackingContext.ArtScene);
    }

    private void OnPartialMainSceneOpened(MainSceneInitializer mainScene)
    {
        MainSceneInitializer.OnEnter.Remove(OnPartialMainSceneOpened);
        InitializeMainSceneOfStart(mainScene, openPartial: true);
        Async.Run(OpenFirstArt);
    }

    // Behind the main scene lies no menu: whatever goes wrong here, the player has to be given one.
    private async Task OpenFirstArt()
    {
        IProcessingScreenComponent? processingScreen = null;
        try
        {
            // It outlives the scene that it covers.
            processingScreen = UsingObjectScope(() =>
            {
                var screen = CreateComponent<IProcessingScreenComponent>();
                screen.Show(ProcessingScreenVariant.FullLoading, allowClose: false);
                return screen;
            });
            if (_loadingScreenManager.IsActive)
                _loadingScreenManager.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.Default);

            // The time in which a player reads the consent form is not the art's.
            await Async.WaitFor(GetDependency<IGdprStatusProvider>().WaitForGdprSuccess());
            var item = SelectArtToOpen(artIdToOpen);
            var preparation = PrepareFirstArt(item);
            await Async.WaitForAny(preparation, Async.Delay(LongestPreparationOfFirstArt));
            if (!preparation.IsCompleted) throw new TimeoutException($"The art {item.Id} did not come within {LongestPreparationOfFirstArt} s.");

            await preparation;
            // Both screens show the same picture, which would be dimmed while one faded in over the other.
            _loadingScreenManager.ShowInstant(null, MainSceneManager.ArtSceneLoadingScreen, LoadingScreenPriority.Default);
            GetDependency<IPlayableItemOpen>().OpenPlayableItem(item);
            await Async.Delay(ProcessingScreenHideDelay);
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            OVL.Error(failure);
            Reload();
        }
        finally
        {
            processingScreen?.Hide();
            processingScreen?.Dispose();
        }
    }

    private async Task PrepareFirstArt(IPlayableContentItem item)
    {
        using var downloader = UsingObjectScope(CreateUseCase<IPlayableContentGameplayFileDownloader>);
        if (!await Async.WaitFor(downloader.DownloadFileIfNeeded(item, progress: null))) throw new IOException($"The art {item.Id} could not be downloaded.");
    }

    private IPlayableContentItem SelectArtToOpen(string? artId)
    {
        var items = GetDependency<IUserState>().PlayableContent.AllItems;
        return items.FirstOrDefault(item => item.Id == artId) ?? items.First();
    }

    private void CollectPeriodical(int count, float period) => Async.Run(async () =>
    {
        for (var i = 0; i < count; i++)
        {
            await Async.Delay(period);
            GC.Collect();
        }
    });
}
