namespace Orvane.Gameplays.GridPainting;

public interface IHorizontalColoringUseCase : IDisposable
{
    /// <summary>Places the chosen colour in the 5 × 3 cells around; for developers, any colour in the 5 of the row.</summary>
    void TryColoringNeighborPixels(Cell cell, bool debugMode);
}

[AutoRegisterUseCase]
public sealed class HorizontalColoringUseCase : OrvaneUseCase, IHorizontalColoringUseCase
{
    [Inject] private readonly IColorSelection _colorSelection = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IFinishPiece _finishPiece = null!;

    public void TryColoringNeighborPixels(Cell cell, bool debugMode)
    {
        var offsets = debugMode
            ? new[] { 1, 2, 0, -1, -2 }.Select(x => new Cell(x, 0))
            : Enumerable.Range(0, 15).Select(place => new Cell(place / 3 - 2, place % 3 - 1));
        foreach (var other in offsets.Select(offset => cell + offset).Where(_patternGrid.IsOpen))
            if (debugMode || _patternGrid.GetColor(other) == _colorSelection.SelectedColor)
                _finishPiece.FinishPiece(other);
    }
}
