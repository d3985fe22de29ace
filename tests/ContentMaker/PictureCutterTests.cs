using CsCheck;
using Orvane.ContentMaker.Cutting;
using Orvane.ContentMaker.Drawings;
using SkiaSharp;

namespace Orvane.ContentMaker.Tests;

public class PictureCutterTests
{
    private const int Size = 300;

    private static readonly Gen<Patch> AnyPatch =
        from corners in Gen.Select(Gen.Int[0, Size * GridPoint.StepsPerUnit], Gen.Int[0, Size * GridPoint.StepsPerUnit], (x, y) => new GridPoint(x, y)).Array[3, 9]
        from color in Gen.Int[1, 6]
        select new Patch(new SKColor((byte)(color * 40), 100, 50), [corners]);

    private static readonly Gen<FlatDrawing> AnyDrawing = AnyPatch.Array[1, 12].Select(patches => new FlatDrawing { Width = Size, Height = Size, Patches = patches });

    [Fact]
    public void Areas_fit_together_without_gap_or_overlap() => AnyDrawing.HoldsFor(200, drawing =>
    {
        var picture = PictureCutter.Cut(drawing, 13);
        Assert.Equal(2L * Size * Size * GridPoint.StepsPerUnit * GridPoint.StepsPerUnit, -picture.Areas.Sum(area => area.Outlines.Sum(DoubleArea)));

        // Every edge inside the picture belongs to two areas, which run along it in opposite directions.
        var edges = picture.Areas.SelectMany(area => area.Outlines).SelectMany(Edges).ToList();
        var known = edges.ToHashSet();
        Assert.Equal(edges.Count, known.Count);
        Assert.All(edges, edge => Assert.True(IsOnFrame(edge) || known.Contains((edge.To, edge.From)), $"{edge} has no other side"));
    });

    [Fact]
    public void A_corner_stays_however_close_another_point_is()
    {
        // What holds a small area to the map runs left from its leftmost point: here into the side of the square, a grid step from its corner.
        var picture = PictureCutter.Cut(new FlatDrawing
        {
            Width = Size, Height = Size,
            Patches = [Square(0, 0, Size, SKColors.Red), Square(100, 100, 25, SKColors.Blue), new Patch(SKColors.Yellow, [[new(13500, 12499), new(16000, 10500), new(16000, 14500)]])],
        }, 13);

        var square = picture.Areas.Single(area => picture.Palette[area.Color] == SKColors.Blue);
        Assert.Equal(2L * 2500 * 2500, -DoubleArea(Assert.Single(square.Outlines)));
    }

    [Fact]
    public void The_frame_keeps_its_corners()
    {
        var picture = PictureCutter.Cut(new FlatDrawing
        {
            Width = Size, Height = Size,
            Patches = [Square(0, 0, Size, SKColors.Red), new Patch(SKColors.Blue, [[new(0, 1), new(20000, 10000), new(10000, 20000)]])],
        }, 13);

        Assert.Contains(new GridPoint(0, 0), picture.Areas.SelectMany(area => area.Outlines).SelectMany(ring => ring));
    }

    [Fact]
    public void Spots_cover_their_area() => AnyDrawing.HoldsFor(100, drawing =>
    {
        foreach (var area in PictureCutter.Cut(drawing, 13).Areas)
        {
            Assert.NotEmpty(area.Spots);
            // Half a grid step is lost where a side gets a corner in its middle.
            double whole = area.Outlines.Sum(DoubleArea), together = area.Spots.Sum(spot => DoubleArea(spot.Outline));
            Assert.InRange(together / whole, 0.9995, 1.0005);
        }
    });

    [Fact]
    public void What_is_too_small_for_a_finger_goes_to_the_neighbour_around_it()
    {
        var picture = PictureCutter.Cut(new FlatDrawing
        {
            Width = Size, Height = Size,
            Patches = [Square(0, 0, Size, SKColors.Red), Square(50, 50, 60, SKColors.Blue), Square(70, 70, 15, SKColors.Yellow), Square(200, 200, 40, SKColors.Yellow)],
        }, 13);

        Assert.Equal([SKColors.Red, SKColors.Blue, SKColors.Yellow], picture.Areas.Select(area => picture.Palette[area.Color]));
        Assert.Single(picture.Areas[1].Outlines);
    }

    [Theory]
    [InlineData(60, 2)]
    [InlineData(20, 1)] // as the petals of a tiny flower
    public void What_hangs_on_its_neighbour_by_a_hair_has_a_number_of_its_own_unless_that_one_is_beside_it(int side, int expected)
    {
        // Two squares that meet in less than their corners.
        var picture = PictureCutter.Cut(new FlatDrawing
        {
            Width = Size, Height = Size,
            Patches = [Square(0, 0, Size, SKColors.Red), Square(100, 100, side, SKColors.Blue), Square(98 + side, 98 + side, side, SKColors.Blue)],
        }, 13);

        Assert.Equal(expected, picture.Areas.Single(area => picture.Palette[area.Color] == SKColors.Blue).Labels.Count);
    }

    private static Patch Square(int x, int y, int side, SKColor color) =>
        new(color, [[GridPoint.FromUnits(x, y), GridPoint.FromUnits(x + side, y), GridPoint.FromUnits(x + side, y + side), GridPoint.FromUnits(x, y + side)]]);

    internal static long DoubleArea(GridPoint[] ring) => Edges(ring).Sum(edge => (long)edge.From.X * edge.To.Y - (long)edge.To.X * edge.From.Y);

    private static IEnumerable<(GridPoint From, GridPoint To)> Edges(GridPoint[] ring) => ring.Select((point, index) => (point, ring[(index + 1) % ring.Length]));

    private static bool IsOnFrame((GridPoint From, GridPoint To) edge) => edge is
        { From.X: 0, To.X: 0 } or { From.Y: 0, To.Y: 0 } or
        { From.X: Size * GridPoint.StepsPerUnit, To.X: Size * GridPoint.StepsPerUnit } or { From.Y: Size * GridPoint.StepsPerUnit, To.Y: Size * GridPoint.StepsPerUnit };
}
