/*
 * Lays out children in equal cells, row by row. Measure reports the size needed along an axis, and
 * Arrange gives each member its cell from its running number. With automatic columns the row count
 * follows the present width, so the width must be settled before heights are right.
 */
using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>Rows of cells of one size, filled from the upper left.</summary>
public sealed class GridGroup : LayoutGroup
{
    private Vector2 cellSize = new(100);
    private Vector2 spacing;
    private int columns;

    [Field] public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }
    [Field] public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>The number of columns; 0 for as many as fit.</summary>
    [Field] public int Columns { get => columns; set => Set(ref columns, value); }

    private protected override float Measure(int axis, bool minimum)
    {
        var count = CountMembers();
        // The wanted width cannot depend on the present one, so free columns ask for one cell at
        // least and all in one row at best.
        var inRow = axis == 0 && columns == 0 ? (minimum ? 1 : count) : ColumnsNow();
        var cells = axis == 0 ? Math.Min(inRow, count) : (count + inRow - 1) / inRow;
        // The last cell has no gap after it: three cells of 100 with a spacing of 10 take 320.
        // Without members the result would be negative, hence the lower limit of 0.
        return PaddingOf(axis) + Math.Max(0, cells * (cellSize[axis] + spacing[axis]) - spacing[axis]);
    }

    internal override void Arrange(int axis)
    {
        var inRow = ColumnsNow();
        var count = CountMembers();
        // Rows are rounded up, so 7 members in 3 columns take 3 rows.
        var cells = axis == 0 ? Math.Min(inRow, count) : (count + inRow - 1) / inRow;
        var start = StartOf(axis, Math.Max(0, cells * (cellSize[axis] + spacing[axis]) - spacing[axis]));
        var place = 0;
        foreach (var child in Members)
        {
            var cell = axis == 0 ? place % inRow : place / inRow;
            Place(child, axis, start + cell * (cellSize[axis] + spacing[axis]), cellSize[axis]);
            place++;
        }
    }

    /// <summary>
    /// One spacing is added because the last column needs none: a width of 320 gives 330.01 / 110,
    /// so 3 columns. The 0.01 keeps rounding errors from losing a column that just fits.
    /// </summary>
    private int ColumnsNow() => columns > 0 ? columns
        : Math.Max(1, (int)((Rectangle.Width - PaddingOf(0) + spacing.X + 0.01f) / Math.Max(1, cellSize.X + spacing.X)));

    private int CountMembers()
    {
        var count = 0;
        foreach (var _ in Members) count++;
        return count;
    }
}
