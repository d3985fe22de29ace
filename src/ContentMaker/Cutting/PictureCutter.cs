using Orvane.ContentMaker.Drawings;
using SkiaSharp;

namespace Orvane.ContentMaker.Cutting;

/// <summary>Cuts a flat drawing into the areas that are seen, and these into spots.</summary>
public sealed class PictureCutter
{
    private const double SmallestSpot = 0.35;
    private const int MostColors = 30;

    // The game draws whole spots as circles up to this much larger than their hexagon.
    private const double MostRoundness = 1.1;

    // Grid steps: what was straight before it was led through the points of the map lies no further off.
    private const double MostOff = 1.5;

    private const double Unit = GridPoint.StepsPerUnit;

    private readonly FlatDrawing drawing;
    private readonly double edge;
    private readonly AreaMap areas;
    private readonly Regions spots;
    private readonly bool[] corners;

    public static CutPicture Cut(FlatDrawing drawing, double hexagonEdge)
    {
        var clean = OutlineCleaner.Clean(drawing, out var slivers);
        return new PictureCutter(clean, hexagonEdge * Unit).Cut(slivers);
    }

    private PictureCutter(FlatDrawing drawing, double edge)
    {
        this.drawing = drawing;
        this.edge = edge;
        areas = new AreaMap(drawing, edge);
        spots = areas.Cells(SmallestSpot * WholeSpot);
        corners = FindCorners();
    }

    private double WholeSpot => 1.5 * Math.Sqrt(3) * edge * edge / Unit / Unit;

    private CutPicture Cut(IReadOnlyList<Sliver> slivers)
    {
        var order = areas.Areas.Labels.Where(area => area != areas.Outside).OrderByDescending(areas.Areas.Size).ThenBy(area => area).ToList();
        var palette = Palette.Order(order.Select(areas.ColorOf));
        if (palette.Count > MostColors) throw new InvalidDataException($"{palette.Count} colours are seen; a palette holds {MostColors}.");

        return new CutPicture(drawing.Width, drawing.Height, edge / Unit, palette, BuildAreas(order, palette), BuildLines(order), [.. slivers, .. areas.Slivers]);
    }

    /// <summary>The points of the map at which an outline bends or meets others. Where something only passed below it, it needs none.</summary>
    private bool[] FindCorners()
    {
        var found = new bool[areas.Map.Points.Count];
        var exits = new int[found.Length];
        Array.Fill(exits, -1);
        for (var direction = 0; direction < areas.Map.SideCount * 2; direction++)
        {
            if (spots.Of(areas.Map.FaceLeftOf(direction)) == spots.Of(areas.Map.FaceLeftOf(direction ^ 1))) continue;
            var point = areas.Map.Origin(direction);
            // The second exit decides; a third one makes it a meeting point.
            found[point] = exits[point] == -2 ||
                exits[point] >= 0 && (IsCornerOfFrame(areas.Map.Points[point]) || Distance(point, areas.Map.Target(exits[point]), areas.Map.Target(direction)) > MostOff);
            exits[point] = exits[point] == -1 ? direction : -2;
        }

        // Many points that each look straight to their neighbours may still lead around a bend: a corner can be two points close together.
        foreach (var spot in spots.Labels)
            foreach (var (neighbour, directions) in spots.Rings(spot).SelectMany(spots.Lines))
                if (neighbour < spot) AddBends([.. directions.Select(areas.Map.Origin), areas.Map.Target(directions[^1])]);
        return found;

        void AddBends(int[] line)
        {
            if (!found[line[0]])
            {
                // Only a line that meets no other begins anywhere: it is closed, and turned until it begins at a corner.
                var first = Math.Max(0, Array.FindIndex(line, point => found[point]));
                line = [.. line[first..^1], .. line[..(first + 1)]];
                found[line[0]] = true;
            }
            for (int from = 0, to; from < line.Length - 1; from = to)
            {
                for (to = from + 1; !found[line[to]]; to++) { }
                Split(line, from, to);
            }
        }

        void Split(int[] line, int from, int to)
        {
            var (farthest, most) = (from, MostOff);
            for (var i = from + 1; i < to; i++)
                if (Distance(line[i], line[from], line[to]) is var distance && distance > most) (farthest, most) = (i, distance);
            if (farthest == from) return;

            found[line[farthest]] = true;
            Split(line, from, farthest);
            Split(line, farthest, to);
        }

        bool IsCornerOfFrame(GridPoint point) => point.X % (drawing.Width * GridPoint.StepsPerUnit) == 0 && point.Y % (drawing.Height * GridPoint.StepsPerUnit) == 0;

        // From the straight way between two points.
        double Distance(int point, int from, int to) => areas.Map.Points[point].DistanceTo(areas.Map.Points[from], areas.Map.Points[to]);
    }

    private IReadOnlyList<Area> BuildAreas(IReadOnlyList<int> order, List<SKColor> palette)
    {
        var outlines = order.Select(area => areas.Areas.Rings(area).Select(Corners).ToList()).ToList();
        var borders = new Borders();
        foreach (var ring in outlines.SelectMany(rings => rings))
            for (var i = 0; i < ring.Length; i++) borders.Add(ring[i], ring[(i + 1) % ring.Length]);

        var spotsOf = spots.Labels.Where(spot => spot != areas.Outside).ToLookup(areas.Areas.Of);
        return [.. order.Select((area, id) =>
        {
            var built = spotsOf[area].Select(spot => BuildSpot(spot, borders))
                .OrderBy(spot => spot.Outline.Min(point => point.Y) / (int)edge).ThenBy(spot => spot.Outline.Min(point => point.X)).ToList();
            return new Area(palette.IndexOf(areas.ColorOf(area)), outlines[id], built, NumberPlaces.In(outlines[id], borders, drawing.Width));
        })];
    }

    /// <summary>The corners of a ring, counter-clockwise on the screen, where y grows downward.</summary>
    private GridPoint[] Corners(List<int> ring) =>
        [.. ring.Select(areas.Map.Origin).Where(point => corners[point]).Select(point => areas.Map.Points[point]).Reverse()];

    private Spot BuildSpot(int spot, Borders borders)
    {
        var rings = spots.Rings(spot).Select(Corners).ToList();
        var outline = rings[0];
        foreach (var hole in rings.Skip(1)) outline = Slit(outline, hole);

        if (outline.Length == 6 && Math.Abs(spots.Size(spot) / WholeSpot - 1) < 0.01)
        {
            var centre = new GridPoint((int)outline.Average(point => point.X), (int)outline.Average(point => point.Y));
            var isInside = outline.All(point => point.X >= Unit && point.Y >= Unit && point.X <= (drawing.Width - 1) * Unit && point.Y <= (drawing.Height - 1) * Unit);
            if (isInside && !borders.ComesWithin(MostRoundness * edge, centre)) return new Spot(outline, true);
        }
        return new Spot([.. KeepInside(outline, borders)], false);
    }

    /// <summary>
    /// The game bends every side that is about as long as a hexagon's into an arc. Where the arc would leave the area,
    /// a corner in the middle of the side keeps it straight.
    /// </summary>
    private IEnumerable<GridPoint> KeepInside(GridPoint[] outline, Borders borders)
    {
        for (var i = 0; i < outline.Length; i++)
        {
            GridPoint from = outline[i], to = outline[(i + 1) % outline.Length];
            yield return from;

            var length = from.DistanceTo(to);
            if (length < 0.69 * edge || length > 1.11 * edge) continue;
            double dx = (to.X - from.X) / length, dy = (to.Y - from.Y) / length, inward = Math.Sqrt(3) / 2 * edge;
            double centreX = (from.X + to.X) / 2.0 + dy * inward, centreY = (from.Y + to.Y) / 2.0 - dx * inward;
            for (var quarter = 1; quarter < 4; quarter++)
            {
                double x = from.X + dx * length * quarter / 4, y = from.Y + dy * length * quarter / 4;
                var stretch = edge / Math.Sqrt((x - centreX) * (x - centreX) + (y - centreY) * (y - centreY));
                var bent = new GridPoint((int)(centreX + (x - centreX) * stretch), (int)(centreY + (y - centreY) * stretch));
                if (!borders.Cross(new GridPoint((int)x, (int)y), bent)) continue;
                yield return new GridPoint((from.X + to.X) / 2, (from.Y + to.Y) / 2);
                break;
            }
        }
    }

    /// <summary>Joins a hole to the outline around it by a cut without width, at their shortest distance: the game knows no holes in spots.</summary>
    private static GridPoint[] Slit(GridPoint[] outline, GridPoint[] hole)
    {
        var (start, after, foot, nearest) = (0, 0, outline[0], double.MaxValue);
        for (var i = 0; i < hole.Length; i++)
        {
            for (var j = 0; j < outline.Length; j++)
            {
                GridPoint from = outline[j], to = outline[(j + 1) % outline.Length];
                double dx = to.X - from.X, dy = to.Y - from.Y;
                var along = Math.Clamp(((hole[i].X - from.X) * dx + (hole[i].Y - from.Y) * dy) / Math.Max(1, dx * dx + dy * dy), 0, 1);
                var candidate = new GridPoint((int)Math.Round(from.X + along * dx), (int)Math.Round(from.Y + along * dy));
                if (candidate.DistanceTo(hole[i]) < nearest)
                {
                    start = i;
                    after = j;
                    foot = candidate;
                    nearest = candidate.DistanceTo(hole[i]);
                }
            }
        }
        return [.. outline[..(after + 1)], foot, .. hole[start..], .. hole[..(start + 1)], foot, .. outline[(after + 1)..]];
    }

    private List<Line> BuildLines(IReadOnlyList<int> order)
    {
        var ids = order.Select((area, id) => (area, id)).ToDictionary(entry => entry.area, entry => entry.id);
        var lines = new List<Line>();
        foreach (var (area, id) in ids)
        {
            foreach (var (neighbour, directions) in areas.Areas.Rings(area).SelectMany(areas.Areas.Lines))
            {
                if (neighbour == areas.Outside || ids[neighbour] < id) continue;
                int first = areas.Map.Origin(directions[0]), last = areas.Map.Target(directions[^1]);
                var between = directions.Skip(1).Select(areas.Map.Origin).Where(point => corners[point]);
                lines.Add(new Line(id, ids[neighbour], [.. between.Prepend(first).Append(last).Select(point => areas.Map.Points[point])]));
            }
        }
        return lines;
    }
}
