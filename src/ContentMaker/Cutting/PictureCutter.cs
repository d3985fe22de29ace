using Orvane.ContentMaker.Drawings;
using SkiaSharp;

namespace Orvane.ContentMaker.Cutting;

/// <summary>Cuts a flat drawing into the areas that are seen, and these into spots.</summary>
public sealed class PictureCutter
{
    // A number must fit into an area, and a finger must find it.
    private const double SmallestArea = 350, SmallestWidth = 14;
    private const double SmallestSpot = 0.35;
    private const double LabelDistance = 230, LabelRoom = 16;
    private const int MostLabels = 8, MostColors = 30;

    // The game draws whole spots as circles up to this much larger than their hexagon.
    private const double MostRoundness = 1.1;

    private const int Frame = -1, Bridge = -2, Honeycomb = -3;
    private const double Unit = GridPoint.StepsPerUnit;

    private readonly FlatDrawing drawing;
    private readonly double edge;
    private readonly PlanarMap map;
    private readonly long[] doubleAreas;
    private readonly int outside;
    private int[] areas = [], spots = [];
    private bool[] corners = [];

    public static CutPicture Cut(FlatDrawing drawing, double hexagonEdge) => new PictureCutter(drawing, hexagonEdge).Cut();

    private PictureCutter(FlatDrawing drawing, double hexagonEdge)
    {
        this.drawing = drawing;
        edge = hexagonEdge * Unit;
        map = new PlanarMap(Strokes().ToList());
        doubleAreas = map.DoubleAreas();
        outside = Array.IndexOf(doubleAreas, doubleAreas.Min());
    }

    private CutPicture Cut()
    {
        var colors = PaintFaces();
        areas = JoinAreas(colors);
        spots = JoinSpots();
        corners = Thinning.Corners(map, side => spots[map.FaceLeftOf(2 * side)] != spots[map.FaceLeftOf(2 * side + 1)]);

        var regions = new Regions(map, areas, doubleAreas);
        var order = regions.Labels.Where(area => area != outside).OrderByDescending(regions.Size).ThenBy(area => area).ToList();
        var palette = Palette.Order(order.Select(area => colors[area]));
        if (palette.Count > MostColors) throw new InvalidDataException($"{palette.Count} colours are seen; a palette holds {MostColors}.");

        return new CutPicture(drawing.Width, drawing.Height, edge / Unit, palette, BuildAreas(regions, order, colors, palette), BuildLines(regions, order));
    }

    private IEnumerable<Stroke> Strokes()
    {
        int width = drawing.Width * GridPoint.StepsPerUnit, height = drawing.Height * GridPoint.StepsPerUnit;
        foreach (var stroke in Ring([new(0, 0), new(width, 0), new(width, height), new(0, height)], Frame)) yield return stroke;
        foreach (var stroke in HexagonGrid.Edges(edge, width, height, Honeycomb)) yield return stroke;

        for (var patch = 0; patch < drawing.Patches.Count; patch++)
        {
            foreach (var ring in drawing.Patches[patch].Rings)
            {
                foreach (var stroke in Ring(ring, patch)) yield return stroke;

                // A ring inside a single hexagon would hang in the air: this reaches the hexagon's edge for certain.
                var left = ring.MinBy(point => point.X);
                if (left.X > 0) yield return new Stroke(left, new GridPoint(Math.Max(0, left.X - (int)(2 * edge)), left.Y), Bridge);
            }
        }

        static IEnumerable<Stroke> Ring(GridPoint[] ring, int owner)
        {
            for (var i = 0; i < ring.Length; i++)
                if (ring[i] != ring[(i + 1) % ring.Length])
                    yield return new Stroke(ring[i], ring[(i + 1) % ring.Length], owner);
        }
    }

    /// <summary>The colour of the topmost patch for every face. Walks from face to face and back, and keeps count how often each patch winds around.</summary>
    private SKColor[] PaintFaces()
    {
        var colors = new SKColor[map.FaceCount];
        var windings = new int[drawing.Patches.Count];
        var seen = new bool[map.FaceCount];
        var steps = new Stack<int>();
        seen[outside] = true;
        PushOutline(Enumerable.Range(0, map.SideCount * 2).First(direction => map.FaceLeftOf(direction) == outside));

        while (steps.TryPop(out var step))
        {
            if (step < 0)
            {
                Cross(~step ^ 1);
                continue;
            }
            var face = map.FaceLeftOf(step ^ 1);
            if (seen[face]) continue;

            seen[face] = true;
            Cross(step);
            colors[face] = TopColor();
            steps.Push(~step);
            PushOutline(step ^ 1);
        }
        return colors;

        void PushOutline(int first)
        {
            var direction = first;
            do steps.Push(direction);
            while ((direction = map.Next(direction)) != first);
        }

        void Cross(int direction)
        {
            // A patch lies left of its own strokes once more often than right of them.
            foreach (var (owner, turns) in map.OwnersOf(direction / 2))
                if (owner >= 0) windings[owner] -= (direction & 1) == 0 ? turns : -turns;
        }

        SKColor TopColor()
        {
            for (var patch = windings.Length - 1; patch >= 0; patch--)
                if (windings[patch] != 0) return drawing.Patches[patch].Color;
            return SKColors.White;
        }
    }

    /// <summary>Puts together what has one colour, then gives away what is too small. The colour of a joined area stands at its label.</summary>
    private int[] JoinAreas(SKColor[] colors)
    {
        var groups = new Groups(map.FaceCount);
        do
        {
            for (var side = 0; side < map.SideCount; side++)
            {
                int left = groups.Of(map.FaceLeftOf(2 * side)), right = groups.Of(map.FaceLeftOf(2 * side + 1));
                if (left != right && left != outside && right != outside && colors[left] == colors[right]) groups.Join(left, right);
            }
        }
        while (GiveAwaySmallOnes(groups, IsTooSmall, (_, _) => true));
        return groups.ToLabels();

        // A shape is at least as wide as a strip of the same size and length; only what fails this needs a closer look.
        static bool IsTooSmall(Regions regions, int area) =>
            regions.Size(area) < SmallestArea ||
            2 * regions.Size(area) / regions.BorderLength(area) < SmallestWidth &&
            InnerCircle.Find(regions.Outlines(area), 10, SmallestWidth / 2 * Unit).Radius < SmallestWidth / 2 * Unit;
    }

    private int[] JoinSpots()
    {
        var groups = new Groups(map.FaceCount);
        for (var side = 0; side < map.SideCount; side++)
        {
            int left = map.FaceLeftOf(2 * side), right = map.FaceLeftOf(2 * side + 1);
            if (areas[left] == areas[right] && !IsHoneycomb(side)) groups.Join(left, right);
        }
        var smallest = SmallestSpot * WholeSpot;
        while (GiveAwaySmallOnes(groups, (regions, spot) => regions.Size(spot) < smallest, (first, second) => areas[first] == areas[second])) { }
        return groups.ToLabels();
    }

    private double WholeSpot => 1.5 * Math.Sqrt(3) * edge * edge / Unit / Unit;

    private bool IsHoneycomb(int side)
    {
        foreach (var (owner, _) in map.OwnersOf(side))
            if (owner == Honeycomb) return true;
        return false;
    }

    /// <summary>One round of joining groups that are too small to the neighbour with the longest common edge. False when nothing was left to do.</summary>
    private bool GiveAwaySmallOnes(Groups groups, Func<Regions, int, bool> isTooSmall, Func<int, int, bool> mayJoin)
    {
        var regions = new Regions(map, groups.ToLabels(), doubleAreas);
        var joined = new HashSet<int>();
        foreach (var small in regions.Labels.Where(label => label != outside && isTooSmall(regions, label)).OrderBy(regions.Size).ThenBy(label => label).ToList())
        {
            var neighbours = regions.Border(small).Where(direction => regions.Beyond(direction) != outside && mayJoin(small, regions.Beyond(direction)))
                .GroupBy(regions.Beyond).ToList();
            if (neighbours.Count == 0) continue;

            var neighbour = neighbours.MaxBy(border => border.Sum(direction => map.Length(direction / 2)))!.Key;
            // What has just changed waits for the next round.
            if (joined.Contains(small) || joined.Contains(neighbour)) continue;
            joined.Add(small);
            joined.Add(neighbour);
            groups.Join(neighbour, small);
        }
        return joined.Count > 0;
    }

    private IReadOnlyList<Area> BuildAreas(Regions regions, IReadOnlyList<int> order, SKColor[] colors, List<SKColor> palette)
    {
        var outlines = order.Select(area => regions.Rings(area).Select(Corners).ToList()).ToList();
        var borders = new Borders();
        foreach (var ring in outlines.SelectMany(rings => rings))
            for (var i = 0; i < ring.Length; i++) borders.Add(ring[i], ring[(i + 1) % ring.Length]);

        var pieces = new Regions(map, spots, doubleAreas);
        var spotsOf = pieces.Labels.Where(spot => spot != outside).ToLookup(spot => areas[spot]);
        return [.. order.Select((area, id) =>
        {
            var built = spotsOf[area].Select(spot => BuildSpot(pieces, spot, borders))
                .OrderBy(spot => spot.Outline.Min(point => point.Y) / (int)edge).ThenBy(spot => spot.Outline.Min(point => point.X)).ToList();
            return new Area(palette.IndexOf(colors[area]), outlines[id], built, PlaceLabels(outlines[id], built, borders));
        })];
    }

    /// <summary>The corners of a ring, counter-clockwise on the screen, where y grows downward.</summary>
    private GridPoint[] Corners(List<int> ring) =>
        [.. ring.Select(map.Origin).Where(point => corners[point]).Select(point => map.Points[point]).Reverse()];

    private Spot BuildSpot(Regions pieces, int spot, Borders borders)
    {
        var rings = pieces.Rings(spot).Select(Corners).ToList();
        var outline = rings[0];
        foreach (var hole in rings.Skip(1)) outline = Slit(outline, hole);

        if (outline.Length == 6 && Math.Abs(pieces.Size(spot) / WholeSpot - 1) < 0.01)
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
                if (candidate.DistanceTo(hole[i]) < nearest) (start, after, foot, nearest) = (i, j, candidate, candidate.DistanceTo(hole[i]));
            }
        }
        return [.. outline[..(after + 1)], foot, .. hole[start..], .. hole[..(start + 1)], foot, .. outline[(after + 1)..]];
    }

    private static IReadOnlyList<GridPoint> PlaceLabels(IReadOnlyList<GridPoint[]> outlines, IReadOnlyList<Spot> spots, Borders borders)
    {
        var labels = new List<GridPoint> { InnerCircle.Find(outlines, Unit / 2).Centre };
        var places = spots.Where(spot => spot.IsHexagon).Select(spot => new GridPoint((int)spot.Outline.Average(point => point.X), (int)spot.Outline.Average(point => point.Y)))
            .Where(place => !borders.ComesWithin(LabelRoom * Unit, place)).ToList();
        while (places.Count > 0 && labels.Count < MostLabels)
        {
            var farthest = places.MaxBy(place => labels.Min(place.DistanceTo));
            if (labels.Min(farthest.DistanceTo) < LabelDistance * Unit) break;
            labels.Add(farthest);
        }
        return labels;
    }

    private IReadOnlyList<Line> BuildLines(Regions regions, IReadOnlyList<int> order)
    {
        var ids = order.Select((area, id) => (area, id)).ToDictionary(entry => entry.area, entry => entry.id);
        var lines = new List<Line>();
        foreach (var (area, id) in ids)
        {
            foreach (var ring in regions.Rings(area))
            {
                // Begin where a neighbour ends, if there is more than one.
                var start = Enumerable.Range(0, ring.Count).FirstOrDefault(i => regions.Beyond(ring[i]) != regions.Beyond(ring[(i + ring.Count - 1) % ring.Count]));
                for (int from = 0, to; from < ring.Count; from = to)
                {
                    var neighbour = regions.Beyond(ring[(start + from) % ring.Count]);
                    for (to = from; to < ring.Count && regions.Beyond(ring[(start + to) % ring.Count]) == neighbour; to++) { }
                    if (neighbour == outside || ids[neighbour] < id) continue;

                    var points = Enumerable.Range(from, to - from).Select(i => map.Origin(ring[(start + i) % ring.Count])).Where(point => corners[point])
                        .Append(map.Target(ring[(start + to - 1) % ring.Count])).Select(point => map.Points[point]).ToArray();
                    lines.Add(new Line(id, ids[neighbour], points));
                }
            }
        }
        return lines;
    }
}
