/*
 * Samples a drawing at 8 × 8 points for each cell, merges its colours into a short list, and lets
 * each cell vote for one of them. The passes after the vote repair what it loses or leaves ragged:
 * eyes are put back, lonely cells and rare colours join others. Until the end, cells holds indices
 * into colors; only then does Threads.Choose turn them into thread colours, and pale ground may
 * become bare. Make runs the passes in an order that matters, since they all rewrite the same
 * cells array and JoinLonelyCells relies on the marks that KeepEyes sets.
 */
using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Grid;

/// <summary>Turns a drawing into a pattern. It never blends or dithers: each cell takes one of the picture's own colours.</summary>
public sealed class PatternMaker
{
    private const int Fine = 8;
    private const int SamplesPerCell = Fine * Fine;
    /// <summary>
    /// A distance in Lab from which two colours count as a strong contrast, both for the rim of an
    /// eye and for a single cell that may stay alone.
    /// </summary>
    private const float Striking = 25;
    private static readonly int[] LongSides = [49, 65, 81, 97, 113, 129];

    private readonly FlatDrawing drawing;
    private readonly int width;
    private readonly int height;
    private readonly Samples samples;
    /// <summary>
    /// The merged colours. Their indices are the colour numbers in sampleColors, shares and cells.
    /// </summary>
    private readonly Lab[] colors;
    private readonly int[] sampleColors;
    /// <summary>
    /// By cell and colour, the part of the cell's 64 points that has the colour. The parts of one
    /// cell add up to 1.
    /// </summary>
    private readonly float[,] shares;
    private readonly int[] cells;
    private readonly bool[] isEye;

    private PatternMaker(FlatDrawing drawing, int longSide)
    {
        this.drawing = drawing;
        (width, height) = SizeOf(drawing, longSide);
        // MergeColors reads both drawing and samples, so these must be set before it. Its limit
        // grows with the grid: 18 colours for a long side of 49, 22 for 65, and 30 from 96 on.
        samples = Samples.Of(drawing, width * Fine, height * Fine);
        (colors, sampleColors) = MergeColors(Math.Min(30, 6 + longSide / 4));
        (shares, cells, isEye) = (new float[width * height, colors.Length], new int[width * height], new bool[width * height]);
        for (var i = 0; i < sampleColors.Length; i++) shares[CellOf(i), sampleColors[i]] += 1f / SamplesPerCell;
    }

    /// <param name="leavesBare">A pale ground stays bare cloth.</param>
    /// <param name="longSide">In cells; none for as many as the picture's detail needs.</param>
    public static Pattern Make(FlatDrawing drawing, bool leavesBare, int? longSide = null)
    {
        var maker = new PatternMaker(drawing, longSide ?? ChooseLongSide(drawing));
        for (var cell = 0; cell < maker.cells.Length; cell++) maker.cells[cell] = maker.Vote(cell);
        maker.KeepEyes();
        // A cell that changes can give a neighbour company or take it away, so one round does not
        // settle the grid.
        for (var round = 0; round < 4; round++) maker.JoinLonelyCells();
        maker.JoinRareColors();

        // Counted after the joins, so that a colour which lost its cells takes no thread from the
        // others.
        var threads = Threads.Choose(maker.colors, maker.CountCells());
        var pattern = new Pattern(maker.width, maker.height, [.. maker.cells.Select(color => threads[color])]);
        if (leavesBare) maker.LeaveGroundBare(pattern);
        return pattern;
    }

    /// <summary>Both sides are odd, so that an axis of symmetry runs through cells.</summary>
    private static (int Width, int Height) SizeOf(FlatDrawing drawing, int longSide)
    {
        // The small addition keeps a product such as 47.9999999 from being cut to 47 where 48, and
        // so 49, is meant. A drawing of 300 × 400 at 65 gives 48.75, cut to 48 and made 49, by 65.
        var scale = longSide / (double)Math.Max(drawing.Width, drawing.Height);
        return ((int)(drawing.Width * scale + 1e-6) | 1, (int)(drawing.Height * scale + 1e-6) | 1);
    }

    /// <summary>
    /// Measures detail as the number of neighbouring points, on a raster about 520 long, whose
    /// colours differ clearly. The root makes the side follow the density of outlines: 8320 edges
    /// give 17 × √16 = 68, and the nearest permitted side is 65.
    /// </summary>
    private static int ChooseLongSide(FlatDrawing drawing)
    {
        const int length = 520;
        var (width, height) = SizeOf(drawing, length);
        var seen = Samples.Of(drawing, width, height).Patches;
        var labs = drawing.Patches.Select(patch => Lab.Of(patch.Color)).ToArray();
        var edges = 0;
        // The last row is left out because it has no row below, and the last column has no right
        // neighbour; i + 1 would there be the start of the next row.
        for (var i = 0; i < seen.Length - width; i++) edges += (i % width < width - 1 ? Edge(i, i + 1) : 0) + Edge(i, i + width);
        return LongSides.MinBy(side => Math.Abs(side - 17 * Math.Sqrt(edges / (double)length)));

        int Edge(int one, int other) => seen[one] != seen[other] && labs[seen[one]].DistanceTo(labs[seen[other]]) > 10 ? 1 : 0;
    }

    /// <summary>
    /// Starts with one group for each visible colour and merges the cheapest pair while there are
    /// too many groups, two are nearly alike, or one covers less than a quarter of a cell. The
    /// larger group keeps its colour unmixed. The fourth root spares large areas: at a distance of
    /// 10, a group of 1 cell costs 10 and one of 16 cells costs 20.
    /// </summary>
    private (Lab[] Colors, int[] OfSamples) MergeColors(int most)
    {
        var seen = new int[drawing.Patches.Count];
        foreach (var patch in samples.Patches) seen[patch]++;
        var groups = Enumerable.Range(0, seen.Length).Where(patch => seen[patch] > 0).GroupBy(patch => drawing.Patches[patch].Color)
            .Select(group => (Lab: Lab.Of(group.Key), Cells: group.Sum(patch => seen[patch]) / (float)SamplesPerCell, Patches: group.ToList()))
            .ToList();
        while (groups.Count > 1)
        {
            var pairs = from small in Enumerable.Range(0, groups.Count)
                from large in Enumerable.Range(0, groups.Count)
                where small != large && groups[small].Cells <= groups[large].Cells
                let distance = groups[small].Lab.DistanceTo(groups[large].Lab)
                where groups.Count > most || distance < 2.5f || groups[small].Cells < 0.25f
                select (Small: small, Large: large, Cost: distance * MathF.Pow(groups[small].Cells, 0.25f));
            if (!pairs.Any()) break;

            var (lost, kept, _) = pairs.MinBy(pair => pair.Cost);
            // The kept group must be written before the removal, which shifts the indices behind
            // the lost one.
            groups[kept] = (groups[kept].Lab, groups[kept].Cells + groups[lost].Cells, [.. groups[kept].Patches, .. groups[lost].Patches]);
            groups.RemoveAt(lost);
        }

        var colorOf = new int[seen.Length];
        foreach (var (color, group) in groups.Index()) group.Patches.ForEach(patch => colorOf[patch] = color);
        return ([.. groups.Select(group => group.Lab)], Array.ConvertAll(samples.Patches, patch => colorOf[patch]));
    }

    /// <summary>A colour that is rare around the cell, and unlike the rest, counts for more: so stems survive.</summary>
    private int Vote(int cell)
    {
        var largest = 0;
        for (var color = 1; color < colors.Length; color++)
            if (shares[cell, color] > shares[cell, largest])
                largest = color;
        // A clear majority needs no look at the neighbours.
        if (shares[cell, largest] > 0.75f) return largest;

        // Neighbours leaves out the cell itself, but its own shares belong in the local average.
        var around = Neighbours(cell).Append(cell).ToArray();
        var all = Enumerable.Range(0, colors.Length).ToArray();
        var near = Array.ConvertAll(all, color => around.Average(other => shares[other, color]));
        return all.Where(color => shares[cell, color] >= 0.25f).DefaultIfEmpty(largest).MaxBy(color =>
        {
            // The mean distance from this colour to the others nearby, weighted by their shares;
            // the floor avoids a division by zero where the colour is alone.
            var difference = all.Sum(other => near[other] * Distance(color, other)) / Math.Max(1 - near[color], 1e-4f);
            // Take a stem with 0.35 of the cell and 0.2 of the surroundings, against a leaf with
            // 0.65 and 0.8, 30 apart. The stem scores 0.35 / 0.2^0.6 = 0.92 and the leaf 0.65 /
            // 0.8^0.6 = 0.74, so the stem wins. Between similar colours the exponent nears 0 and
            // the plain share decides.
            return shares[cell, color] / MathF.Pow(Math.Max(near[color], 0.05f), 0.6f * Math.Min(difference / 30, 1));
        });
    }

    /// <summary>A small patch that stands out, as an eye does, gets the cell that it covers most.</summary>
    private void KeepEyes()
    {
        var isSeen = new bool[sampleColors.Length];
        List<(int Size, int Cell, int Color)> eyes = [];
        List<int> patch = [];
        for (var start = 0; start < isSeen.Length; start++)
        {
            if (isSeen[start]) continue;
            var (color, rim, strikingRim) = (sampleColors[start], 0, 0);
            patch.Clear();
            Visit(start);
            // The list is also the queue: Visit appends to it while the loop runs, until the whole
            // connected patch of one colour is found.
            for (var next = 0; next < patch.Count; next++)
            {
                var at = patch[next];
                if (at % samples.Width > 0) Visit(at - 1);
                if (at % samples.Width < samples.Width - 1) Visit(at + 1);
                if (at >= samples.Width) Visit(at - samples.Width);
                if (at + samples.Width < isSeen.Length) Visit(at + samples.Width);
            }

            // Keeps patches of 19 to 448 points, about 0.3 to 7 cells, with at least 70% of their
            // rim against a striking colour.
            if (patch.Count is < SamplesPerCell * 3 / 10 or > SamplesPerCell * 7 || strikingRim < 0.7f * rim) continue;
            // More than 20 points across is a line or a long shape, not a dot.
            if (Math.Max(Across(at => at % samples.Width), Across(at => at / samples.Width)) > 2.5f * Fine) continue;
            eyes.Add((patch.Count, patch.CountBy(CellOf).MaxBy(cell => cell.Value).Key, color));

            void Visit(int at)
            {
                if (sampleColors[at] != color)
                {
                    rim++;
                    if (Distance(color, sampleColors[at]) >= Striking) strikingRim++;
                }
                else if (!isSeen[at])
                {
                    isSeen[at] = true;
                    patch.Add(at);
                }
            }
        }
        // Smaller eyes are written last, so they win a cell that a larger one also claims.
        foreach (var eye in eyes.OrderByDescending(eye => eye.Size)) (cells[eye.Cell], isEye[eye.Cell]) = (eye.Color, true);

        int Across(Func<int, int> place) => patch.Max(place) - patch.Min(place) + 1;
    }

    private void JoinLonelyCells()
    {
        for (var cell = 0; cell < cells.Length; cell++)
        {
            var (at, own) = (cell, cells[cell]);
            if (isEye[at] || (at % width > 0 && cells[at - 1] == own)) continue;
            var around = Neighbours(at).Select(other => cells[other]).ToArray();
            // A cell stays if a neighbour, even a diagonal one, has its colour, or if it contrasts
            // with all of them and so reads as a deliberate dot.
            if (around.Contains(own) || around.All(color => Distance(own, color) >= Striking)) continue;
            // Weighs the share in this cell against likeness: a colour with 0.3 of the cell at
            // distance 20 scores -0.1 and loses to an absent one at distance 2, with -0.04.
            cells[at] = around.MaxBy(color => shares[at, color] - Distance(own, color) / 50);
        }
    }

    /// <summary>
    /// A colour with 1 to 7 cells goes over to the nearest used one within 15; without such a
    /// colour it replaces itself, which changes nothing. Counts are taken anew each time because an
    /// earlier join may have enlarged the next colour. Eyes are not exempt here.
    /// </summary>
    private void JoinRareColors()
    {
        for (var rare = 0; rare < colors.Length; rare++)
        {
            var counts = CountCells();
            if (counts[rare] is 0 or >= 8) continue;
            var alike = Enumerable.Range(0, colors.Length).Where(color => color != rare && counts[color] > 0 && Distance(rare, color) <= 15);
            cells.AsSpan().Replace(rare, alike.DefaultIfEmpty(rare).MinBy(color => Distance(rare, color)));
        }
    }

    /// <summary>The pale shapes with which a drawing begins are its ground: so a sky is bare, and a white breast is sewn.</summary>
    private void LeaveGroundBare(Pattern pattern)
    {
        var groundPatches = drawing.Patches.TakeWhile(patch => Lab.Of(patch.Color) is { Lightness: >= 86, Chroma: <= 7.5f }).Count();
        var ground = new int[cells.Length];
        for (var i = 0; i < samples.Patches.Length; i++)
            if (samples.Patches[i] < groundPatches)
                ground[CellOf(i)]++;
        // A cell needs a pale colour of its own and at least 26 of its 64 points on ground, so a
        // dark outline across the ground stays sewn.
        var bare = Enumerable.Range(0, cells.Length).Where(cell => colors[cells[cell]].Lightness > 84 && ground[cell] > 0.4f * SamplesPerCell).ToList();
        // Ground under 30% of the cells is sewn like the rest. A wholly bare pattern is refused
        // too, as Pack needs a thread colour to derive its background.
        if (bare.Count >= 0.3f * cells.Length && bare.Count < cells.Length) bare.ForEach(cell => pattern.Cells[cell] = Pattern.Bare);
    }

    private int[] CountCells() => [.. Enumerable.Range(0, colors.Length).Select(color => cells.AsSpan().Count(color))];

    private float Distance(int color, int other) => colors[color].DistanceTo(colors[other]);

    /// <summary>
    /// With 65 cells in a row there are 520 points in a row: point 4697 is row 9, column 17, so it
    /// lies in cell row 1, column 2, which is 67.
    /// </summary>
    private int CellOf(int sample) => sample / samples.Width / Fine * width + sample % samples.Width / Fine;

    private IEnumerable<int> Neighbours(int cell)
    {
        var (row, column) = Math.DivRem(cell, width);
        for (var y = Math.Max(row - 1, 0); y <= Math.Min(row + 1, height - 1); y++)
        for (var x = Math.Max(column - 1, 0); x <= Math.Min(column + 1, width - 1); x++)
            if (x != column || y != row)
                yield return y * width + x;
    }
}
