/*
 * Counts placed and remaining cells, in total and by colour, and announces each change.
 * FinishPiece is the entry: it checks the cell, records it in the grid, then raises the colour
 * event and the piece event. The counters are not changed there but in GameState's own handlers of
 * those two events, which also raise the state and finish events. The starting counts come from
 * the grid, so a picture that is partly done resumes where it stood.
 */
namespace Orvane.Gameplays.GridPainting;

/// <summary>How much of the picture is done. Its own counting comes before all other handlers of its events.</summary>
public interface IGameState
{
    OrvaneEventSource OnGameStateChanged { get; set; }

    /// <summary>Comes before the other handlers of <see cref="OnPieceFinished"/> have heard of the last cell.</summary>
    OrvaneEventSource OnGameFinished { get; set; }

    OrvaneEventSource<Cell> OnPieceFinished { get; set; }
    OrvaneEventSource<Color> OnColorProgressChanged { get; set; }
    OrvaneEventSource OnBulkPlacementStarted { get; set; }
    OrvaneEventSource OnBulkPlacementFinished { get; set; }
    int FinishedCellsCount { get; }
    int UnfinishedDiamondsCount { get; }
    int TotalDiamondsCount { get; }

    /// <summary>Many cells follow, which the boards may take as one change.</summary>
    void BeginBulkPlacement();

    void EndBulkPlacement();

    int ItemsLeftByColor(Color color);

    int TotalItemsByColor(Color color);

    IEnumerable<KeyValuePair<Color, int>> GetTotalItemsPerColor();
}

/// <summary>The only way in which a cell gets placed.</summary>
public interface IFinishPiece
{
    void FinishPiece(Cell position);
}

/// <inheritdoc cref="IGameState"/>
public sealed class GameState : OrvaneObject, IGameState, IFinishPiece
{
    private readonly Dictionary<Color, int> _unfinishedColorCount;
    private readonly Dictionary<Color, int> _allColorCount;
    private readonly PatternGrid _patternGrid;

    public GameState(PatternGrid patternGrid)
    {
        _patternGrid = patternGrid;
        // Subscribed in the constructor, before anyone else can reach the object, so that outside
        // handlers find the counters already updated.
        OnPieceFinished += CreateHandler<Cell>(UpdateCountValues);
        OnColorProgressChanged += CreateHandler<Color>(UpdateColorStorages);
        _allColorCount = patternGrid.ColorsPositions.ToDictionary(color => color.Key, color => color.Value.Count);
        // Progress has to be readable by now, since the open cells are counted just once. With 100
        // cells of which 60 are open, FinishedCellsCount starts at 40.
        _unfinishedColorCount = patternGrid.ColorsPositions.ToDictionary(color => color.Key, color => color.Value.Count(patternGrid.IsOpen));
        FinishedCellsCount = TotalDiamondsCount - _unfinishedColorCount.Values.Sum();
    }

    public OrvaneEventSource OnGameStateChanged { get; set; } = new();
    public OrvaneEventSource OnGameFinished { get; set; } = new();
    public OrvaneEventSource<Cell> OnPieceFinished { get; set; } = new();
    public OrvaneEventSource<Color> OnColorProgressChanged { get; set; } = new();
    public OrvaneEventSource OnBulkPlacementStarted { get; set; } = new();
    public OrvaneEventSource OnBulkPlacementFinished { get; set; } = new();
    public int FinishedCellsCount { get; private set; }
    public int UnfinishedDiamondsCount => TotalDiamondsCount - FinishedCellsCount;
    public int TotalDiamondsCount => _patternGrid.OpaqueCellCount;

    /// <summary>
    /// Only signals: cells finished between the two calls are still counted and announced one by
    /// one.
    /// </summary>
    public void BeginBulkPlacement() => OnBulkPlacementStarted.Invoke();

    public void EndBulkPlacement() => OnBulkPlacementFinished.Invoke();

    public int ItemsLeftByColor(Color color) => _unfinishedColorCount.GetValueOrDefault(color);

    public int TotalItemsByColor(Color color) => _allColorCount.GetValueOrDefault(color);

    /// <summary>
    /// Hands out the totals' own dictionary, which includes colours that are already finished.
    /// </summary>
    public IEnumerable<KeyValuePair<Color, int>> GetTotalItemsPerColor() => _allColorCount;

    public void FinishPiece(Cell position)
    {
        if (!_patternGrid.IsValidPosition(position)) OVL.Error($"Invalid position: {position}");
        else if (!_patternGrid.IsOpaque(position)) OVL.Error($"Attempting to finish a transparent cell: {position}");
        else if (_patternGrid.IsPlaced(position)) OVL.Error($"Attempting to finish a piece that is already finished: {position}");
        else
        {
            // Placed before the events, so that their handlers see the cell as done. The counter
            // has not moved yet, hence the 1 added for this cell's turn.
            _patternGrid.Place(position, FinishedCellsCount + 1);
            // During this event the colour's count is already lower while FinishedCellsCount is
            // still the old one; the next event brings them back in line.
            OnColorProgressChanged.Invoke(_patternGrid.GetColor(position));
            OnPieceFinished.Invoke(position);
        }
    }

    private void UpdateColorStorages(Color color)
    {
        // An unknown colour counts as 0 left, so the check guards against a missing key as well as
        // a count below zero.
        if (ItemsLeftByColor(color) > 0) _unfinishedColorCount[color]--;
        else OVL.Error($"Attempting to finish a piece with color that is not in unfinished count: {color}");
    }

    private void UpdateCountValues(Cell position)
    {
        FinishedCellsCount++;
        OnGameStateChanged.Invoke();
        // Reached only through a newly placed cell, so a picture that is loaded complete does not
        // raise the finish event here.
        if (UnfinishedDiamondsCount < 1) OnGameFinished.Invoke();
    }
}
