namespace Orvane.Gameplays.Coloring;

/// <summary>
/// The paint of a spot: a disc on each hexagon of the honeycomb that it was cut from. Coloured neighbours run together into one
/// soft line or area, and paint ends exactly at the outline of its shape.
/// </summary>
/// <remarks>
/// Each hexagon draws the half of a joint that lies on its side. The straight sides of two joints that meet turn round the
/// hexagon between them, which is not coloured, in an arc: so the outline has no corner, whichever hexagons are coloured.
/// </remarks>
internal sealed class Paint
{
    // Three discs that only just met in a corner would leave a pinhole there.
    private const float Overlap = 1.05f;

    // Of the way to the middle of a neighbour and to a corner: halves that only just met would let the paper through.
    private const float BeyondSide = 1.1f, BeyondCorner = 1.1f;

    // Discs flow together when their hexagons are neighbours, which lie 1.73 radii apart.
    private const float Reach = 2;

    // A damaged picture may have sides of any length.
    private const int MostSteps = 24;

    private readonly Honeycomb? honeycomb;
    private readonly float radius;
    private readonly int piecesOfArc;

    /// <summary>The spot as it was cut.</summary>
    private readonly Vector2[] cell = [];

    private readonly List<Vector2> centers;

    /// <summary>Points of the spot itself: the middle of a whole hexagon, or some just inside a cell, all along its outline.</summary>
    private readonly List<Vector2> inner;

    /// <summary>What it needs of the shape's outline, for it is spread again with each neighbour that is coloured.</summary>
    private List<Vector2[]>? nearby;

    /// <summary>How far the border is from the middle of a whole hexagon.</summary>
    private float? room;

    /// <summary>That of a whole hexagon.</summary>
    /// <param name="piecesOfArc">How many straight pieces stand for a sixth of a circle.</param>
    public Paint(Honeycomb honeycomb, Vector2 center, float radius, int piecesOfArc) =>
        (this.honeycomb, centers, inner, this.radius, this.piecesOfArc) = (honeycomb, [center], [center], radius, piecesOfArc);

    /// <summary>That of what a border has left.</summary>
    /// <param name="honeycomb">None in a picture without a single whole hexagon, whose paint is then its cells.</param>
    public Paint(Honeycomb? honeycomb, Vector2[] cell, int piecesOfArc)
    {
        (this.honeycomb, this.cell, centers, inner, this.piecesOfArc) = (honeycomb, cell, [], [], piecesOfArc);
        if (honeycomb is null) return;

        radius = Overlap * honeycomb.Radius;
        var depth = MathF.Sign(Outline2D.Area(cell)) * 0.02f * honeycomb.Radius;
        for (var i = 0; i < cell.Length; i++)
        {
            var (from, way) = (cell[i], cell[(i + 1) % cell.Length] - cell[i]);
            var inward = depth * CirclesMergingUtil.Unit(new Vector2(-way.Y, way.X));
            // A straight border may run through several hexagons.
            var steps = (int)Math.Min(MostSteps, MathF.Ceiling(3 * way.Length() / honeycomb.Radius));
            for (var step = 0; step < steps; step++)
            {
                inner.Add(from + way * (step + 0.5f) / steps + inward);
                var center = honeycomb.CenterAt(inner[^1]);
                if (!Has(center, within: 1)) centers.Add(center);
            }
        }
    }

    public bool Reaches(Paint other)
    {
        foreach (var center in other.centers)
            if (Has(center, Reach)) return true;
        return false;
    }

    /// <param name="joined">The paints that it runs together with, itself among them; with none it is plain discs.</param>
    /// <param name="shape">The area that it must not leave; none if it cannot.</param>
    /// <param name="isCut">Whether the shape's border has cut it.</param>
    public List<Vector2[]> Spread(List<Paint> joined, List<Vector2[]>? shape, out bool isCut)
    {
        isCut = true;
        if (centers.Count == 0) return [cell];

        var blobs = centers.ConvertAll(center => Surround(center, joined));
        nearby ??= shape?.ConvertAll(Nearby);
        isCut = nearby is not null && (cell.Length > 0 || blobs[0].Max(point => Vector2.Distance(point, centers[0])) > (room ??= FindRoom()));
        if (!isCut) return blobs;

        var pieces = Outline2D.Intersect(blobs, nearby!);
        // A disc may reach across a thin neighbour into another part of the same shape. Holes stay, for they run the other way.
        if (pieces.Count > 1) pieces.RemoveAll(piece => Outline2D.Area(piece) > 0 && !inner.Exists(point => Outline2D.Contains([piece], point)));
        return pieces.Count > 0 || cell.Length == 0 ? pieces : [cell];
    }

    /// <summary>The outline round one hexagon, from neighbour to neighbour.</summary>
    private Vector2[] Surround(Vector2 center, List<Paint> joined)
    {
        var ways = honeycomb!.WaysToNeighbours;
        Span<float> radii = stackalloc float[ways.Length];
        for (var i = 0; i < ways.Length; i++)
            foreach (var paint in joined)
                if (paint.Has(center + ways[i], within: 0.5f)) radii[i] = paint.radius;

        List<Vector2> outline = new(ways.Length * (piecesOfArc + 2) + 1);
        for (var i = 0; i < ways.Length; i++)
        {
            var (last, next) = ((i + ways.Length - 1) % ways.Length, (i + 1) % ways.Length);
            var (before, after) = (ways[last], ways[next]);
            if (radii[i] > 0)
            {
                if (radii[next] > 0) outline.Add(center + BeyondCorner / 3 * (ways[i] + after));
                continue;
            }

            var (start, end) = (AsideOf(before, radii[last], 1), AsideOf(after, radii[next], -1));
            if (radii[last] > 0) outline.Add(start + (BeyondSide - 1) / 2 * before);
            if (radii[last] > 0 && radii[next] > 0) AddArc(center + ways[i], start, end);
            else if (radii[last] > 0) outline.Add(start);
            else if (radii[next] > 0) outline.AddRange([center - radius * Across(after), end]);
            else AddArc(center, center - radius * Across(after), center + radius * Across(before));
            if (radii[next] > 0) outline.Add(end + (BeyondSide - 1) / 2 * after);
        }

        outline.Add(outline[0]);
        return [.. outline];

        // The middle of the joint's side.
        Vector2 AsideOf(Vector2 way, float other, int side) => center + way / 2 + side * (radius + other) / 2 * Across(way);

        // The last point is that with which the next part begins.
        void AddArc(Vector2 middle, Vector2 from, Vector2 to)
        {
            var (first, last) = (from - middle, to - middle);
            var turn = MathF.Atan2(first.X * last.Y - first.Y * last.X, Vector2.Dot(first, last));
            for (var piece = 0; piece < piecesOfArc; piece++)
            {
                var share = (float)piece / piecesOfArc;
                var (sine, cosine) = MathF.SinCos(turn * share);
                var point = new Vector2(first.X * cosine - first.Y * sine, first.X * sine + first.Y * cosine);
                outline.Add(middle + point * float.Lerp(1, last.Length() / first.Length(), share));
            }
        }
    }

    private static Vector2 Across(Vector2 way) => CirclesMergingUtil.Unit(new Vector2(-way.Y, way.X));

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

    private float FindRoom()
    {
        var least = float.PositiveInfinity;
        foreach (var outline in nearby!)
            for (int i = 0, last = outline.Length - 1; i < outline.Length; last = i++)
                least = Math.Min(least, Outline2D.DistanceTo(centers[0], outline[last], outline[i]));
        return least;
    }

    private bool Has(Vector2 center, float within)
    {
        foreach (var own in centers)
            if (Vector2.Distance(own, center) < within * honeycomb!.Radius) return true;
        return false;
    }
}
