using System.Numerics;
using Orvane.Bootstrap;
using Orvane.ContentMaker.Jigsaw;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Framework;
using Orvane.Gameplays.Jigsaw;

namespace Orvane.Gameplays.Puzzles.Tests;

/// <summary>One puzzle in the scene of the jigsaw, with services but without window, menu and header.</summary>
public sealed class OpenedJigsaw : IDisposable
{
    public const string Id = "puzzle";

    private const string Scene = "ArtSceneJigsaw";

    private readonly LocalProgram program = new();
    private readonly ApplicationRunner application = new();
    private readonly string package = Path.Combine(PersistentData.Folder, "zipFile.epjd");
    private Builder? builder;

    /// <param name="pieces">The first sample with about that many is taken. It is not open yet.</param>
    public OpenedJigsaw(int pieces)
    {
        Assets.Variant = "Jigsaw";
        var art = PlannedCollection.PlanFor(DateOnly.FromDateTime(GameTime.UtcNow)).SelectMany(collection => collection.Arts)
            .First(art => new JigsawWriter().CountElements(art) == pieces);
        Files.Write(package, program.Library.Get("jigsaw", $"art_{art.Id}/zipFile.epjd").Result!);
        application.Prepare();
        Host.Run(application.Run(areActivitiesEnable: false));
        var loadingScreen = Orl.Get<ILoadingScreenManager>()!;
        loadingScreen.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.High);
        Host.Until(() => !loadingScreen.IsActive, "The end of the loading screen");
    }

    public HeadlessHost Host => program.Host;
    public GameplayDependencies Gameplay { get; private set; } = null!;
    public ComponentsImplementers Parts => builder!.Components!;

    /// <summary>Ends with the first drawn frame.</summary>
    public void Open(bool wasFinished = false)
    {
        Scenes.Load(Scene);
        Host.Until(() => Node.FindComponents<Builder>().Count > 0, "The jigsaw's scene");
        Scenes.Active = Scenes.Find(Scene)!;
        builder = Node.FindComponents<Builder>()[0];
        Gameplay = Host.Run(builder.Build(new BuildInfo(Id, package, new Progress(wasFinished, ""), SessionInfo: null!, BehavioursProvider: null, false)));
        Gameplay.SafeAreaAdjuster.AdjustToRect(new SafeAreaInfo(new(Vector2.Zero, Screen.Size), HasAdditionalBottomLimitations: true));
        builder.Run();
        Frame();
    }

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
        program.Tap(Screen.Size / 2);
        Host.Seconds(1.5);
    }

    public void Close()
    {
        if (builder is null) return;

        Gameplay.ProgressSaver.Save();
        builder.Unload();
        (builder, Gameplay) = (null, null!);
        Scenes.Unload(Scene);
        Host.Frames(3);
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
            program.Dispose();
        }
    }

    private sealed record Progress(bool IsArtFinishedBeforeOpened, string ArtFileProgressPath) : IOpenedArtProgressInfo;
}
