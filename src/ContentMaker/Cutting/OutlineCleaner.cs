using Clipper2Lib;
using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>
/// Makes the visible outlines of a drawing pleasant to follow: where patches almost meet they leave spurs, hooks and steps
/// that nobody has drawn. Nobody sees them in the finished picture, but everybody does who colours it from near.
/// </summary>
internal static class OutlineCleaner
{
    private const double Unit = GridPoint.StepsPerUnit;

    // Hexagons only hold the map together here.
    private const double Honeycomb = 40 * Unit;

    // Below the width of the line that is drawn between areas nothing can be seen of a part.
    private const double Invisible = 1.6, SmallestSpur = 2;

    // What hangs on an area by less than this looks like a drop of paint beside it, unless it is large enough for an area of its own.
    private const double Neck = 6, SmallestLimb = 350;

    /// <param name="slivers">What the drawing has that is too small to be coloured.</param>
    public static FlatDrawing Clean(FlatDrawing drawing, out IReadOnlyList<Sliver> slivers)
    {
        var rough = new AreaMap(drawing, Honeycomb);
        slivers = rough.Slivers;
        var loose = AreasOf(rough).Select(area => new Patch(Patch.Loose, SuperfluousParts(rough.Areas.Outlines(area)))).Where(patch => patch.Rings.Count > 0);
        var joined = new AreaMap(drawing with { Patches = [.. drawing.Patches, .. loose] }, Honeycomb);

        var smoother = new LineSmoother(joined);
        var smooth = AreasOf(joined).Select(area => new Patch(joined.ColorOf(area), smoother.Outlines(area))).ToList();
        return drawing with { Patches = [.. smooth, .. Tips.For(smooth)] };
    }

    private static IEnumerable<int> AreasOf(AreaMap map) =>
        map.Areas.Labels.Where(area => area != map.Outside).OrderByDescending(map.Areas.Size).ThenBy(area => area);

    private static List<GridPoint[]> SuperfluousParts(List<GridPoint[]> outlines)
    {
        var whole = new Paths64(outlines.Select(ring => new Path64(ring.Select(point => new Point64(point.X, point.Y)))));
        var spurs = Clipper.Difference(whole, Grow(Grow(whole, -Invisible / 2), Invisible / 2 + 0.02), FillRule.NonZero)
            .Where(spur => Math.Abs(Clipper.Area(spur)) > SmallestSpur * Unit * Unit);

        var limbs = Grow(whole, -Neck / 2);
        var body = new Paths64(limbs.Where(limb => Clipper.Area(limb) < 0 || Clipper.Area(Grow([limb], Neck / 2)) > SmallestLimb * Unit * Unit));
        // Without a body, as in a wreath of petals, all limbs are one another's.
        var drops = !body.Exists(limb => Clipper.Area(limb) > 0) || body.Count == limbs.Count ? [] : Clipper.Difference(whole, Grow(body, Neck / 2 + 0.02), FillRule.NonZero)
            .Where(part => Grow([part], -Neck / 2 + 0.1).Count > 0);
        return [.. spurs.Concat(drops).Select(part => part.Select(point => new GridPoint((int)point.X, (int)point.Y)).ToArray())];
    }

    /// <summary>Corners stay pointed, so that what is shrunk and grown again gets them back.</summary>
    private static Paths64 Grow(Paths64 outlines, double width) => Clipper.InflatePaths(outlines, width * Unit, JoinType.Miter, EndType.Polygon, 10);
}
