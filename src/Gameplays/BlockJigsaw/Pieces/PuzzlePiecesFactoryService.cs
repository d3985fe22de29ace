using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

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
    [Inject] private readonly IPieceDestinationPositionProvider _pieceDestinationPositionProvider = null!;
    [AutoDispose] private readonly List<IPuzzlePieceComponent> _puzzlePieces = [];
    private readonly Node _puzzleHolder = new("PuzzlePieces");

    public IPuzzlePieceComponent Create(IPuzzlePiece puzzlePiece)
    {
        var slot = _pieceDestinationPositionProvider.GetFinalPosition(puzzlePiece.Id);
        var view = PuzzleAssets.Instantiate<PuzzlePieceView>("PuzzlePiece3D", _puzzleHolder);
        view.Initialize(_contentProvider.GetMesh(puzzlePiece.Id), new PuzzlePieceMaterials(_contentProvider));
        var component = new PuzzlePieceComponent(puzzlePiece, view, slot);
        component.Controller.MoveTo(slot + OffBoard);
        _puzzlePieces.Add(component);
        return component;
    }

    public IGhostPuzzlePieceComponent CreateTutorialGhostPiece(IPuzzlePiece puzzlePiece)
    {
        var ghost = PuzzleAssets.Instantiate<GhostPuzzlePieceView>("GhostPuzzlePiece3D", _puzzleHolder);
        ghost.Initialize(_contentProvider.GetMesh(puzzlePiece.Id), new PuzzlePieceMaterials(_contentProvider));
        return new GhostPuzzlePieceComponent(ghost, _pieceDestinationPositionProvider.GetFinalPosition(puzzlePiece.Id));
    }

    public IPuzzlePieceComponent? Get(IPuzzlePiece puzzlePiece) => _puzzlePieces.Find(component => component.Piece == puzzlePiece);
}
