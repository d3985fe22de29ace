using Orvane.ContentMaker.Drawings;
using SkiaSharp;

namespace Orvane.ContentMaker.Cutting;

/// <summary>A picture ready to be coloured: its areas cover it exactly, and the spots of an area cover that area exactly.</summary>
/// <param name="HexagonEdge">Edge length of a whole spot, in picture units.</param>
/// <param name="Slivers">What was drawn and is not there: the card shows it, the board does not.</param>
public sealed record CutPicture(
    int Width, int Height, double HexagonEdge, IReadOnlyList<SKColor> Palette, IReadOnlyList<Area> Areas, IReadOnlyList<Line> Lines, IReadOnlyList<Sliver> Slivers)
{
    public int SpotCount => Areas.Sum(area => area.Spots.Count);
}

/// <summary>One region to be filled with one colour.</summary>
/// <param name="Color">Position in the palette.</param>
/// <param name="Outlines">The outer ring first, then the rings of its holes, which run the other way round.</param>
/// <param name="Labels">Where the colour's number stands; the first place is the roomiest.</param>
public sealed record Area(int Color, IReadOnlyList<GridPoint[]> Outlines, IReadOnlyList<Spot> Spots, IReadOnlyList<GridPoint> Labels);

/// <summary>The piece of an area that is coloured at once: a whole hexagon, or what the area's edge left of one.</summary>
public sealed record Spot(GridPoint[] Outline, bool IsHexagon);

/// <summary>The line between two areas.</summary>
public sealed record Line(int FirstArea, int SecondArea, GridPoint[] Points);

/// <summary>A part of a drawing that was too small to be coloured, and became a piece of its neighbour.</summary>
/// <param name="Size">In square picture units.</param>
public sealed record Sliver(GridPoint Place, double Size);
