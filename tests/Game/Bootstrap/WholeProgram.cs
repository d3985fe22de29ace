using Orvane.ArtScene;
using Orvane.Backend;
using Orvane.Bootstrap;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.ContentMaker;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Platform.Plugins;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Bootstrap;

/// <summary>The whole program, from its first scene on, against its real backend. Only the scenes of menu and arts are small ones.</summary>
public sealed class WholeProgram : IAsyncDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("orvane-running-").FullName;
    private readonly LocalBackend backend;

    public WholeProgram(bool isFirstRun = false)
    {
        var assets = Path.Combine(folder, "assets");
        var scenes = Path.Combine(assets, "Scenes");
        Directory.CreateDirectory(scenes);
        foreach (var part in new[] { "Resources", "Deployment", "Backend" })
            Directory.CreateSymbolicLink(Path.Combine(assets, part), Path.Combine(PersistentData.AppData, part));
        File.WriteAllText(Path.Combine(scenes, "DirectorScene.xml"), """<Scene><Node><Bootstrapper /></Node></Scene>""");
        File.WriteAllText(Path.Combine(scenes, "MainScene.xml"),
            """<Scene><Node id="manager"><MainSceneManager /><MainSceneInitializer manager="#manager" /></Node><Node><Canvas /><Use template="Prefabs/Header/Header" /></Node></Scene>""");
        File.WriteAllText(Path.Combine(scenes, "ArtSceneColoring.xml"),
            """<Scene><Node id="root"><TestGameplay /><GenericGameplayInitializer specificGameplayBuilder="#root" /></Node></Scene>""");
        File.WriteAllText(Path.Combine(scenes, "ArtSceneBase.xml"), """
            <Scene>
              <Node id="manager"><TestArtScene /><ArtSceneBaseManager artSceneBuilder="#manager" /><ArtSceneInitializer manager="#manager" /></Node>
            </Scene>
            """);

        var keys = new KeyRing(Path.Combine(folder, "keys.json"));
        backend = LocalBackend.Start(new LocalBackendOptions
        {
            SampleFolder = Path.Combine(PersistentData.AppData, "Backend"),
            ContentFolder = Path.Combine(folder, "content"),
            Keys = keys,
            Library = new SampleLibrary(folder, name => keys[name], () => default) { Plan = _ => [] },
        });
        Host = new HeadlessHost(assets: assets);
        OVL.ClearCache();
        TestSources.MakeAssets(name => keys[name], backend.HostAndPort);
        Host.Network.Answer("http://127.0.0.1", RealNetwork.Send);
        Preferences.SetInt("IsFirstRun_KEY", isFirstRun ? 1 : 0);
        NativePlugins.Register();
        Scenes.Load("DirectorScene");
    }

    public HeadlessHost Host { get; }

    public ApplicationRunner Runner => Node.FindComponents<Bootstrapper>()[0].ApplicationRunner;

    public ScenesDirector Director => Node.FindComponents<ScenesDirector>()[0];

    public LifetimeScope Scope => Orl.Get<ILifetimeScopeProvider>()!.CurrentScope;

    public bool IsMenuOpen => Scenes.IsLoaded("MainScene") && Orl.Get<IOpenedSceneInfo>() is { IsApplicationStarted: true, IsGameplayActive: false };

    /// <summary>The scenes beside the first one.</summary>
    public static string OpenScenes => string.Join(' ', Scenes.Loaded.Select(scene => scene.Name).Where(name => name is not ("DirectorScene" or "Kept")));

    public async ValueTask DisposeAsync()
    {
        try
        {
            // The stop fails when anything that was made in a scope is left in it.
            using (Host) Host.Run(Runner.Stop());
        }
        finally
        {
            TestGame.Install(null, null);
            Orl.SetServiceProvider(null);
            Orl.Initialize();
            await backend.DisposeAsync();
            HeadlessHost.DeleteAfterWork(folder);
        }
    }
}

public sealed record TestArt(string Id) : IPlayableContentItem
{
    public OrvaneEventSource<IPlayableContentItem> OnChanged { get; set; } = new();
    public PlayableItemCompletionStatus CompletionStatus => PlayableItemCompletionStatus.NotStarted;
    public IPlayableContentCollection Collection => throw new NotSupportedException();
    public DateTime LastOpenTime => DateTime.MinValue;
}

public sealed class TestGameplay : OrvaneSceneObject, IGameplayBuilder, IGameplayRunner
{
    public Task<GameplayDependencies> Build(BuildInfo buildInfo) => throw new NotSupportedException();

    public void Unload() { }

    public void Run() { }
}

[AutoRegisterUseCase]
public sealed class TestQuality : OrvaneUseCase, IQualitySettingsSelection
{
    public void SelectQuality() => Quality.Level = 0;
}

[AutoRegisterUseCase]
public sealed class TestSettingsOptions : OrvaneUseCase, IGameplaySettingsOptionsProvider
{
    public IEnumerable<ISettingsOption> GameplaySettingsOptions => [];
}

/// <summary>Is ready at once, and leaves when the test says so.</summary>
public sealed class TestArtScene : ArtSceneBuilderBase
{
    private List<Action> onInitialized = [];

    public IPlayableContentItem Art { get; private set; } = null!;
    public CloseArtScene Close { get; private set; } = null!;

    public override void Initialize(
        IPlayableContentItem playableContentItem, List<Action> onInitializationEndCallbacks, GameplayType gameplayType,
        CloseArtScene onCloseArtScene, IGameplayBuilder gameplayBuilder, IGameplayRunner gameplayRunner) =>
        (Art, Close, onInitialized) = (playableContentItem, onCloseArtScene, onInitializationEndCallbacks);

    public override void Build() => onInitialized.ForEach(callback => callback());

    public override void BeforeCloseArtScene() { }

    public override void BeforeUnload() { }
}
