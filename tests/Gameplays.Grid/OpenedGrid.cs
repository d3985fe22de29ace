using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Gameplays.GridPainting;

namespace Orvane.Gameplays.Grid.Tests;

/// <summary>A pattern of patches in the scene of one of the two games.</summary>
public sealed class OpenedGrid : OpenedScene
{
    private const string Id = "patches";

    private static string Package => Path.Combine(PersistentData.Folder, "zipFile.zip");
    private readonly string scene;
    private readonly Cell size;

    /// <param name="game">"DiamondPainting" or "CrossStitch". It is not open yet.</param>
    /// <param name="size">In cells.</param>
    /// <param name="threads">The first of the chart.</param>
    public OpenedGrid(string game, Cell size, int threads)
    {
        (Assets.Variant, this.size) = (game, size);
        (Device.Game, scene) = game == "CrossStitch" ? ("crossstitch", "ArtSceneCrossStitch") : ("diamond", "ArtSceneDiamondColoring");
        var chart = ImageColorExtraction.GetDMCPalette(Assets.Need<string>("DMC"));
        var pattern = new Texture(size.X, size.Y);
        for (var i = 0; i < size.X * size.Y; i++) pattern.Colors[i] = chart[(i % size.X / 3 + i / size.X / 3 * 7) % threads].CurrentColor;
        Files.Write(Package, MultiEntriesZipper.Zip([new ZipEntry("mainTexture.png", pattern.EncodePng())]));
        Start();
    }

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
        Open(scene, Id, Package);
        Host.Frames(2);
        Frame();
    }

    public void LookFrom(float height) => Orl.Get<ICameraManipulator>()!.Move(new BoardPosition(0, 0, height));
}
