namespace Orvane.Gameplays.Jigsaw;

/// <summary>Its events carry the piece, where it is, and where it came onto the board.</summary>
public interface IInteractablePieceOnBoard
{
    OrvaneEventSource<PieceID, Vector3, Vector3> OnPieceMovedOutOfGameArea { get; set; }
    OrvaneEventSource<PieceID, Vector3, Vector3> OnPieceDropped { get; set; }
    IGameAreaInputHandler GameAreaInputHandler { get; }
    bool IsHolding { get; }

    void SpawnPiece(PieceID pieceID, Vector2 screenPosition);

    /// <summary>To be called when the camera has moved.</summary>
    void StayUnderFinger();
}

/// <summary>The one piece in the player's hand.</summary>
public sealed class InteractablePieceOnBoard : OrvaneObject, IInteractablePieceOnBoard
{
    private const float SlideInSeconds = 0.15f;

    private static readonly Vector3 BehindTray = new(0, 0, -0.1f);

    private readonly InputProvider _inputProvider;
    private readonly IPositionCalculator _positionCalculator;
    private readonly IPiece3DWithEffectsFactory _piece3DWithEffectsFactory;
    private SinglePieceController? _currentlyDraggedPieceController;

    public InteractablePieceOnBoard(InputProvider input, IPositionCalculator positionCalculator, IPiece3DWithEffectsFactory factory)
    {
        (_inputProvider, _positionCalculator, _piece3DWithEffectsFactory) = (input, positionCalculator, factory);
        input.OnPieceMovedOutGameArea += () => LetGo(OnPieceMovedOutOfGameArea, OnIllegalActionWasDestroyedBeforeMoveOut);
        input.OnPieceMoved += UpdatePiecePosition;
        input.OnPieceDropped += DropPiece;
    }

    public OrvaneEventSource<PieceID, Vector3, Vector3> OnPieceMovedOutOfGameArea { get; set; } = new();
    public OrvaneEventSource<PieceID, Vector3, Vector3> OnPieceDropped { get; set; } = new();

    [LogEvent("Pieces", "OnBoard", "NotCleared")]
    public OrvaneEventSource OnIllegalActionNotCleared { get; set; } = new();

    [LogEvent("Pieces", "OnBoard", "WasDestroyedBeforeMovedOutGameArea")]
    public OrvaneEventSource OnIllegalActionWasDestroyedBeforeMoveOut { get; set; } = new();

    [LogEvent("Pieces", "OnBoard", "WasDestroyedBeforeDropped")]
    public OrvaneEventSource OnIllegalActionWasDestroyedBeforeDropped { get; set; } = new();

    public IGameAreaInputHandler GameAreaInputHandler => _inputProvider;
    public bool IsHolding => _currentlyDraggedPieceController is not null;

    public void SpawnPiece(PieceID pieceID, Vector2 screenPosition)
    {
        if (IsHolding)
        {
            OnIllegalActionNotCleared.Invoke();
            DropPiece(Vector2.Zero);
        }

        var piece = _piece3DWithEffectsFactory.Create(pieceID);
        piece.LiftAboveTray();
        ShowPieceFromBackOfScroll(piece.Piece3DTransform);
        _inputProvider.ForgetLastPosition();
        Input.IsCarrying = true;
        _currentlyDraggedPieceController = new SinglePieceController(piece, _positionCalculator, screenPosition);
    }

    public void StayUnderFinger() => _currentlyDraggedPieceController?.StayUnderFinger();

    private static void ShowPieceFromBackOfScroll(Node piece)
    {
        piece.LocalPosition = BehindTray;
        piece.TweenLocalPosition(Vector3.Zero, SlideInSeconds).Ease(Easing.InSine);
    }

    private void UpdatePiecePosition(Vector2 screenPosition) => _currentlyDraggedPieceController?.Move(screenPosition);

    private void DropPiece(Vector2? screenPosition)
    {
        _currentlyDraggedPieceController?.Dropped(screenPosition);
        LetGo(OnPieceDropped, OnIllegalActionWasDestroyedBeforeDropped);
    }

    private void LetGo(OrvaneEventSource<PieceID, Vector3, Vector3> report, OrvaneEventSource reportEmptyHand)
    {
        if (_currentlyDraggedPieceController is not { } piece)
        {
            reportEmptyHand.Invoke();
            return;
        }

        _currentlyDraggedPieceController = null;
        piece.Clear();
        report.Invoke(piece.PieceID, piece.Position, piece.SpawnPosition);
    }
}

public sealed class InteractablePiecesOnBoardBuilder(ICameraProjectFunctions camera, IPiece3DWithEffectsFactory factory)
{
    private const float HeldHeight = 0.05f;

    public InteractablePieceOnBoard Build() =>
        new(new InputProvider(), new PositionCalculator(camera, Layers.MaskOf("UnderBoard"), HeldHeight), factory);
}
