/*
 * Sets figures into a SawNet and changes it in place. TrySet lays the figures, clears the lines in
 * their way, runs spokes from the loose corners to the outlines, adds the figures' own lines and
 * tidies the faces. Figure.Ends holds the seam ends first and gains one place per spoke; it must
 * be complete before AddOwnLines splits the outline there.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.PieceGeometry;

namespace Orvane.ContentMaker.Jigsaw;

/// <summary>Clears room for figures in a net of plain lines, and ties them in with spokes that meet them almost at right angles.</summary>
internal sealed class FigureSetter(SawNet net, Vector2 size, Chance chance)
{
    /// <summary>
    /// The index is the number of figures, so there are places for three at most; the values are
    /// shares of the board's size.
    /// </summary>
    private static readonly Vector2[][] Places =
    [
        [], [new(0.5f, 0.5f)], [new(0.3f, 0.72f), new(0.66f, 0.3f)], [new(0.3f, 0.78f), new(0.72f, 0.52f), new(0.33f, 0.22f)],
    ];

    /// <returns>Null when these random numbers give no good cut; the net is spoilt then.</returns>
    public List<Figure>? TrySet(IReadOnlyList<string> names)
    {
        List<Figure> figures = [];
        foreach (var (i, name) in names.Index())
        {
            var middle = Places[names.Count][i] * size + new Vector2(chance.Range(-0.5f, 0.5f), chance.Range(-0.5f, 0.5f));
            var figure = Figure.Lay(name, isParted: names.Count > 1 && i % 2 == 0, middle, chance.Range(-14f, 14f), chance.IsHeads());
            if (!HasRoom(figure, figures)) return null;

            figures.Add(figure);
        }

        if (figures.Count == 0) return figures;

        // A line in the way of two figures goes with the one cleared first, so its ends are
        // offered to that figure alone.
        var loose = figures.ToDictionary(figure => figure, Clear);
        // The closed outlines stand in the net only while spokes are laid; AddOwnLines adds them
        // again, split at the ends.
        var obstacles = figures.ConvertAll(figure => new SawLine(LineKind.Figure, [.. figure.Outline, figure.Outline[0]]));
        net.Lines.AddRange(obstacles);
        foreach (var figure in figures)
            foreach (var (corner, way) in loose[figure].Where(spoke => !figures.Any(other => IsLost(spoke.Corner, other)))) AddSpoke(figure, corner, way);
        net.Lines.RemoveAll(obstacles.Contains);
        if (figures.Any(figure => figure.Ends.Count < 3)) return null;

        figures.ForEach(AddOwnLines);
        return Tidy(figures) ? figures : null;
    }

    private bool HasRoom(Figure figure, List<Figure> others) => figure.Outline.All(point =>
        Math.Min(Math.Min(point.X, size.X - point.X), Math.Min(point.Y, size.Y - point.Y)) >= 0.55f
        && others.All(other => Plane.Depth(point, other.Outline) < -1.2f));

    private static bool IsLost(Vector2 corner, Figure figure) => Plane.Depth(corner, figure.Outline) > -0.36f;

    /// <summary>Takes the lines in the figure's way out, and tells where and in which direction they left their corners.</summary>
    private List<(Vector2 Corner, Vector2 Way)> Clear(Figure figure)
    {
        var box = BoundsTracker.Of(figure.Outline);
        var reach = Engine.Interface.Rect.FromCorners(box.Min - new Vector2(0.4f), box.Max + new Vector2(0.4f));
        var gone = net.Lines.FindAll(line => line.Kind == LineKind.Inner && line.Box.Overlaps(reach)
            && (IsLost(line.Start, figure) || IsLost(line.End, figure)
                || Plane.Divide(line.Points, 0.08f).Any(point => Plane.Depth(point, figure.Outline) > -0.2f)));
        net.Lines.RemoveAll(gone.Contains);
        // Both directions point from the corner into the line that was there, hence the minus at
        // its end.
        return [.. gone.SelectMany(line => new[] { (line.Start, line.StartWay), (line.End, -line.EndWay) })];
    }

    private void AddSpoke(Figure figure, Vector2 corner, Vector2 way)
    {
        // The limits on along and square are cosines: about 45 degrees off the old direction, and
        // 53 off a right angle with the outline. A straighter way can beat a shorter one: distance
        // 1 with 0.9 and 0.8 costs 1.35, distance 0.8 with 0.7 and 0.6 costs 1.65.
        var targets =
            from place in Enumerable.Range(0, figure.Outline.Length)
            let distance = Vector2.Distance(corner, figure.At(place))
            let to = (figure.At(place) - corner) / distance
            let along = Vector2.Dot(to, way)
            let square = -Vector2.Dot(to, figure.OutwardAt(place))
            where distance <= 1.45f && along >= 0.7f && square >= 0.6f
            where figure.Ends.All(end => Vector2.Distance(figure.At(end), figure.At(place)) >= 0.22f)
            orderby distance + 1.5f * (1 - along) + (1 - square)
            select (place, to);
        var side = chance.IsHeads() ? 1 : -1;
        foreach (var (place, to) in targets)
        {
            var spoke = SawLine.Plain(LineKind.Inner, corner, figure.At(place), (way + to).Unit(), (to - figure.OutwardAt(place)).Unit(), side);
            if (!net.KeepsGap(spoke.Points, 0.09f)) continue;

            net.Lines.Add(spoke);
            figure.Ends.Add(place);
            return;
        }
    }

    private void AddOwnLines(Figure figure)
    {
        foreach (var (from, to) in figure.Seams)
        {
            var way = (figure.At(to) - figure.At(from)).Unit();
            net.Lines.Add(SawLine.Plain(LineKind.Seam, figure.At(from), figure.At(to), way, way, chance.IsHeads() ? 1 : -1));
        }

        // The first end comes again one lap on to close the ring: ends 5, 40 and 90 of 120 points
        // give 5 to 40, 40 to 90 and 90 to 125, where At wraps 125 to 5.
        int[] ends = [.. figure.Ends, figure.Ends.Min + figure.Outline.Length];
        foreach (var (from, to) in ends.Zip(ends.Skip(1)))
            figure.Lines.Add(new SawLine(LineKind.Figure, Plane.Thin([.. Enumerable.Range(from, to - from + 1).Select(figure.At)])));
        net.Lines.AddRange(figure.Lines);
    }

    /// <summary>Removes loose ends and joins crumbs to their smallest neighbours; tells whether all pieces are good then.</summary>
    private bool Tidy(List<Figure> figures)
    {
        while (true)
        {
            var faces = net.FindFaces();
            // A line with the same face on both sides parts nothing. Each removal changes the
            // faces, so they are found anew; a round that does not return takes out a line, so the
            // loop ends.
            if (net.Lines.RemoveAll(line => line.Kind == LineKind.Inner && faces[new Walk(line, true)] == faces[new Walk(line, false)]) > 0) continue;

            var around = faces.Values.Distinct().Except(figures.SelectMany(figure => figure.FacesIn(faces))).ToLookup(face => face.Area > 0);
            if (around[true].FirstOrDefault(face => face.Area < 0.42f) is not { } crumb) return around[false].Count() == 1 && around[true].All(IsGood);

            var joints = crumb.Walks.FindAll(walk => walk.Line.Kind == LineKind.Inner);
            if (joints.Count == 0) return false;

            // If the two faces share a second line, that one now has the same face on both sides
            // and goes in the next round.
            net.Lines.Remove(joints.MinBy(walk => faces[walk.Back].Area).Line);
        }
    }

    /// <summary>
    /// A corner passed twice means that the piece holds together there by a mere point.
    /// </summary>
    private static bool IsGood(Face piece) => piece.Area <= 1.75f && piece.Walks.DistinctBy(walk => walk.From).Count() == piece.Walks.Count
        && BoundsTracker.Of(piece.Ring) is { Width: <= 2.2f, Height: <= 2.2f };
}
