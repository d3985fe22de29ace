/*
 * Opens a picture, moves or colours it through its controllers and runs the frame that follows.
 * MakeLarge zooms in and takes the input controller, and the setups for colouring and for panning
 * beside other work build on it. The cases of opening close the picture before each iteration, so
 * that each begins with a closed one. The two mesh cases need no frames and work on the shapes
 * alone, with the same outlines, so that their times can be compared.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Clipper2Lib;
using Orvane.Engine;
using Orvane.Gameplays.Coloring;
using Orvane.Gameplays.Coloring.Tests;

namespace Orvane.Benchmarks;

/// <summary>Colour-by-number with everything but a graphics card, on pictures of some 3,000 and 16,000 spots.</summary>
public class ColoringBenchmarks
{
    private const string Usual = "fox_in_snow";
    private const string Large = "twelve_months";
    private const float Detail = 1;

    private OpenedArt art = null!;
    private InputController hand = null!;
    private SVGObject[] spots = [];
    private ColoringController coloring = null!;
    private ColorButtonsController palette = null!;
    /// <summary>
    /// Counts the frames of a movement, or in ColorSpot serves as the index of the spot in turn.
    /// </summary>
    private int frame;
    private Task making = Task.CompletedTask;
    /// <summary>
    /// Written by the thread of the benchmark and read by the loop in the task, which must see the
    /// change to end.
    /// </summary>
    private volatile bool isClosed;

    [GlobalSetup(Target = nameof(OpenUsual))]
    public void MakeUsual() => art = new OpenedArt(Usual);

    [GlobalSetup(Targets = [nameof(OpenLarge), nameof(PanLarge), nameof(ZoomLarge)])]
    public void MakeLarge()
    {
        art = new OpenedArt(Large);
        art.ZoomIn();
        Engine.Input.ReportPointer(OpenedArt.Middle);
        hand = art.Hand;
    }

    [GlobalSetup(Target = nameof(PanWhilePicturesAreMade))]
    public void MakeLargeAndMore()
    {
        MakeLarge();
        // Makes previews one round after another until Close raises the flag; a round that has
        // begun is finished.
        making = Task.Run(async () =>
        {
            while (!isClosed) await new LibraryBenchmarks().PreviewsOfACollection();
        });
    }

    [GlobalSetup(Target = nameof(ColorSpot))]
    public void MakeSpots()
    {
        MakeLarge();
        // Spots of one colour lie together, so the palette has to change only where the next group
        // begins.
        spots = [.. art.Spots.OrderBy(spot => spot.ParentShape!.Progress!.correctColorID)];
        (coloring, palette) = (Node.FindComponents<ColoringController>()[0], Node.FindComponents<ColorButtonsController>()[0]);
    }

    [GlobalSetup(Targets = [nameof(MakeMeshes), nameof(OnlyTriangulate)])]
    public void MakeOutlines()
    {
        art = new OpenedArt(Large);
        spots = [.. art.Shapes];
        // Each mesh is made from an outline that was simplified before.
        foreach (var shape in spots) shape.GetPath(Detail);
    }

    [GlobalCleanup]
    public void Close()
    {
        // The flag comes first, or the wait would not end; the picture goes last, when nothing
        // works beside it any more. Without a task the wait returns at once.
        isClosed = true;
        making.Wait();
        art.Dispose();
    }

    [IterationSetup(Targets = [nameof(OpenUsual), nameof(OpenLarge)])]
    public void CloseArt() => art.Close();

    /// <summary>From the package to the first drawn frame.</summary>
    [Benchmark, Bound("300 ms")]
    public void OpenUsual() => art.Open();

    /// <inheritdoc cref="OpenUsual"/>
    [Benchmark, Bound("1000 ms")]
    public void OpenLarge() => art.Open();

    [Benchmark, Bound("2.0 ms, 0 B")]
    public void PanLarge()
    {
        // Sixty frames one way and sixty back: 60 x 3 = 180 on both axes, after which the view is
        // where it began.
        var way = frame++ / 60 % 2 == 0 ? 3 : -3;
        hand.CameraMove.MoveBy(new Vector2(way, way), ignoreFilter: true);
        art.Frame();
    }

    /// <summary>Previews are all that the library makes during play; their bytes are counted here too.</summary>
    [Benchmark, Bound("as the last")]
    public void PanWhilePicturesAreMade() => PanLarge();

    [Benchmark, Bound("2.0 ms, 0 B")]
    public void ZoomLarge()
    {
        // Forty steps in, then forty out, so the zoom stays within a narrow range however long the
        // run is.
        Engine.Input.ReportWheel(new Vector2(0, frame++ / 40 % 2 == 0 ? 0.1f : -0.1f));
        art.Frame();
    }

    /// <summary>All that follows included.</summary>
    [Benchmark, Bound("2.0 ms")]
    public void ColorSpot()
    {
        // Steps over spots that are coloured already, as colouring one of those again would cost
        // less than the real thing.
        do frame++;
        while (OpenedArt.IsColored(spots[frame]));
        var (spot, eye) = (spots[frame], art.Eye.Node);
        var color = spot.ParentShape!.Progress!.correctColorID;
        if (!coloring.IsColorCorrect(color)) palette.SelectNewColor(color, fromPalette: true, onInit: false);
        // Brings the spot under the middle of the screen, where the stroke is made. The picture's
        // Y runs against that of the world: a centre at (100, 40) puts the eye at (100, -40).
        eye.Position = new Vector3(spot.Rect.Center.X, -spot.Rect.Center.Y, eye.Position.Z);
        coloring.ColorAtPosition(new Vector3(OpenedArt.Middle, 0), isStrokeStart: true, focusOnly: false, penData: null);
        coloring.AfterColoring();
        art.Frame();
    }

    /// <summary>All areas of the large picture, with soft rims.</summary>
    [Benchmark, Bound("3 x the next")]
    public void MakeMeshes()
    {
        foreach (var shape in spots) SVGGraphicsHelper.CreateLayer(shape, Detail, 0.5f / Detail);
    }

    /// <summary>The same areas with the library alone.</summary>
    [Benchmark, Bound("-")]
    public int OnlyTriangulate()
    {
        // Returned at the end, so that the triangulation cannot be optimised away as unused.
        var count = 0;
        foreach (var shape in spots)
        {
            Paths64 outlines = [];
            // Point64 holds whole numbers only, so the factor keeps ten binary places of the
            // fraction: 1.5 becomes 1536.
            foreach (var line in shape.GetPath(Detail)) outlines.Add([.. line.Select(static point => new Point64(point.X * 1024.0, point.Y * 1024.0))]);
            Clipper.Triangulate(outlines, out var triangles, false);
            count += triangles.Count;
        }

        return count;
    }
}
