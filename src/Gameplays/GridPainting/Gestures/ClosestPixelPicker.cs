using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>In pixels of the screen.</summary>
public static class FingerSize
{
    private const float MouseInches = 0.1f;

    /// <summary>How far a finger or a stroke reaches for an open cell. A mouse sees what it touches: it takes no more than a small neighbour along.</summary>
    public static float FingerRadius => (Input.IsMouse ? MouseInches : 0.2f) * Screen.Dpi;

    /// <summary>How far from an open cell a stroke may begin. With more, a mouse could hardly move the board.</summary>
    public static float FatFingerRadius => (Input.IsMouse ? MouseInches : 0.28f) * Screen.Dpi;

    /// <summary>How far a finger may move that only taps. On a button it is as far.</summary>
    public static float Tremble => 0.08f * Screen.Dpi;
}

/// <summary>Finds the cell that a finger means.</summary>
public interface IClosestPixelPicker : IDisposable
{
    Cell? CellAt(ScreenPosition position);

    /// <summary>How many cells that many pixels are at this point of the screen.</summary>
    float ToCells(ScreenPosition position, float pixels);

    /// <summary>The nearest open cell that fits, within the radius in pixels. The search ends at the first ring without a cell.</summary>
    Cell? ClosestPixel(ScreenPosition position, Func<Cell, bool> fits, float radius);
}

/// <inheritdoc cref="IClosestPixelPicker"/>
public sealed class ClosestPixelPicker : OrvaneObject, IClosestPixelPicker
{
    private const string DIAMOND_BOARD_TAG = "DiamondBoard";
    private static readonly int BoardMask = Layers.MaskOf(DIAMOND_BOARD_TAG);

    [Inject] private readonly ICameraRigCoordinatesTranslator _cameraRigCoordinatesTranslator = null!;
    [Inject] private readonly ICameraRigRayCast _cameraRigRayCast = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;
    private readonly List<(float Distance, Cell Cell)> inRange = [];

    public Cell? CellAt(ScreenPosition position) => _boardPositionProvider.GetPixelPosition(_cameraRigCoordinatesTranslator.ScreenToBoard(position));

    /// <summary>Over the canvas, and not over a cell that stays empty.</summary>
    public bool IsOnPicture(ScreenPosition position) =>
        _cameraRigRayCast.Raycast<ISymbolsCanvasComponent>(position, out _, BoardMask)
        && (CellAt(position) is not { } cell || _patternGrid.IsOpaque(cell));

    public float ToCells(ScreenPosition position, float pixels) => BoardPosition.Distance(
        _cameraRigCoordinatesTranslator.ScreenToBoard(position), _cameraRigCoordinatesTranslator.ScreenToBoard(position + new ScreenVector(pixels, 0)));

    public Cell? ClosestPixel(ScreenPosition position, Func<Cell, bool> fits, float radius)
    {
        if (CellAt(position) is not { } center) return null;
        if (_patternGrid.IsOpen(center) && fits(center)) return center;

        foreach (var (_, cell) in GetPixelsInRange(center, _cameraRigCoordinatesTranslator.ScreenToBoard(position), ToCells(position, radius)))
            if (!_patternGrid.IsPlaced(cell) && fits(cell))
                return cell;
        return null;
    }

    /// <summary>The nearest first. The list is used again by the next call.</summary>
    private List<(float Distance, Cell Cell)> GetPixelsInRange(Cell center, BoardPosition point, float maxDistance)
    {
        inRange.Clear();
        for (int ring = 1, before = -1; inRange.Count > before; ring++)
        {
            before = inRange.Count;
            for (var x = -ring; x <= ring; x++)
            for (var y = -ring; y <= ring; y += Math.Abs(x) == ring ? 1 : 2 * ring)
                AddPixelIfInRange(center + new Cell(x, y));
        }
        inRange.Sort(static (one, other) => one.Distance.CompareTo(other.Distance));
        return inRange;

        void AddPixelIfInRange(Cell cell)
        {
            var distance = BoardPosition.Distance(_boardPositionProvider.GetPixelPosition(cell), point);
            if (distance < maxDistance && _patternGrid.IsOpaque(cell)) inRange.Add((distance, cell));
        }
    }
}
