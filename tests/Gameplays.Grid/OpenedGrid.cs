using System.Numerics;
using Orvane.Bootstrap;
using Orvane.Commons;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Framework;
using Orvane.Gameplays.GridPainting;

namespace Orvane.Gameplays.Grid.Tests;

/// <summary>A pattern of patches in the scene of one of the two games, with services but without window, menu and header.</summary>
public sealed class OpenedGrid : IDisposable
{
    private const string Id = "patches";

    private readonly LocalProgram program = new();
    private readonly ApplicationRunner application = new();
    private readonly string package = Path.Combine(PersistentData.Folder, "zipFile.zip");
    private readonly string scene;
    private readonly Cell size;
    private ICameraManipulator? camera;

    /// <param name="game">"DiamondPainting" or "CrossStitch". It is not open yet.</param>
    /// <param name="size">In cells.</param>
    /// <param name="threads">The first of the chart.</param>
    public OpenedGrid(string game, Cell size, int threads)
    {
        (Assets.Variant, scene, this.size) = (game, game == "CrossStitch" ? "ArtSceneCrossStitch" : "ArtSceneDiamondColoring", size);
        var chart = ImageColorExtraction.GetDMCPalette(Assets.Load<string>("DMC")!);
        var pattern = new Texture(size.X, size.Y);
        for (var i = 0; i < size.X * size.Y; i++) pattern.Colors[i] = chart[(i % size.X / 3 + i / size.X / 3 * 7) % threads].CurrentColor;
        Files.Write(package, MultiEntriesZipper.Zip([new ZipEntry("mainTexture.png", pattern.EncodePng())]));
        application.Prepare();
        Host.Run(application.Run(areActivitiesEnable: false));
    }

    public HeadlessHost Host => program.Host;
    public GameplayDependencies Gameplay { get; private set; } = null!;

    /// <summary>That share of the cells, from below, is placed when it is opened next.</summary>
    public void SaveProgress(float share)
    {
        var progress = GameplayProgress.GetEmptyProgress(size.X, size.Y);
        for (var i = 0; i < (int)(share * size.X * size.Y); i++) progress.Pixels[i] = (byte)(1 + i * 180 / (size.X * size.Y));
        GameplayProgress.SaveContentProgress(progress, Id);
    }

    /// <summary>Ends with the first frame in which all is drawn.</summary>
    public void Open()
    {
        Scenes.Load(scene);
        Host.Until(() => Node.FindComponents<GridPaintingRunner>().Count > 0, "The scene");
        Scenes.Active = Scenes.Find(scene)!;
        var runner = Node.FindComponents<GridPaintingRunner>()[0];
        Gameplay = Host.Run(runner.Build(new BuildInfo(Id, package, new Progress(false, ""), SessionInfo: null!, BehavioursProvider: null, false)));
        Gameplay.SafeAreaAdjuster.AdjustToRect(new SafeAreaInfo(new(Vector2.Zero, Screen.Size), HasAdditionalBottomLimitations: true));
        runner.Run();
        camera = Orl.Get<ICameraManipulator>();
        Host.Frames(2);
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

    public void LookFrom(float height) => camera!.Move(new BoardPosition(0, 0, height));

    public void Close()
    {
        if (camera is null) return;
        (camera, Gameplay) = (null, null!);
        Scenes.Unload(scene);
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
