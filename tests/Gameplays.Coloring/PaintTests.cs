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

    private static float SizeOf(List<Vector2[]> area) => MathF.Abs(area.Sum(static outline => Outline2D.Area(outline)));
}
