namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>A see-through piece in its slot, until it is disposed.</summary>
public interface IGhostPuzzlePieceComponent : IDisposable;

public interface IPuzzlePiecesFactory
{
    /// <summary>It waits far off the board until somebody moves it.</summary>
    IPuzzlePieceComponent Create(IPuzzlePiece puzzlePiece);

    IGhostPuzzlePieceComponent CreateTutorialGhostPiece(IPuzzlePiece puzzlePiece);

    /// <summary>What was made for the piece, if anything was.</summary>
    IPuzzlePieceComponent? Get(IPuzzlePiece puzzlePiece);
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class PuzzlePiecesFactoryService : OrvaneObject, IPuzzlePiecesFactory
{
    private static readonly BoardVector OffBoard = new(100, 100, 0);

    [Inject] private readonly IPiece3DDataProvider _contentProvider = null!;
    [Inject] private readonly IPuzzleContentStatsProvider _statsProvider = null!;
    [Inject] private readonly IPieceDestinationPositionProvider _pieceDestinationPositionProvider = null!;
    [AutoDispose] private readonly List<IPuzzlePieceComponent> _puzzlePieces = [];
    private readonly Node _puzzleHolder = new("PuzzlePieces");

    public IPuzzlePieceComponent Create(IPuzzlePiece puzzlePiece)
    {
        var slot = _pieceDestinationPositionProvider.GetFinalPosition(puzzlePiece.Id);
        var view = PuzzleAssets.Instantiate<PuzzlePieceView>("PuzzlePiece3D", _puzzleHolder);
        view.Initialize(_contentProvider.GetMesh(puzzlePiece.Id), _contentProvider.Materials, _statsProvider.GetMaximumBoundingBox());
        var component = new PuzzlePieceComponent(puzzlePiece, view, slot);
        component.MoveTo(slot + OffBoard);
        _puzzlePieces.Add(component);
        return component;
    }

    public IGhostPuzzlePieceComponent CreateTutorialGhostPiece(IPuzzlePiece puzzlePiece)
    {
        var ghost = PuzzleAssets.Instantiate<MeshRenderer>("GhostPuzzlePiece3D", _puzzleHolder);
        (ghost.Mesh, ghost.SharedMaterials) = (_contentProvider.GetMesh(puzzlePiece.Id), _contentProvider.Materials.GetTransparentMaterialSet());
        ghost.Position = _pieceDestinationPositionProvider.GetFinalPosition(puzzlePiece.Id);
        return new GhostPuzzlePieceComponent(ghost.Node);
    }

    public IPuzzlePieceComponent? Get(IPuzzlePiece puzzlePiece) => _puzzlePieces.Find(component => component.Piece == puzzlePiece);

    private sealed class GhostPuzzlePieceComponent(Node node) : IGhostPuzzlePieceComponent
    {
        public void Dispose() => EngineObject.Destroy(node);
    }
}
