namespace Orvane.Gameplays.GridPainting;

/// <summary>In pixels of the screen.</summary>
public static class FingerSize
{
    public static float FingerRadius => 0.2f * Screen.Dpi;
    public static float FatFingerRadius => 0.28f * Screen.Dpi;
}

/// <summary>Finds the cell that a finger means.</summary>
public sealed class ClosestPixelPicker : OrvaneObject
{
    private static readonly int BoardMask = Layers.MaskOf("DiamondBoard");

    [Inject] private readonly ICameraRigCoordinatesTranslator _cameraRigCoordinatesTranslator = null!;
    [Inject] private readonly ICameraRigRayCast _cameraRigRayCast = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;

    public Cell? CellAt(ScreenPosition position) => _boardPositionProvider.GetPixelPosition(_cameraRigCoordinatesTranslator.ScreenToBoard(position));

    /// <summary>Over the canvas, and not over a cell that stays empty.</summary>
    public bool IsOnPicture(ScreenPosition position) =>
        _cameraRigRayCast.Raycast<ISymbolsCanvasComponent>(position, out _, BoardMask)
        && (CellAt(position) is not { } cell || _patternGrid.IsOpaque(cell));

    /// <summary>How many cells that many pixels are at this point of the screen.</summary>
    public float ToCells(ScreenPosition position, float pixels) => BoardPosition.Distance(
        _cameraRigCoordinatesTranslator.ScreenToBoard(position), _cameraRigCoordinatesTranslator.ScreenToBoard(position + new ScreenVector(pixels, 0)));

    /// <summary>The nearest open cell that fits, within the radius in pixels. The search ends at the first ring without a cell.</summary>
    public Cell? ClosestPixel(ScreenPosition position, Func<Cell, bool> fits, float radius)
    {
        if (CellAt(position) is not { } center) return null;
        if (_patternGrid.IsOpen(center) && fits(center)) return center;

        var (point, reach) = (_cameraRigCoordinatesTranslator.ScreenToBoard(position), ToCells(position, radius));
        var (nearest, least, isRingInRange) = ((Cell?)null, reach, true);
        for (var ring = 1; isRingInRange; ring++)
        {
            isRingInRange = false;
            for (var x = -ring; x <= ring; x++)
            for (var y = -ring; y <= ring; y += Math.Abs(x) == ring ? 1 : 2 * ring)
            {
                var cell = center + new Cell(x, y);
                var distance = BoardPosition.Distance(_boardPositionProvider.GetPixelPosition(cell), point);
                if (distance >= reach || !_patternGrid.IsOpaque(cell)) continue;
                isRingInRange = true;
                if (distance < least && !_patternGrid.IsPlaced(cell) && fits(cell)) (nearest, least) = (cell, distance);
            }
        }
        return nearest;
    }
}
