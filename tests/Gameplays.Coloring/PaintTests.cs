using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Gameplays.Coloring.Tests;

public class PaintTests
{
    [Theory]
    [InlineData("good_morning")]
    [InlineData("balloon_over_lavender")]
    public void Paint_covers_its_area_and_nothing_beside_it(string picture)
    {
        using var art = new OpenedArt(picture);

        foreach (var shape in art.Shapes)
        {
            var paint = Outline2D.Union(shape.SpotsInside.SelectMany(static spot => Outline2D.Union(spot.GetPath(1))));
            // A twentieth of a unit along the border is what the rounding of the points leaves.
            var slack = 0.05f * shape.Area.Sum(static line => line.Zip(line.Skip(1), Vector2.Distance).Sum());
            Assert.InRange(SizeOf(Outline2D.Subtract(paint, shape.Area)), 0, slack);
            Assert.InRange(SizeOf(Outline2D.Subtract(shape.Area, paint)), 0, slack);
        }
    }

    [Fact]
    public void Coloured_neighbours_run_together_without_a_corner()
    {
        using var art = new OpenedArt("balloon_over_lavender");
        var inside = art.Spots.Where(static spot => spot.Middle is not null).ToList();
        var chance = new Random(1);
        foreach (var spot in inside.Where(_ => chance.Next(2) == 0)) spot.Paintable.SetVisible(true);
        var colored = inside.FindAll(static spot => spot.Paintable.visibility == SVGVisibility.Visible);
        foreach (var spot in colored) spot.FitToNeighbours(informNeighbours: false);

        var outlines = Outline2D.Union(colored.SelectMany(static spot => spot.GetPath(1)));
        Assert.InRange(outlines.Count, 10, colored.Count / 2);
        foreach (var outline in outlines.Select(static outline => Outline2D.Simplify([.. outline, outline[0]], 0.02f * ArtMetaData.hexSize)[..^1]))
            for (var i = 0; i < outline.Length; i++)
            {
                var (last, at, next) = (outline[i], outline[(i + 1) % outline.Length], outline[(i + 2) % outline.Length]);
                Assert.InRange(MathF.Abs(CirclesMergingUtil.GetAngle(at - last, next - at)), 0, 45);
            }
    }

    private static float SizeOf(List<Vector2[]> area) => MathF.Abs(area.Sum(static outline => Outline2D.Area(outline)));
}
