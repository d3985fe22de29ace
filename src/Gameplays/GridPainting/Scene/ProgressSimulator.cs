using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

public interface IColorProgressSimulator
{
    void SimulateSelectedColor();
}

/// <summary>For developers: places many cells at once.</summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ProgressSimulator : OrvaneObject, IProgressSimulator, IColorProgressSimulator
{
    [Inject] private readonly IFinishPiece _gameplayManipulation = null!;
    [Inject] private readonly IGameState _gameState = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IColorSelection _colorSelection = null!;

    public void Simulate(float targetPercentage)
    {
        var remaining = (int)(targetPercentage / 100 * _gameState.TotalDiamondsCount) - _gameState.FinishedCellsCount;
        Place(_patternGrid.GetOpaqueCells().Where(_patternGrid.IsOpen).Take(remaining));
    }

    public void SimulateSelectedColor() => Place(_patternGrid.GetUnfinishedDiamondPositionsForColor(_colorSelection.SelectedColor));

    private void Place(IEnumerable<Cell> cells)
    {
        _gameState.BeginBulkPlacement();
        try
        {
            foreach (var cell in cells) _gameplayManipulation.FinishPiece(cell);
        }
        finally
        {
            _gameState.EndBulkPlacement();
        }
    }
}
