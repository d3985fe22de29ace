/*
 * Tiles a board with blocks in random order and returns their outlines as a PuzzleCut. Cut repeats
 * TryFill, a backtracking search that writes block numbers into owners and the matching entries
 * into blocks, until the board is full. Only then are the outlines traced from owners, rounded and
 * slightly bent. A block's place in blocks is its value in owners and its number in the result, so
 * the two must change together.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.ContentMaker.Jigsaw;

/// <summary>Cuts blocks of three to five cells. No numbers help the player, so no two of one form lie close together.</summary>
public sealed class BlockCutter(int columns, int rows, Chance chance)
{
    private const int Free = -1, Outside = -2;
    private const int StepsForATry = 600;

    private static readonly (int X, int Y)[] Sides = [(0, 1), (1, 0), (0, -1), (-1, 0)];

    private static readonly Form[] Forms =
    [
        .. new (string Rows, float Weight)[]
        {
            (".X./XXX/.X.", 12), ("XXX/X.X", 6), ("XXX/.X.", 4), ("XX/XX", 3), ("XX./.XX", 3), ("XXX/XX.", 3), ("XXX/X../X..", 2),
            ("XX./.XX/..X", 2), ("XXX/.X./.X.", 2), ("XXX/X..", 1.5f), ("XX./.XX/.X.", 1), ("XX/X.", 0.4f), ("XXX", 0.2f),
        }.SelectMany(shape => FormsOf(shape.Rows, shape.Weight)),
    ];

    private readonly int[] owners = new int[columns * rows];
    private readonly List<(Form Form, int X, int Y)> blocks = [];
    private int stepsLeft;

    /// <param name="Cells">Row by row, from the first one.</param>
    private sealed record Form((int X, int Y)[] Cells, float Weight);

    public PuzzleCut Cut()
    {
        // A try that has used up its steps is dropped and begun again from an empty board; only a
        // full board ends the loop.
        do
        {
            Array.Fill(owners, Free);
            blocks.Clear();
            stepsLeft = StepsForATry;
        }
        while (!TryFill());

        var phases = new Vector2(chance.Range(0, MathF.Tau), chance.Range(0, MathF.Tau));
        var all = Enumerable.Range(0, blocks.Count);
        return new PuzzleCut(columns, rows, [.. all.Select(block => OutlineOf(block).Select(point => Bend(point, phases)).ToArray())],
            [.. all.Select(NeighboursOf)], Figures: [], Unit: 2.6f);
    }

    private static IEnumerable<Form> FormsOf(string drawing, float weight)
    {
        var cells = drawing.Split('/').SelectMany((row, y) => row.Index().Where(cell => cell.Item == 'X').Select(cell => (X: cell.Index, Y: y)));
        // Bit 1 of turn mirrors x, bit 2 mirrors y, and from 4 on x and y are swapped. Sorting by
        // row and moving the first cell to (0, 0) makes equal results comparable and gives TryFill
        // its anchor.
        var forms = Enumerable.Range(0, 8)
            .Select(turn => cells.Select(cell => turn < 4 ? cell : (X: cell.Y, Y: cell.X))
                .Select(cell => (X: (turn & 1) == 0 ? cell.X : -cell.X, Y: (turn & 2) == 0 ? cell.Y : -cell.Y)).OrderBy(cell => (cell.Y, cell.X))
                    .ToArray())
            .Select(form => form.Select(cell => (cell.X - form[0].X, cell.Y - form[0].Y)).ToArray())
            .DistinctBy(form => string.Concat(form)).ToList();
        // The forms share the weight of their shape: the plus has one form of 12, XXX/X.X has four
        // of 1.5.
        return forms.Select(form => new Form(form, weight / forms.Count));
    }

    private int OwnerAt(int x, int y) => x < 0 || y < 0 || x >= columns || y >= rows ? Outside : owners[y * columns + x];

    private IEnumerable<(int X, int Y)> CellsOf(int block) =>
        blocks[block].Form.Cells.Select(cell => (blocks[block].X + cell.X, blocks[block].Y + cell.Y));

    private bool TryFill()
    {
        // All cells before this one are taken, and a form's other cells come after its first, so
        // the first is the only anchor to try.
        var first = Array.IndexOf(owners, Free);
        if (first < 0) return true;

        var (y, x) = Math.DivRem(first, columns);
        var fitting = Forms.Where(form => form.Cells.All(cell => OwnerAt(x + cell.X, y + cell.Y) == Free)
            && !blocks.Any(twin => ReferenceEquals(twin.Form, form) && new Vector2(twin.X - x, twin.Y - y).Length() < 6));
        // A weighted shuffle: a form of weight 12 comes before one of weight 3 four times in five.
        // The bound of 1e-6 keeps the logarithm finite. Sorting reads all of fitting before the
        // loop changes blocks.
        foreach (var form in fitting.OrderBy(form => -MathF.Log(chance.Range(1e-6f, 1f)) / form.Weight))
        {
            var block = blocks.Count;
            blocks.Add((form, x, y));
            Mark(block, block);
            if (!ShutsIn(block) && stepsLeft-- > 0 && TryFill()) return true;

            // The cells are freed first, because Mark finds them through blocks.
            Mark(block, Free);
            blocks.RemoveAt(block);
            if (stepsLeft <= 0) break;
        }

        return false;
    }

    private void Mark(int block, int owner)
    {
        foreach (var (x, y) in CellsOf(block)) owners[y * columns + x] = owner;
    }

    /// <summary>Whether the block leaves a hole of one or two cells beside it.</summary>
    private bool ShutsIn(int block) => CellsOf(block).SelectMany(FreeBeside).Any(cell => FreeBeside(cell).ToList() switch
    {
        [] => true,
        [var other] => FreeBeside(other).Count() == 1,
        _ => false,
    });

    private IEnumerable<(int X, int Y)> FreeBeside((int X, int Y) cell) =>
        Sides.Select(side => (X: cell.X + side.X, Y: cell.Y + side.Y)).Where(beside => OwnerAt(beside.X, beside.Y) == Free);

    private int[] NeighboursOf(int block) =>
        [.. CellsOf(block).SelectMany(cell => Sides.Select(side => OwnerAt(cell.X + side.X, cell.Y + side.Y))).Where(other =>
            other >= 0 && other != block).Distinct()];

    private List<Vector2> OutlineOf(int block)
    {
        // Each open side of a cell is one step, with the block on its right.
        Dictionary<Vector2, Vector2> steps = [];
        foreach (var (x, y) in CellsOf(block))
            foreach (var side in Sides.Where(side => OwnerAt(x + side.X, y + side.Y) != block))
            {
                var outward = new Vector2(side.X, side.Y);
                // The key is the corner where the step starts: the upper side of cell (0, 0) gives
                // (0, 1) with the step (1, 0). A form of at most five cells cannot touch itself at
                // a corner, so no start occurs twice.
                steps[new Vector2(x + 0.5f, y + 0.5f) + (outward + outward.Left()) / 2] = -outward.Left();
            }

        List<Vector2> outline = [];
        var at = steps.Keys.First();
        for (var i = 0; i < steps.Count; i++)
        {
            var way = steps[at];
            outline.Add(at + way / 2);
            at += way;
            outline.AddRange(steps[at] == way ? [at] : RoundCorner(at, way, steps[at]));
        }

        return outline;
    }

    /// <summary>Two blocks share a wide arc; where more meet, each keeps a small one and a speck of wood shows.</summary>
    private IEnumerable<Vector2> RoundCorner(Vector2 corner, Vector2 arriving, Vector2 leaving)
    {
        var (x, y) = ((int)corner.X, (int)corner.Y);
        HashSet<int> meeting = [OwnerAt(x, y), OwnerAt(x - 1, y), OwnerAt(x, y - 1), OwnerAt(x - 1, y - 1)];
        var (radius, count) = meeting.Count == 2 && !meeting.Contains(Outside) ? (0.38f, 7) : (0.11f, 4);
        // For the other block the two directions swap and change sign, which gives the same
        // centre, so both outlines follow one arc.
        var centre = corner + (leaving - arriving) * radius;
        return Enumerable.Range(0, count).Select(i => MathF.PI / 2 * i / (count - 1))
            .Select(angle => centre + radius * (arriving * MathF.Sin(angle) - leaving * MathF.Cos(angle)));
    }

    private Vector2 Bend(Vector2 point, Vector2 phases)
    {
        // The shift depends on the point alone, so both sides of a common line move alike. It
        // fades towards the rim, which stays straight: x moves by at most 0.0175 at x = 0.5 and
        // not at all at x = 0.
        var fade = Vector2.Clamp(Vector2.Min(point, new Vector2(columns, rows) - point), Vector2.Zero, Vector2.One);
        return point + 0.035f * fade * new Vector2(MathF.Sin(1.15f * point.Y + 0.5f * point.X + phases.X),
            MathF.Sin(1.15f * point.X - 0.5f * point.Y + phases.Y));
    }
}
