using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Relates cells and places on the board; a cell is one unit wide.</summary>
public interface IBoardPositionProvider
{
    /// <param name="bounds">Of the picture.</param>
    /// <param name="canvasPosition">The middle of cell (0, 0).</param>
    void Initialize(Bounds bounds, BoardPosition canvasPosition);

    /// <summary>None beside the picture.</summary>
    Cell? GetPixelPosition(BoardPosition position);

    /// <summary>The middle of the cell at height 0.</summary>
    BoardPosition GetPixelPosition(Cell cell);

    Bounds GetBounds();

    /// <summary>The middle of the cell, a little above the canvas.</summary>
    BoardPosition GetWorldPosition(Cell cell);
}

/// <inheritdoc cref="IBoardPositionProvider"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class BoardPositionProvider : OrvaneObject, IBoardPositionProvider
{
    public const float SeatHeight = 0.2f;

    [Inject] private readonly IPatternGrid _patternGrid = null!;
    private Bounds _bounds;
    private BoardPosition _canvasPosition;

    public void Initialize(Bounds bounds, BoardPosition canvasPosition) => (_bounds, _canvasPosition) = (bounds, canvasPosition);

    public Cell? GetPixelPosition(BoardPosition position)
    {
        var offset = position - _canvasPosition;
        var cell = new Cell((int)Math.Round(offset.x), (int)Math.Round(offset.y));
        return _patternGrid.IsValidPosition(cell) ? cell : null;
    }

    public BoardPosition GetPixelPosition(Cell cell) => new(_canvasPosition.x + cell.X, _canvasPosition.y + cell.Y, 0);

    public Bounds GetBounds() => _bounds;

    public BoardPosition GetWorldPosition(Cell cell) => _canvasPosition + new BoardVector(cell.X, cell.Y, SeatHeight);
}
