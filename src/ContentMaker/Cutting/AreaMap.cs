using Orvane.ContentMaker.Drawings;
using SkiaSharp;

namespace Orvane.ContentMaker.Cutting;

/// <summary>A drawing on the map: which faces form the areas that are seen, and what colour they have.</summary>
internal sealed class AreaMap
{
    // A number must fit into an area, and a finger must find it.
    private const double SmallestArea = 350, SmallestWidth = 14;

    // Edges that were meant to be the same leave crumbs between them that nobody sees.
    private const double SmallestSliver = 1;

    private const int Frame = -1, Bridge = -2, Honeycomb = -3;
    private const double Unit = GridPoint.StepsPerUnit;

    private readonly FlatDrawing drawing;
    private readonly SKColor[] colors;

    public PlanarMap Map { get; }

    /// <summary>The endless face around the picture; its own area.</summary>
    public int Outside { get; }

    public Regions Areas { get; }

    /// <summary>What was too small for an area of its own, and went to a neighbour.</summary>
    public IReadOnlyList<Sliver> Slivers { get; private set; } = [];

    /// <param name="honeycomb">Edge of the hexagons that cut the faces further, in grid steps.</param>
    public AreaMap(FlatDrawing drawing, double honeycomb)
    {
        this.drawing = drawing;
        Map = new PlanarMap(Strokes(honeycomb).ToList());
        Outside = Enumerable.Range(0, Map.FaceCount).MinBy(face => Map.DoubleAreas[face]);
        colors = PaintFaces();
        Areas = new Regions(Map, JoinAreas());
    }

    public SKColor ColorOf(int area) => colors[area];

    /// <summary>Joins the faces between which no honeycomb runs, inside every area, and then those that are too small.</summary>
    public Regions Cells(double smallest)
    {
        var groups = new Groups(Map.FaceCount);
        for (var side = 0; side < Map.SideCount; side++)
        {
            int left = Map.FaceLeftOf(2 * side), right = Map.FaceLeftOf(2 * side + 1);
            if (Areas.Of(left) == Areas.Of(right) && !IsHoneycomb(side)) groups.Join(left, right);
        }
        while (GiveAway(groups, (cells, cell) => cells.Size(cell) < smallest, (first, second) => Areas.Of(first) == Areas.Of(second))) { }
        return new Regions(Map, groups.ToLabels());
    }

    private IEnumerable<Stroke> Strokes(double honeycomb)
    {
        int width = drawing.Width * GridPoint.StepsPerUnit, height = drawing.Height * GridPoint.StepsPerUnit;
        foreach (var stroke in Ring([new(0, 0), new(width, 0), new(width, height), new(0, height)], Frame)) yield return stroke;
        foreach (var stroke in HexagonGrid.Edges(honeycomb, width, height, Honeycomb)) yield return stroke;

        for (var patch = 0; patch < drawing.Patches.Count; patch++)
        {
            foreach (var ring in drawing.Patches[patch].Rings)
            {
                foreach (var stroke in Ring(ring, patch)) yield return stroke;

                // A ring inside a single hexagon would hang in the air: the bridge reaches the hexagon's edge for certain.
                var left = ring.MinBy(point => point.X);
                if (left.X > 0 && ring.Max(point => point.X) - left.X < 2 * honeycomb) yield return new Stroke(left, new GridPoint(Math.Max(0, left.X - (int)(2 * honeycomb)), left.Y), Bridge);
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
        var painted = new SKColor[Map.FaceCount];
        var windings = new int[drawing.Patches.Count];
        var seen = new bool[Map.FaceCount];
        var steps = new Stack<int>();
        seen[Outside] = true;
        PushOutline(Enumerable.Range(0, Map.SideCount * 2).First(direction => Map.FaceLeftOf(direction) == Outside));

        while (steps.TryPop(out var step))
        {
            if (step < 0)
            {
                Cross(~step ^ 1);
                continue;
            }
            var face = Map.FaceLeftOf(step ^ 1);
            if (seen[face]) continue;

            seen[face] = true;
            Cross(step);
            painted[face] = TopColor();
            steps.Push(~step);
            PushOutline(step ^ 1);
        }
        return painted;

        void PushOutline(int first)
        {
            var direction = first;
            do steps.Push(direction);
            while ((direction = Map.Next(direction)) != first);
        }

        void Cross(int direction)
        {
            // A patch lies left of its own strokes once more often than right of them.
            foreach (var (owner, turns) in Map.OwnersOf(direction / 2))
                if (owner >= 0) windings[owner] -= (direction & 1) == 0 ? turns : -turns;
        }

        SKColor TopColor()
        {
            for (var patch = windings.Length - 1; patch >= 0; patch--)
                if (windings[patch] != 0) return drawing.Patches[patch].Color;
            return SKColors.White;
        }
    }

    /// <summary>Puts together what has one colour, then gives away what is loose or too small. The colour of a joined area stands at its label.</summary>
    private int[] JoinAreas()
    {
        var groups = new Groups(Map.FaceCount);
        JoinSameColors();
        while (GiveAway(groups, (_, area) => ColorOf(area) == Patch.Loose, (_, neighbour) => ColorOf(neighbour) != Patch.Loose)) { }
        JoinSameColors();
        Slivers = FindSlivers(new Regions(Map, groups.ToLabels()));
        while (GiveAway(groups, IsTooSmall, (_, _) => true)) JoinSameColors();
        return groups.ToLabels();

        List<Sliver> FindSlivers(Regions areas) => [.. areas.Labels.Where(area => area != Outside && areas.Size(area) > SmallestSliver && IsTooSmall(areas, area))
            .Select(area => new Sliver(InnerCircle.Find(areas.Outlines(area), Unit).Centre, areas.Size(area)))];

        void JoinSameColors()
        {
            for (var side = 0; side < Map.SideCount; side++)
            {
                int left = groups.Of(Map.FaceLeftOf(2 * side)), right = groups.Of(Map.FaceLeftOf(2 * side + 1));
                if (left != right && left != Outside && right != Outside && colors[left] == colors[right]) groups.Join(left, right);
            }
        }

        // A shape is at least as wide as a strip of the same size and length; only what fails this needs a closer look.
        static bool IsTooSmall(Regions areas, int area) =>
            areas.Size(area) < SmallestArea ||
            2 * areas.Size(area) / areas.BorderLength(area) < SmallestWidth &&
            InnerCircle.Find(areas.Outlines(area), 10, SmallestWidth / 2 * Unit).Radius < SmallestWidth / 2 * Unit;
    }

    private bool IsHoneycomb(int side)
    {
        foreach (var (owner, _) in Map.OwnersOf(side))
            if (owner == Honeycomb) return true;
        return false;
    }

    /// <summary>One round of joining groups to the neighbour with the longest common edge. False when nothing was left to do.</summary>
    private bool GiveAway(Groups groups, Func<Regions, int, bool> isToGo, Func<int, int, bool> mayJoin)
    {
        var regions = new Regions(Map, groups.ToLabels());
        var joined = new HashSet<int>();
        foreach (var region in regions.Labels.Where(label => label != Outside && isToGo(regions, label)).OrderBy(regions.Size).ThenBy(label => label).ToList())
        {
            var neighbours = regions.Border(region).Where(direction => regions.Beyond(direction) != Outside && mayJoin(region, regions.Beyond(direction)))
                .GroupBy(regions.Beyond).ToList();
            if (neighbours.Count == 0) continue;

            var neighbour = neighbours.MaxBy(border => border.Sum(direction => Map.Length(direction / 2)))!.Key;
            // What has just changed waits for the next round.
            if (joined.Contains(region) || joined.Contains(neighbour)) continue;
            joined.Add(region);
            joined.Add(neighbour);
            groups.Join(neighbour, region);
        }
        return joined.Count > 0;
    }
}
