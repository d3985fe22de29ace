using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>The card below the board on which up to three pieces wait.</summary>
public interface IPuzzlePiecesFeederComponent
{
    IPuzzlePiecesFeederController Controller { get; }
    IPuzzlePiecesFeederAdjuster BoardAdjustingController { get; }
}

public interface IPuzzlePiecesFeederController
{
    OrvaneEventSource OnFeederMoved { get; set; }
    OrvaneEventSource OnPieceReturned { get; set; }

    /// <summary>They rise one after another: in the middle, on the left, on the right.</summary>
    Task InsertPieces(IReadOnlyList<IPuzzlePieceComponent> puzzlePieces);

    void RemovePiece(IPuzzlePieceComponent puzzlePiece);

    /// <summary>Where the piece belongs while it waits. The feeder may have moved since it was taken.</summary>
    BoardPosition GetPlace(IPuzzlePieceComponent puzzlePiece);

    /// <summary>The piece has flown back, and is as easy to take as before.</summary>
    void ReturnPiece(IPuzzlePieceComponent puzzlePiece);
}

public interface IPuzzlePiecesFeederAdjuster
{
    /// <summary>What the largest piece needs below the board.</summary>
    float LeastDepth { get; }

    void AdjustFeederToBoard(Vector3 boardBottomWorldPosition, float feederRatio);

    /// <summary>Keeps its present place on the screen for <see cref="FollowCamera"/>.</summary>
    void TakePlace();

    /// <summary>Feeder and pieces look as they did from the first point when the camera is at the second.</summary>
    void FollowCamera(Vector3 wholeView, Vector3 eye);

    /// <summary>Stands to the right of that place, one piece above the other.</summary>
    /// <returns>Its width.</returns>
    float StandUpright(Vector3 edge, float length);
}

public sealed class PuzzlePiecesFeederView : Component
{
    [Field] public List<Node> SpawnPoints { get; private set; } = [];
    [Field] public Node Card { get; private set; } = null!;
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class PuzzlePiecesFeederService : OrvaneObject, IPuzzlePiecesFeederComponent
{
    [AutoDispose] private readonly PuzzlePiecesFeederController controller = new(PuzzlePiecesFeederBuilder.BuildPuzzlePiecesFeeder());

    public IPuzzlePiecesFeederController Controller => controller;
    public IPuzzlePiecesFeederAdjuster BoardAdjustingController => controller;
}

public static class PuzzlePiecesFeederBuilder
{
    public static PuzzlePiecesFeederView BuildPuzzlePiecesFeeder() => PuzzleAssets.Instantiate<PuzzlePiecesFeederView>("BlockJigsawPiecesFeeder");
}

public sealed class PuzzlePiecesFeederController : OrvaneObject, IPuzzlePiecesFeederController, IPuzzlePiecesFeederAdjuster
{
    private const float FEEDER_PADDING_RATIO = 0.5f;
    private const float PIECE_SIZE_TO_SCREEN_WIDTH_RATIO = 0.2f;
    private const float SlotWidth = 0.3f, RoomAroundPiece = 0.055f;

    /// <summary>A little less than that of a block in the hand.</summary>
    private const float HeightOverBlocks = 0.035f;

    private static readonly float[] SPAWN_POINTS_POSITIONS_RELATIVE_TO_SCREEN_SIZE = [0, -SlotWidth, SlotWidth];

    [Inject] private readonly ICameraRigCoordinatesTranslator _cameraRigCoordinatesTranslator = null!;
    [Inject] private readonly IBoardAnimations _boardAnimations = null!;
    [Inject] private readonly IPuzzleContentStatsProvider _statsProvider = null!;
    private readonly PuzzlePiecesFeederView _view;

    /// <summary>Who has come into each slot last. It may be in the hand, or laid.</summary>
    private readonly IPuzzlePieceComponent?[] _puzzlePieces;

    private IPuzzlePieceComponent? inHand;

    private float colliderSize;
    private (Vector3 Position, Vector3 Scale) place;

    /// <summary>Of the pieces that wait. It is below 1 while the camera is near.</summary>
    private float pieceScale = 1;

    public PuzzlePiecesFeederController(PuzzlePiecesFeederView view)
    {
        _view = view;
        _puzzlePieces = new IPuzzlePieceComponent?[SlotsCount];
        view.Card.SetActive(false);
        foreach (var (slot, x) in SPAWN_POINTS_POSITIONS_RELATIVE_TO_SCREEN_SIZE.Index()) view.SpawnPoints[slot].LocalPosition = new Vector3(x, 0, 0);
        AdjustSpawnPointsSpacingAndScaling();
    }

    public OrvaneEventSource OnFeederMoved { get; set; } = new();
    public OrvaneEventSource OnPieceReturned { get; set; } = new();
    public int SlotsCount => _view.SpawnPoints.Count;
    public float LeastDepth => _statsProvider.GetMaximumBoundingBox().Y + RoomAroundPiece;

    public async Task InsertPieces(IReadOnlyList<IPuzzlePieceComponent> puzzlePieces)
    {
        CAssert.That(puzzlePieces.Count <= SlotsCount);
        _view.Card.SetActive(puzzlePieces.Count > 0);
        // Nobody can take a piece that has yet to rise; the feeder may move meanwhile.
        foreach (var piece in puzzlePieces)
        {
            piece.Controller.SetInteractive(false);
            piece.Controller.ScaleTo(pieceScale);
            piece.Controller.SetGround(_view.Position.Y);
        }

        foreach (var (slot, piece) in puzzlePieces.Index())
        {
            await _boardAnimations.PlaySinglePieceFeederReplenishAnimation(piece, AnchorOf(slot));
            _puzzlePieces[slot] = piece;
            Rest(piece);
            piece.Controller.SetInteractive(true);
        }
    }

    public void RemovePiece(IPuzzlePieceComponent puzzlePiece)
    {
        inHand = puzzlePiece;
        puzzlePiece.Controller.ScaleTo(1);
        puzzlePiece.Controller.SetGround(0);
        puzzlePiece.Controller.RecoverOriginalColliderSize();
    }

    public BoardPosition GetPlace(IPuzzlePieceComponent puzzlePiece) => AnchorOf(Array.IndexOf(_puzzlePieces, puzzlePiece));

    public void ReturnPiece(IPuzzlePieceComponent puzzlePiece)
    {
        if (inHand == puzzlePiece) inHand = null;
        Rest(puzzlePiece);
        OnPieceReturned.Invoke();
    }

    public void AdjustFeederToBoard(Vector3 boardBottomWorldPosition, float feederRatio)
    {
        pieceScale = 1;
        _view.Position = boardBottomWorldPosition * (1 - FEEDER_PADDING_RATIO * feederRatio);
        (_view.Node.LocalAngles, _view.Card.LocalScale) = (Vector3.Zero, _view.Card.LocalScale with { X = 0.114f });
        AdjustSpawnPointsSpacingAndScaling();
        var lowest = boardBottomWorldPosition.Z + SlotWidth * _view.Node.LocalScale.Z / 2 + RoomAroundPiece / 2;
        _view.Position = _view.Position with { Z = Math.Max(_view.Position.Z, lowest) };
        TakePiecesAlong();
    }

    public void TakePlace() => place = (_view.Position, _view.Node.LocalScale);

    public void FollowCamera(Vector3 wholeView, Vector3 eye)
    {
        pieceScale = eye.Y / wholeView.Y;
        // Nearer to the eye it looks the same, and lies over the blocks that come below it.
        var lift = Math.Min(1, 20 * (1 - pieceScale)) * HeightOverBlocks;
        pieceScale *= 1 - lift / eye.Y;
        _view.Position = eye + (place.Position - wholeView) * pieceScale;
        _view.Node.LocalScale = place.Scale * new Vector3(pieceScale, 1, pieceScale);
        TakePiecesAlong();
    }

    public float StandUpright(Vector3 edge, float length)
    {
        pieceScale = 1;
        // The card measures 1 by 0.3 of its node here, for its material leaves a fifth of the plane free.
        var depth = Math.Max(0.75f * length, (_statsProvider.GetMaximumBoundingBox().X + RoomAroundPiece) / SlotWidth);
        var width = 0.3f * depth;
        _view.Position = edge + new Vector3(width / 2, 0, 0);
        (_view.Node.LocalAngles, _view.Node.LocalScale, colliderSize) = (new Vector3(0, 90, 0), new Vector3(length, 1, depth), SlotWidth * length);
        _view.Card.LocalScale = _view.Card.LocalScale with { X = 0.125f };
        TakePiecesAlong();
        return width;
    }

    private void TakePiecesAlong()
    {
        foreach (var piece in _puzzlePieces)
            if (piece is { Piece.IsPlaced: false, Controller.IsInteractive: true } && piece != inHand) Rest(piece);
        OnFeederMoved.Invoke();
    }

    private BoardPosition AnchorOf(int slot) => new(_view.SpawnPoints[slot].Position);

    private void Rest(IPuzzlePieceComponent piece)
    {
        piece.Controller.MoveTo(GetPlace(piece));
        piece.Controller.ScaleTo(pieceScale);
        piece.Controller.SetGround(_view.Position.Y);
        piece.Controller.SetColliderSize(colliderSize);
    }

    /// <summary>The template is laid out for a width of 1, and is scaled to what a phone shows of the board there.</summary>
    private void AdjustSpawnPointsSpacingAndScaling()
    {
        var y = _cameraRigCoordinatesTranslator.BoardToScreen(new BoardPosition(_view.Position)).y;
        var width = BoardXAt(Screen.PhoneWidth) - BoardXAt(0);
        var depth = Math.Max(width, LeastDepth / SlotWidth);
        (_view.Node.LocalScale, colliderSize) = (new Vector3(width, 1, depth), Math.Min(2 * PIECE_SIZE_TO_SCREEN_WIDTH_RATIO, SlotWidth) * width);

        float BoardXAt(float x) => _cameraRigCoordinatesTranslator.ScreenToBoard(new ScreenPosition(x, y)).x;
    }
}
