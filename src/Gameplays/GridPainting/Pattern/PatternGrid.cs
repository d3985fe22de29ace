/*
 * Sorts the cells of the open art into transparent and opaque ones, and groups the opaque ones by
 * colour. This happens once, in the constructor; afterwards the mask, the colour lists and the
 * count stay in step because nothing here changes them. Whether a cell is placed is not kept here
 * but asked of the progress persistence, to which Place also writes. The extension methods combine
 * both kinds of knowledge into lists of open or opaque cells.
 */
namespace Orvane.Gameplays.GridPainting;

/// <summary>The cells of the open art.</summary>
public interface IPatternGrid
{
    int Width { get; }
    int Height { get; }
    int OpaqueCellCount { get; }

    /// <summary>In how many steps the order of placing is remembered.</summary>
    int PaintOrderBuckets { get; }

    bool IsValidPosition(Cell position);

    bool IsPlaced(Cell position);

    Color GetColor(Cell position);

    bool IsOpaque(Cell position);
}

public interface IGridExtensionSupport
{
    /// <summary>
    /// Holds opaque cells only, each under its exact colour.
    /// </summary>
    Dictionary<Color, List<Cell>> ColorsPositions { get; }
}

/// <inheritdoc cref="IPatternGrid"/>
public sealed class PatternGrid : OrvaneObject, IPatternGrid, IGridExtensionSupport
{
    private const int PAINT_ORDER_BUCKETS = 180;

    [Inject] private readonly IProgressPersistence _progressPersistence = null!;
    [Inject] private readonly IContentData _contentData = null!;
    private readonly bool[] _isOpaqueMask;

    public PatternGrid()
    {
        (Width, Height) = (_contentData.Width, _contentData.Height);
        _isOpaqueMask = new bool[Width * Height];
        var transparent = _contentData.TransparentColor;
        for (var x = 0; x < Width; x++)
        for (var y = 0; y < Height; y++)
        {
            var color = GetColor(new Cell(x, y));
            // Without a transparent colour the comparison yields null, not true, and every cell
            // counts as opaque.
            if (transparent?.IsNear(color) == true) continue;
            _isOpaqueMask[x + Width * y] = true;
            if (!ColorsPositions.TryGetValue(color, out var cells)) ColorsPositions[color] = cells = [];
            cells.Add(new Cell(x, y));
            OpaqueCellCount++;
        }
    }

    public int Width { get; }
    public int Height { get; }
    public int OpaqueCellCount { get; }
    public int PaintOrderBuckets => PAINT_ORDER_BUCKETS;
    public Dictionary<Color, List<Cell>> ColorsPositions { get; } = [];

    /// <summary>
    /// The cast turns a negative coordinate into a huge number, so one comparison covers both ends.
    /// </summary>
    public bool IsValidPosition(Cell position) => (uint)position.X < Width && (uint)position.Y < Height;

    public bool IsPlaced(Cell position) => IsValidPosition(position) && _progressPersistence.IsPlaced(position);

    /// <summary>
    /// Unlike its neighbours, this has no range check, so the position should be valid beforehand.
    /// </summary>
    public Color GetColor(Cell position) => _contentData.GetColor(position);

    public bool IsOpaque(Cell position) => IsValidPosition(position) && _isOpaqueMask[position.X + Width * position.Y];

    /// <param name="orderOfCurrentPiece">1 for the first cell that is placed.</param>
    public void Place(Cell position, int orderOfCurrentPiece)
    {
        // Spreads the turns over 180 steps. With 360 cells, turns 1 and 2 give 1, turn 3 gives 2
        // and turn 360 gives 180. The value starts at 1 because 0 marks a cell that is not placed.
        var value = 1 + (orderOfCurrentPiece - 1) * PAINT_ORDER_BUCKETS / Math.Max(OpaqueCellCount, 1);
        _progressPersistence.SetProgressByte(position, (byte)Math.Clamp(value, 1, PAINT_ORDER_BUCKETS));
    }
}

public static class FindGridPaintingPositionForColorExtension
{
    public static Cell GetSize(this IPatternGrid grid) => new(grid.Width, grid.Height);

    /// <summary>Whether the cell still waits for its gem or stitch.</summary>
    public static bool IsOpen(this IPatternGrid grid, Cell cell) => grid.IsOpaque(cell) && !grid.IsPlaced(cell);

    /// <summary>The cells of the picture, column by column.</summary>
    public static IEnumerable<Cell> GetOpaqueCells(this IPatternGrid grid)
    {
        for (var x = 0; x < grid.Width; x++)
        for (var y = 0; y < grid.Height; y++)
            if (grid.IsOpaque(new Cell(x, y)))
                yield return new Cell(x, y);
    }

    /// <summary>
    /// Works only on a grid that also implements IGridExtensionSupport. The result is the grid's
    /// own list, or an empty one for an unknown colour.
    /// </summary>
    public static IReadOnlyList<Cell> GetDiamondPositionsForColor(this IPatternGrid grid, Color color) =>
        ((IGridExtensionSupport)grid).ColorsPositions.GetValueOrDefault(color) ?? [];

    /// <summary>
    /// A new list, which does not follow later placements.
    /// </summary>
    public static List<Cell> GetUnfinishedDiamondPositionsForColor(this IPatternGrid grid, Color color) =>
        [.. grid.GetDiamondPositionsForColor(color).Where(cell => !grid.IsPlaced(cell))];
}
