/*
 * Builds a jigsaw from a net of lines. Cut lays a shaken grid, has FigureSetter set the figures
 * in, and starts over with a new net whenever that fails. Knobs follow: AddKnob replaces a line's
 * points but keeps its two ends, so the lines still meet in the same corners. Collect then finds
 * the faces again, so that the outlines include the knobs, and numbers the pieces.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.PieceGeometry;

namespace Orvane.ContentMaker.Jigsaw;

/// <summary>Cuts as a hand on a fretsaw does: wandering lines, figures set in, and knobs last, where there is room.</summary>
public sealed class JigsawCutter(int columns, int rows, IReadOnlyList<string> figureNames, Chance chance)
{
    private const int TriesForFigures = 30;

    public PuzzleCut Cut()
    {
        // A puzzle that has no room for its figures gets fewer.
        for (var tries = 0; ; tries++)
        {
            var net = LayLines();
            var setter = new FigureSetter(net, new Vector2(columns, rows), chance);
            // Tries 0 to 29 use all names, 30 to 59 all but the last, and so on. Without names
            // TrySet returns an empty list, not null, so the loop ends.
            if (setter.TrySet([.. figureNames.SkipLast(tries / TriesForFigures)]) is not { } figures) continue;

            foreach (var line in net.Lines.Where(line => line.Kind is LineKind.Inner or LineKind.Seam)) AddKnob(net, line);
            return Collect(net, figures);
        }
    }

    private SawNet LayLines()
    {
        var corners = LayCorners();
        var across = Directions(corners, 1, 0);
        var up = Directions(corners, 0, 1);
        var net = new SawNet();
        for (var i = 0; i <= columns; i++)
            for (var j = 0; j <= rows; j++)
            {
                if (i < columns) Add(i, j, i + 1, j, across, isRim: j == 0 || j == rows);
                if (j < rows) Add(i, j, i, j + 1, up, isRim: i == 0 || i == columns);
            }

        return net;

        void Add(int i, int j, int toI, int toJ, Vector2[,] ways, bool isRim)
        {
            var side = (i + j) % 2 == 1 != (chance.Range(0, 4) == 0) ? 1 : -1;
            var (start, end) = (corners[i, j], corners[toI, toJ]);
            net.Lines.Add(isRim ? new SawLine(LineKind.Rim, start, end) : SawLine.Plain(LineKind.Inner, start, end, ways[i, j], ways[toI, toJ], side));
        }
    }

    private Vector2[,] LayCorners()
    {
        var (a, b) = (Phase(), Phase());
        float[] ofColumn = [.. Enumerable.Range(0, columns + 1).Select(_ => Phase())];
        float[] ofRow = [.. Enumerable.Range(0, rows + 1).Select(_ => Phase())];
        var corners = new Vector2[columns + 1, rows + 1];
        for (var i = 0; i <= columns; i++)
            for (var j = 0; j <= rows; j++)
            {
                // Shifts stay within 0.13 + 0.05 + 0.03 = 0.21, so neighbouring corners keep their
                // order and at least 0.58 between them.
                var dx = 0.13f * MathF.Sin(0.95f * j + 0.55f * i + a) + 0.05f * MathF.Sin(2.1f * j + ofColumn[i]) + chance.Range(-0.03f, 0.03f);
                var dy = 0.13f * MathF.Sin(0.95f * i - 0.55f * j + b) + 0.05f * MathF.Sin(2.1f * i + ofRow[j]) + chance.Range(-0.03f, 0.03f);
                // Corners on the rim may slide along it but not leave it, and the board's own four
                // stay put.
                corners[i, j] = new Vector2(i % columns == 0 ? i : i + dx, j % rows == 0 ? j : j + dy);
            }

        return corners;

        float Phase() => chance.Range(0, MathF.Tau);
    }

    /// <summary>Both lines that meet in a corner take the same direction there, so the saw seems to run through.</summary>
    private Vector2[,] Directions(Vector2[,] corners, int stepI, int stepJ)
    {
        var ways = new Vector2[columns + 1, rows + 1];
        for (var i = 0; i <= columns; i++)
            for (var j = 0; j <= rows; j++)
            {
                // Runs from the corner before to the one after; at the rim the corner itself
                // stands in for the missing one.
                var way = corners[Math.Min(i + stepI, columns), Math.Min(j + stepJ, rows)] - corners[Math.Max(i - stepI, 0), Math.Max(j - stepJ, 0)];
                ways[i, j] = way.Unit().Turned(chance.Range(-11f, 11f));
            }

        return ways;
    }

    private void AddKnob(SawNet net, SawLine line)
    {
        // Each attempt draws a new knob. A line of length 0.6 is too short for size 1, which needs
        // 0.72, but not for 0.8, which needs 0.576. If nothing fits, the line stays plain.
        foreach (var size in (float[])[1, 0.8f, 0.65f])
        {
            if (Vector2.Distance(line.Start, line.End) < 0.72f * size) continue;

            foreach (var side in (int[])[line.Side, -line.Side])
            {
                var row = DrawKnob(line, size, side);
                if (Plane.DoCross(row, row) || !net.KeepsGap(row, 0.11f, line)) continue;

                line.Points = row;
                return;
            }
        }
    }

    private Vector2[] DrawKnob(SawLine line, float size, int side)
    {
        var (scale, lean) = (size * chance.Range(0.95f, 1.25f), chance.Range(-20f, 20f));
        var (width, height, neck) = (chance.Range(0.95f, 1.25f), chance.Range(0.15f, 0.18f), chance.Range(0.04f, 0.055f));
        // Five points from lower left over the top to lower right; a wider head is made flatter.
        var head = ((float[])[210, 150, 90, 30, -30]).Select(degrees => Vector2.UnitX.Turned(degrees))
            .Select(way => new Vector2(0.15f * width * way.X, height + 0.15f * way.Y / MathF.Sqrt(width)));
        Vector2[] leaning = [new(-neck, 0.03f), .. head, new(neck, 0.03f)];
        Vector2[] knob =
            [new(-0.12f, -chance.Range(0.06f, 0.11f)), .. leaning.Select(point => point.Turned(lean)), new(0.12f, -chance.Range(0.06f, 0.11f))];

        var (a, b) = (line.Start, line.End);
        var (length, along) = (Vector2.Distance(a, b), (b - a).Unit());
        // Room to slide from the middle: 0.09 for length 1 at size 1, none for length 0.8 or less.
        var play = Math.Clamp(length / 2 - 0.4f * size, 0, 0.09f);
        // A cubic curve with these end directions, and tangents as long as the line, has its
        // middle this far off the straight line, so the knob sits on the bow.
        var bow = Vector2.Dot(line.StartWay - line.EndWay, along.Left()) * length / 8;
        var origin = (a + b) / 2 + along * chance.Range(-play, play) + along.Left() * bow;
        Vector2[] laid = [.. knob.Select(point => origin + scale * (along * point.X + along.Left() * side * point.Y))];
        // Smooth keeps the first and last point, and the helper points beside them make the line
        // leave and arrive in the given directions.
        return Plane.Smooth([a, a + line.StartWay * Vector2.Distance(a, laid[0]) / 2, .. laid, b - line.EndWay * Vector2.Distance(b, laid[^1]) / 2, b]);
    }

    private PuzzleCut Collect(SawNet net, List<Figure> figures)
    {
        var faces = net.FindFaces();
        // OrderBy takes each key just once, so PlaceInTray may draw random numbers. The neighbours
        // and figures below use the places in this list.
        List<Face> pieces = [.. faces.Values.Distinct().Where(face => face.Area > 0).OrderBy(PlaceInTray)];
        // The face outside the board is not in pieces, so IndexOf gives -1 for it.
        int[][] neighbours =
            [.. pieces.Select(piece => piece.Walks.Select(walk => pieces.IndexOf(faces[walk.Back])).Where(i => i >= 0).Distinct().ToArray())];
        var cutFigures = figures.Select(figure => new CutFigure(figure.Outline, [.. figure.FacesIn(faces).Select(face => pieces.IndexOf(face))]));
        return new PuzzleCut(columns, rows, [.. pieces.Select(piece => piece.Ring)], neighbours, [.. cutFigures], Unit: 1);
    }

    /// <summary>Bands wind down from the top, so what lies together in the tray lies together on the board without going row by row.</summary>
    private float PlaceInTray(Face piece)
    {
        var middle = BoundsTracker.Of(piece.Ring).MiddlePoint;
        var band = (int)((rows - middle.Y) / 3.34f);
        // Even bands run to the right, odd ones back. On 10 by 10 cells a middle of (2, 6) lies in
        // band 1 and gets 10 + 8 = 18, plus up to 3 as shuffle.
        return band * columns + (band % 2 == 0 ? middle.X : columns - middle.X) + chance.Range(0f, 3f);
    }
}
