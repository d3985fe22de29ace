using System.Numerics;
using Orvane.ArtScene;
using Orvane.Bootstrap;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Toolkit;

namespace Orvane.Tests;

/// <summary>One picture in the scene of its gameplay, with services but without window, menu and header.</summary>
public abstract class OpenedScene : IDisposable
{
    private readonly ApplicationRunner application = new();
    private string? scene;
    private SceneScope? scope;
    private IGameplayBuilder? builder;

    public HeadlessHost Host => Program.Host;
    public GameplayDependencies Gameplay { get; private set; } = null!;
    protected LocalProgram Program { get; } = new();

    /// <summary>Draws as well.</summary>
    public void Frame()
    {
        Host.Frame();
        Renderer.DrawFrame(Screen.Width, Screen.Height);
    }

    public void Touch(Vector2 at, TouchPhase phase)
    {
        LocalProgram.Touch(at, phase, TouchKind.Finger);
        Frame();
    }

    public void ZoomIn()
    {
        Program.Tap(Screen.Size / 2);
        Host.Seconds(1.5);
    }

    public void Close()
    {
        if (scene is null) return;

        // One that failed to open has no gameplay. Left behind, it would fail once more without the services, and hide why.
        if (Gameplay is not null)
        {
            Gameplay.ProgressSaver.Save();
            builder!.Unload();
        }

        if (Scenes.IsLoaded(scene)) Scenes.Unload(scene);
        (scene, builder, Gameplay) = (null, null, null!);
        Host.Frames(3);
        Host.Run(scope!.Stop());
        scope.Dispose();
    }

    public void Dispose()
    {
        try
        {
            Close();
            Host.Run(application.Stop());
        }
        finally
        {
            Program.Dispose();
        }
    }

    protected void Start()
    {
        application.Prepare();
        try
        {
            Host.Run(application.Run(areActivitiesEnable: false));
            var loadingScreen = Orl.Get<ILoadingScreenManager>()!;
            loadingScreen.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.High);
            Host.Until(() => !loadingScreen.IsActive, "The end of the loading screen");
        }
        catch
        {
            // Nobody has it yet who would dispose of it, and the next test would meet what is left.
            Program.Dispose();
            application.StopFoundations();
            throw;
        }
    }

    /// <summary>Ends with the first drawn frame.</summary>
    protected void Open(string scene, string id, string package, bool wasFinished = false, string progressFolder = "")
    {
        this.scene = scene;
        Host.Run((scope = new SceneScope()).Start());
        var entered = new TaskCompletionSource<ISpecificGameplayContractProvider>();
        GenericGameplayInitializer.OnEnter.Add(entered.SetResult);
        try
        {
            Host.Run(Scenes.Load(scene).Task);
            Host.Run(entered.Task);
        }
        finally
        {
            GenericGameplayInitializer.OnEnter.Remove(entered.SetResult);
        }

        Scenes.Active = Scenes.Find(scene)!;

        var contract = entered.Task.Result;
        builder = contract.GetGameplayBuilder();
        var progress = new Progress(wasFinished, progressFolder);
        Gameplay = Host.Run(builder.Build(new BuildInfo(id, package, progress, new Session(), BehavioursProvider: null, ShouldRunTutorial: false)));
        Gameplay.SafeAreaAdjuster.AdjustToRect(new SafeAreaInfo(new(Vector2.Zero, Screen.Size), HasAdditionalBottomLimitations: true));
        contract.GetGameplayRunner().Run();
        Frame();
    }

    private sealed record Progress(bool IsArtFinishedBeforeOpened, string ArtFileProgressPath) : IOpenedArtProgressInfo;

    private sealed class Session : ISessionInfo
    {
        public bool HasKey(string key) => false;
        public T GetSessionObject<T>(string key) => throw new KeyNotFoundException(key);
    }
}
