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

    private SpecificGameplayProvider _specificGameplayProvider = null!;
    private Tracker _performanceTracker = null!;
    private IMemoryAnalyzer _memoryAnalyzer = null!;
    private GameplayType _gameplayType;
    private ArtSceneInitializer? artSceneInitializer;

    /// <summary>Until the new menu is asked for. Whoever has just chosen a picture gets that, and finds a new menu on the way back.</summary>
    private bool isReloading;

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

        _gameplayType = Configuration.Sku.RunningGame.Type;
        _performanceTracker = GetDependency<Tracker>();
        _memoryAnalyzer = GetDependency<IMemoryAnalyzer>();
        _specificGameplayProvider = new SpecificGameplayProvider(_gameplayType);
    }

    public void OpenMainScene() => Async.Run(() => EnterFirstMainScene(openPartial: false));

    /// <summary>Opens an art at once; its menu is built when the player comes back.</summary>
    /// <param name="artId">None, or unknown: the first art there is.</param>
    public void LoadArtSceneWithMainScenePartialSkip(string? artId) => Async.Run(async () =>
    {
        await EnterFirstMainScene(openPartial: true);
        await OpenFirstArt(artId);
    });

    public void OpenArtScene(IPlayableContentItem playableContentItem)
    {
        _performanceTracker.TrackLoadingTime(PerformanceTrackingContext.MainScene, PerformanceTrackingContext.ArtScene);
        _memoryAnalyzer.MemoryAllocation(MemoryAllocationPlacement.BeforeArtSceneLoadedFromMainScene);
        OVL.SetLogCustomKey(ActivePicture, playableContentItem.Id);
        isReloading = false;
        UnloadMainScene();
        Async.Run(() => EnterArt(playableContentItem));
    }

    public void OpenNextArtScene(IPlayableContentItem playableContentItem)
    {
        PictureLoadingTimeReporter.Instance!.StartStopwatch();
        _performanceTracker.TrackLoadingTime(PerformanceTrackingContext.ArtScene, PerformanceTrackingContext.ArtScene);
        _memoryAnalyzer.MemoryAllocation(MemoryAllocationPlacement.BeforeArtSceneLoadFromArtScene);
        OVL.SetLogCustomKey(ActivePicture, playableContentItem.Id);
        UnloadArtScenes();
        Async.Run(() => EnterArt(playableContentItem));
    }

    public void BackToMainScene() => Async.Run(async () =>
    {
        _performanceTracker.TrackLoadingTime(PerformanceTrackingContext.ArtScene, PerformanceTrackingContext.MainScene);
        _memoryAnalyzer.MemoryAllocation(MemoryAllocationPlacement.BeforeMainSceneLoadedFromArtScene);
        OVL.SetLogCustomKey(ActivePicture, "");
        UnloadArtScenes();
        await Async.DelayFrame(FramesBetweenScenes);
        (await LoadMainScene()).Initialize(this, openPartial: false);
        CollectPeriodical(CollectionsAfterArt, SecondsBetweenCollections);
        _performanceTracker.TrackFps(PerformanceTrackingContext.MainScene);
    });

    public void Reload()
    {
        _performanceTracker.TrackLoadingTime(PerformanceTrackingContext.MainScene, PerformanceTrackingContext.MainScene);
        isReloading = true;
        _loadingScreenManager.ShowWithAnimation(
            () => Async.Run(async () =>
            {
                if (!isReloading) return;

                _memoryAnalyzer.MemoryAllocation(MemoryAllocationPlacement.BeforeMainSceneReload);
                GC.Collect();
                UnloadMainScene();
                await Async.DelayFrame(FramesBetweenScenes);
                if (!isReloading) return;

                isReloading = false;
                (await LoadMainScene()).Initialize(this, openPartial: false);
                _loadingScreenManager.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.Default);
                _performanceTracker.TrackFps(PerformanceTrackingContext.MainScene);
            }),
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
        base.OnDestroyed();
    }

    private async Task EnterFirstMainScene(bool openPartial)
    {
        var loading = Stopwatch.StartNew();
        _performanceTracker.TrackLoadingTime(PerformanceTrackingContext.AppOpening, PerformanceTrackingContext.MainScene);
        var mainScene = await LoadMainScene();
        AppInitialization.MainScene.LoadingFromDirectorScene.LogEvent(loading.Elapsed.TotalSeconds, _firstRunInfo.IsFirstRun);
        mainScene.Initialize(this, openPartial);
        Milestones.MenuDisplayed.LogEvent();
        _performanceTracker.TrackFps(PerformanceTrackingContext.MainScene);
    }

    private async Task<MainSceneInitializer> LoadMainScene()
    {
        BeforeMainSceneLoad();
        var entered = Next(MainSceneInitializer.OnEnter);
        sceneLoader.LoadSceneAdditive(SceneNames.MainScene, makeActiveAfterLoad: false);
        return await entered;
    }

    private void UnloadMainScene()
    {
        _backButtonController.ClearAllRegistered();
        // A reload may have done it already.
        if (IsMainSceneOpen) sceneLoader.UnloadSceneAsync(SceneNames.MainScene, _ => OnAfterSceneUnloaded.Invoke());
    }

    private void UnloadArtScenes()
    {
        _backButtonController.ClearAllRegistered();
        _bannersDisplay.HideBanner();
        if (artSceneInitializer != null) artSceneInitializer.BeforeUnload();
        artSceneInitializer = null;
        sceneLoader.UnloadSceneAsync(_specificGameplayProvider.SceneName, null);
        sceneLoader.UnloadSceneAsync(GetGameplayBaseScene(), _ => OnAfterSceneUnloaded.Invoke());
    }

    /// <summary>The scene of the gameplay first, then the one around it.</summary>
    private async Task EnterArt(IPlayableContentItem item)
    {
        await Async.DelayFrame(FramesBetweenScenes);
        OnBeforeSceneLoad.Invoke();
        var gameplayEntered = Async.WaitFor(_specificGameplayProvider.OnEnter);
        LoadArtScene(_specificGameplayProvider.SceneName, makeActive: true);
        var gameplay = await gameplayEntered;

        var artSceneEntered = Next(ArtSceneInitializer.OnEnter);
        LoadArtScene(GetGameplayBaseScene(), makeActive: false);
        artSceneInitializer = await artSceneEntered;
        artSceneInitializer.Initialize(
            this, item, () => _bannersDisplay.ShowBanner(), gameplay.GetGameplayBuilder(), gameplay.GetGameplayRunner(), _gameplayType);
        _performanceTracker.TrackFps(PerformanceTrackingContext.ArtScene);
    }

    private void LoadArtScene(SceneNames scene, bool makeActive)
    {
        var loading = sceneLoader.LoadSceneAdditiveAsync(scene, makeActive);
        _activeSceneSeter.SetActiveScene(ActiveScene.Gameplay);
        loading.AllowSceneActivation();
    }

    /// <summary>Waits for the next scene of that kind to begin. Called before it loads: who joins later has missed it.</summary>
    private async Task<T> Next<T>(MutableAction<T> onEnter)
    {
        var entered = Async.CreateCompletionSource<T>();
        onEnter.Add(entered.SetResult);
        try
        {
            return await entered.Task;
        }
        finally
        {
            onEnter.Remove(entered.SetResult);
        }
    }

    // Behind the main scene lies no menu: whatever goes wrong here, the player has to be given one.
    private async Task OpenFirstArt(string? artId)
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
            var item = SelectArtToOpen(artId);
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
            // The player scrolls by then.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        }
    });
}
