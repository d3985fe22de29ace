namespace Orvane.Gameplays.BlockJigsaw;

public interface IPuzzlePiece
{
    int Id { get; }
    bool IsPlaced { get; }
    IEnumerable<IPuzzlePiece> Neighbours { get; }
}

public interface IGameState
{
    OrvaneEventSource OnFinished { get; set; }
}

public interface IPuzzlePieces
{
    /// <summary>All that are not placed yet, offered or not, in the order of the package.</summary>
    IReadOnlyList<IPuzzlePiece> AvailablePieces { get; }

    /// <summary>In the order in which they were placed.</summary>
    IReadOnlyList<IPuzzlePiece> PlacedPieces { get; }

    /// <summary>The batch that the player may drag now.</summary>
    IReadOnlyList<IPuzzlePiece> OfferedPieces { get; }

    OrvaneEventSource<IReadOnlyList<IPuzzlePiece>> OnAvailablePiecesReplenished { get; set; }
    OrvaneEventSource<IPuzzlePiece> OnPiecePlaced { get; set; }

    /// <summary>Offers pieces without telling anybody.</summary>
    void AddAvailablePieces(IEnumerable<IPuzzlePiece> pieces);
}

/// <summary>Placing has two halves, and the piece's animation starts between them.</summary>
public interface IPlacePieceTransaction
{
    /// <summary>Draws the next batch if this was the last piece on offer.</summary>
    void PlacePieceStart(IPuzzlePiece piece);

    void PlacePieceEnd(IPuzzlePiece piece);
    void PlacePieceWithoutReplenish(IPuzzlePiece piece);
}

public interface IReplenishAvailablePiecesTransaction
{
    IReadOnlyList<IPuzzlePiece> ReplenishPieces();
}

/// <summary>Which pieces lie, and which are on offer: three at a time, and new ones only when those are placed.</summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class GameStateManager : OrvaneObject, IGameState, IPuzzlePieces, IPlacePieceTransaction, IReplenishAvailablePiecesTransaction
{
    public const int BatchSize = 3;

    [Inject] private readonly IInitialGameDataProvider _initialGameDataProvider = null!;
    [Inject] private readonly IPieceNeighboursProvider _pieceNeighboursProvider = null!;
    private readonly List<IPuzzlePiece> available, placed = [], _piecesAvailableToPlace = [];

    public GameStateManager()
    {
        var pieces = _initialGameDataProvider.GetAvailablePieceIds().ToDictionary(id => id, id => new PuzzlePiece(id));
        foreach (var piece in pieces.Values) piece.SetNeighbours(_pieceNeighboursProvider.GetNeighbours(piece.Id).Select(id => pieces[id]));
        available = [.. pieces.Values];
        foreach (var id in _initialGameDataProvider.GetPlacedPieceIds()) PlacePieceWithoutReplenish(pieces[id]);
    }

    public OrvaneEventSource OnFinished { get; set; } = new();
    public OrvaneEventSource<IReadOnlyList<IPuzzlePiece>> OnAvailablePiecesReplenished { get; set; } = new();
    public OrvaneEventSource<IPuzzlePiece> OnPiecePlaced { get; set; } = new();
    public IReadOnlyList<IPuzzlePiece> AvailablePieces => available;
    public IReadOnlyList<IPuzzlePiece> PlacedPieces => placed;
    public IReadOnlyList<IPuzzlePiece> OfferedPieces => _piecesAvailableToPlace;

    public void AddAvailablePieces(IEnumerable<IPuzzlePiece> pieces) => _piecesAvailableToPlace.AddRange(pieces);

    public void PlacePieceWithoutReplenish(IPuzzlePiece piece)
    {
        ((PuzzlePiece)piece).IsPlaced = true;
        _piecesAvailableToPlace.Remove(piece);
        available.Remove(piece);
        placed.Add(piece);
    }

    public void PlacePieceStart(IPuzzlePiece piece)
    {
        PlacePieceWithoutReplenish(piece);
        if (_piecesAvailableToPlace.Count == 0) ReplenishPieces();
    }

    public void PlacePieceEnd(IPuzzlePiece piece)
    {
        OnPiecePlaced.Invoke(piece);
        if (available.Count == 0) OnFinished.Invoke();
    }

    public IReadOnlyList<IPuzzlePiece> ReplenishPieces()
    {
        CAssert.That(_piecesAvailableToPlace.Count == 0);
        using var batches = CreateUseCase<INextBatchOfPiecesProvider>();
        var batch = batches.GetNextBatchOfPieces(BatchSize);
        AddAvailablePieces(batch);
        OnAvailablePiecesReplenished.Invoke(batch);
        return batch;
    }

    private sealed class PuzzlePiece(int id) : IPuzzlePiece
    {
        public int Id => id;
        public bool IsPlaced { get; set; }
        public IEnumerable<IPuzzlePiece> Neighbours { get; private set; } = [];

        public void SetNeighbours(IEnumerable<IPuzzlePiece> neighbours) => Neighbours = [.. neighbours];
    }
}
