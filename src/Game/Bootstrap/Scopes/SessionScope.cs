using System.Diagnostics;
using Orvane.Engine;
using Orvane.Services;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Bootstrap;

/// <summary>Where the application comes up: its services start behind the loading screen, then its scenes open. Can start again after a stop.</summary>
public sealed class SessionScope(Node coreObjectsRoot, bool areScenesEnable) : Scope(LifetimeScope.Session, new ReferencesTracker())
{
    private const string ScenesDirectorTemplate = "AppDependencies/ScenesDirector";

    // Answers of the backend, each of which the next request waits for, are taken once a frame.
    private const int FrameRateOfPreload = 1000;

    // Without a connection a first start waits for ever.
    private static readonly TimeSpan LongestWaitForStart = TimeSpan.FromSeconds(5);

    private Task starting = Task.CompletedTask;
    private ScenesDirector? scenesDirector;
    private EventSink? startScopeHandler;
    private EventSink? stopScopeHandler;
    private SceneScope? sceneScope;
    private InteractorsInstaller? interactorsInstaller;
    private AutoStartUseCases? autoStartUseCases;

    public override Task Start() => starting = StartServicesAndScenes();

    public override async Task Stop()
    {
        // A start that is stopped halfway would go on, in the middle of what is started next.
        var waiting = Stopwatch.StartNew();
        await Async.WaitUntil(() => starting.IsCompleted || waiting.Elapsed > LongestWaitForStart);
        if (scenesDirector is not null)
        {
            await scenesDirector.FinishChangeOfScenes();
            startScopeHandler?.Dispose();
            stopScopeHandler?.Dispose();
            startScopeHandler = stopScopeHandler = null;
            await scenesDirector.UnloadAllScene();
        }

        var scopes = GetDependency<ILifetimeScopeProvider>();
        if (sceneScope is not null)
        {
            await sceneScope.Stop();
            sceneScope.Dispose();
            sceneScope = null;
        }

        GetDependency<IOrvaneLoggerConnect>().Disconnect();
        if (scopes.CurrentScope != LifetimeScope.Session) throw new InvalidOperationException("Invalid scope during session scope shutdown.");

        if (scenesDirector is not null)
        {
            scenesDirector.Dispose();
            scenesDirector.Node.SafeDestroy();
            scenesDirector = null;
        }

        autoStartUseCases?.Dispose();
        autoStartUseCases = null;
        interactorsInstaller?.Dispose();
        interactorsInstaller = null;
        await StopInternal();
        StaticInstance<IOrvaneAnalytics>.ResetStatic();
        if (!ReferencesTracker.IsCheckEnabled) return;

        var services = GetDependency<IServicesReferencesProvider>();
        var trackers = GetDependency<ILifetimeScopeTrackerProvider>();
        ReferencesTracker.CacheTrackedReferences(trackers.GetLifetimeScopeTracker(LifetimeScope.Scene), services, LifetimeScope.Scene);
        ReferencesTracker.CacheTrackedReferences(LifetimeScopeTracker, services, LifetimeScope.Session);
        await ReferencesTracker.WaitUntilAllTrackedReferencesReleased();
    }

    public void RegisterAutoDependencies() => UseCases.RegisterAutoDiscoveryServices();

    private async Task StartServicesAndScenes()
    {
        using var progress = new LoadingProgressUpdateUseCase();
        LifetimeScopeTracker.Start();
        RegisterAutoDependencies();
        await Waits.Breath();
        PopupViews.Register();
        Library.Components.Register();
        Controllers.Register();
        await Waits.Breath();
        // Asked for only to start it: texts are translated from now on.
        Orl.Get<LocalizationGlobalParameters>();
        // The loading screen is seen before the longest step begins.
        await Waits.NextFrameAtOnce();

        var eventsCache = GetDependency<IAppDependenciesEventsCache>();
        eventsCache.ClearAndSendCached();
        var totalTime = await StartAllServices(progress);
        OVL.Info($"All dependencies fully initialized in {totalTime}]!");
        eventsCache.SendEvents(totalTime);

        interactorsInstaller = new InteractorsInstaller();
        interactorsInstaller.CreateSessionInteractors();
        autoStartUseCases = new AutoStartUseCases();
        await Waits.Breath();
        autoStartUseCases.StartAutoRunUseCases();
        if (!areScenesEnable) return;

        await WaitForRecordOfReturningPlayer();
        // The last services have filled this frame, and the menu fills one by itself.
        await Waits.NextFrameAtOnce();
        OpenFirstScene(progress);
    }

    private async Task<float> StartAllServices(LoadingProgressUpdateUseCase progress)
    {
        var stopwatch = Stopwatch.StartNew();
        var startInfo = GetDependency<ICrashReporterAppStartInfoProvider>();
        GameTime.TargetFrameRate = FrameRateOfPreload;
        var isPreloaded = false;
        _ = ReadAhead(() => isPreloaded);
        try
        {
            await GetDependency<IAppDependencySpawner>().SpawnThemAll(OnPreloaded, progress, startInfo.SetStartingService);
        }
        finally
        {
            // Also when the preload fails, or the session is stopped before it ends.
            EndHurry();
        }

        startInfo.ClearStartingServicesCache();
        return FloatMethods.Round((float)stopwatch.Elapsed.TotalSeconds, 3);

        void EndHurry() => (isPreloaded, GameTime.TargetFrameRate) = (true, Foundations.TargetFrameRate);

        void OnPreloaded()
        {
            EndHurry();
            startInfo.LogLastAppStartInfo();
            GetDependency<IOrvaneLoggerConnect>().Connect();
        }
    }

    /// <summary>While the services wait for the backend, there is time to read what they and the menu are made of.</summary>
    private static async Task ReadAhead(Func<bool> isOver)
    {
        foreach (var read in (Action[])[
            () => TabPrefabDefinition.Load(),
            () => HeaderElementDefinitionDB.Load(),
            () => Assets.Load<Template>("AppDependencies/PopupCanvas"),
            () => Assets.Load<Template>("AppDependencies/DummyAds"),
            () => Assets.Load<Template>("AppDependencies/UIViewsFactoryDB"),
        ])
        {
            await Waits.NextFrame();
            if (isOver()) return;

            read();
        }
    }

    /// <summary>A first run opens the first picture, blank. For a player whose record comes back from the cloud it is no first run.</summary>
    private Task WaitForRecordOfReturningPlayer()
    {
        const double LongestWait = 1.5;
        var (firstRun, cloud, end) = (GetDependency<IFirstRunInfo>(), GetDependency<ICloudStatus>(), GameTime.UnscaledNow + LongestWait);
        var hasPlayer = GetDependency<IPlayerAccountProvider>().PlayerId.Id.HasValue();
        return Async.WaitUntil(() => !hasPlayer || !firstRun.IsFirstRun || !cloud.IsLoading || GameTime.UnscaledNow > end);
    }

    private void OpenFirstScene(LoadingProgressUpdateUseCase progress)
    {
        var scope = sceneScope = new SceneScope();
        startScopeHandler = CreateHandler(() => { scope.Start(); });
        stopScopeHandler = CreateHandler(() => { scope.Stop(); });
        GetDependency<IAdaptingEventSystemDragThreshold>().SetupEventSystem();

        scenesDirector = Assets.Need<Template>(ScenesDirectorTemplate).Instantiate<ScenesDirector>(coreObjectsRoot);
        scenesDirector.Initialize();
        scenesDirector.OnBeforeSceneLoad += startScopeHandler;
        scenesDirector.OnAfterSceneUnloaded += stopScopeHandler;

        using var opener = CreateUseCase<IInitialSceneOpener>();
        opener.LoadFirstScene(scenesDirector);
        progress.FinishLoading();
    }
}
