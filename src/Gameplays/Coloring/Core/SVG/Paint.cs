namespace Orvane.Gameplays.Coloring;

/// <summary>
/// The paint of a spot at the border of its shape: a disc on each hexagon that it was cut from, which flows into the
/// discs of coloured neighbours and ends exactly at the outline.
/// </summary>
/// <remarks>
/// The rounded outline of the spot cannot serve for that: it takes pieces of the border for sides of hexagons, and
/// leaves the short sides straight.
/// </remarks>
internal sealed class Paint
{
    // Three discs that only just met in a corner would leave a pinhole there.
    private const float Overlap = 1.05f;

    // Discs flow together when their hexagons are neighbours, which lie 1.73 radii apart.
    private const float Reach = 2;

    // A damaged picture may have sides of any length.
    private const int MostSteps = 24;

    private readonly Vector2[] cell;
    private readonly float radius;
    private readonly List<Vector2> centers = [];

    /// <summary>Points just inside the cell, all along its outline.</summary>
    private readonly List<Vector2> inner = [];

    /// <param name="cell">The spot as it was cut.</param>
    /// <param name="honeycomb">None in a picture without a single whole hexagon, whose paint is then its cells.</param>
    public Paint(Vector2[] cell, Honeycomb? honeycomb)
    {
        (this.cell, radius) = (cell, honeycomb?.Radius ?? 0);
        if (honeycomb is null) return;

        var depth = MathF.Sign(Outline2D.Area(cell)) * 0.02f * radius;
        for (var i = 0; i < cell.Length; i++)
        {
            var (from, way) = (cell[i], cell[(i + 1) % cell.Length] - cell[i]);
            var inward = depth * CirclesMergingUtil.Unit(new Vector2(-way.Y, way.X));
            // A straight border may run through several hexagons.
            var steps = (int)Math.Min(MostSteps, MathF.Ceiling(3 * way.Length() / radius));
            for (var step = 0; step < steps; step++)
            {
                inner.Add(from + way * (step + 0.5f) / steps + inward);
                var center = honeycomb.CenterAt(inner[^1]);
                if (!Has(center, within: 1)) centers.Add(center);
            }
        }
    }

    public bool Reaches(Paint other) => other.centers.Exists(center => Has(center, Reach));

    /// <param name="joined">The paints that it is stretched toward, itself among them; with none it is plain discs.</param>
    /// <param name="shape">The area that it must not leave.</param>
    public List<Vector2[]> Spread(IEnumerable<Paint> joined, List<Vector2[]> shape)
    {
        if (centers.Count == 0) return [cell];

        List<Vector2[]> strokes = centers.ConvertAll(static center => new[] { center, center });
        foreach (var to in joined.SelectMany(static paint => paint.centers))
            foreach (var from in centers)
                if (Vector2.Distance(from, to) < Reach * radius) strokes.Add([from, to]);

        var blob = Outline2D.Stroke(strokes, 2 * Overlap * radius, StrokeJoin.Round, StrokeCap.Round, detail: radius / 150);
        var pieces = Outline2D.Intersect(blob, shape.Select(Nearby));
        // A disc may reach across a thin neighbour into another part of the same shape. Holes stay, for they run the other way.
        if (pieces.Count > 1) pieces.RemoveAll(piece => Outline2D.Area(piece) > 0 && !inner.Exists(point => Outline2D.Contains([piece], point)));
        return pieces.Count > 0 ? pieces : [cell];
    }

    // A sky has thousands of corners, and clipping pays for each. A corner between two others on the same far side changes nothing here.
    private Vector2[] Nearby(Vector2[] outline)
    {
        var margin = new Vector2((Reach + 2) * radius);
        var (min, max) = (centers.Aggregate(Vector2.Min) - margin, centers.Aggregate(Vector2.Max) + margin);
        List<Vector2> kept = [];
        for (var i = 0; i < outline.Length; i++)
            if (i == 0 || (Sides(kept[^1]) & Sides(outline[i]) & Sides(outline[(i + 1) % outline.Length])) == 0) kept.Add(outline[i]);
        return [.. kept];

        int Sides(Vector2 point) => (point.X < min.X ? 1 : 0) | (point.X > max.X ? 2 : 0) | (point.Y < min.Y ? 4 : 0) | (point.Y > max.Y ? 8 : 0);
    }

    private bool Has(Vector2 center, float within)
    {
        foreach (var own in centers)
            if (Vector2.Distance(own, center) < within * radius) return true;
        return false;
    }
}
