namespace Orvane.Gameplays.Coloring;

/// <summary>The grid of hexagons from which the spots of a picture were cut.</summary>
/// <param name="Origin">The middle of one of them.</param>
/// <param name="Corner">The way from there to one of its corners.</param>
public sealed record Honeycomb(Vector2 Origin, Vector2 Corner)
{
    // The ways to two neighbours: 30 degrees to either side of the corner.
    private readonly Vector2 right = 1.5f * Corner + MathF.Sqrt(3) / 2 * new Vector2(Corner.Y, -Corner.X);
    private readonly Vector2 left = 1.5f * Corner - MathF.Sqrt(3) / 2 * new Vector2(Corner.Y, -Corner.X);

    /// <summary>To the middles of the six neighbours, each a sixth of a turn on.</summary>
    public Vector2[] WaysToNeighbours => field ??= [right, left, left - right, -right, -left, right - left];

    public float Radius => Corner.Length();

    /// <summary>
    /// The one grid of all these hexagons; none without any. The corners of each are rounded, and what one hexagon is off by
    /// would add up across the picture: so the measure is corrected by ever farther ones.
    /// </summary>
    public static Honeycomb? Through(List<Honeycomb> hexagons)
    {
        if (hexagons is not [var grid, ..]) return null;

        var known = 0f;
        foreach (var hexagon in hexagons.OrderBy(hexagon => Vector2.DistanceSquared(hexagon.Origin, grid.Origin)).Skip(1))
        {
            var found = hexagon.Origin - grid.Origin;
            if (found.Length() < 2 * known) continue;

            // The turn and stretch that bring the expected middle onto the found one.
            var expected = grid.CenterAt(hexagon.Origin) - grid.Origin;
            if (expected == Vector2.Zero) continue;

            var (along, across) = (Vector2.Dot(expected, found) / expected.LengthSquared(), Cross(expected, found) / expected.LengthSquared());
            grid = new Honeycomb(grid.Origin, along * grid.Corner + across * new Vector2(-grid.Corner.Y, grid.Corner.X));
            known = found.Length();
        }

        return grid;
    }

    /// <summary>The middle of the hexagon in which the point lies.</summary>
    public Vector2 CenterAt(Vector2 point)
    {
        var way = point - Origin;
        var area = Cross(right, left);
        var (rights, lefts) = (MathF.Floor(Cross(way, left) / area), MathF.Floor(Cross(right, way) / area));
        var nearest = Origin + rights * right + lefts * left;
        foreach (var center in (ReadOnlySpan<Vector2>)[nearest + right, nearest + left, nearest + right + left])
            if (Vector2.DistanceSquared(center, point) < Vector2.DistanceSquared(nearest, point)) nearest = center;
        return nearest;
    }

    private static float Cross(Vector2 one, Vector2 other) => one.X * other.Y - one.Y * other.X;
}
