namespace Orvane.Gameplays.Jigsaw;

/// <summary>Its events carry the piece, where it is, and where it came onto the board.</summary>
public interface IInteractablePieceOnBoard
{
    OrvaneEventSource<PieceID, Vector3, Vector3> OnPieceMovedOutOfGameArea { get; set; }
    OrvaneEventSource<PieceID, Vector3, Vector3> OnPieceDropped { get; set; }
    IGameAreaInputHandler GameAreaInputHandler { get; }
    bool IsHolding { get; }

    void SpawnPiece(PieceID pieceID, Vector2 screenPosition);
}

public static class PieceOffsetCalculator
{
    private const float DistanceInInches = 0.2f;

    /// <summary>How far above the finger a piece floats, in pixels.</summary>
    public static Vector2 GetPieceOffset() => new(0, DistanceInInches * Screen.Dpi);
}

/// <summary>Finds the place at which a piece hovers under a point of the screen.</summary>
public sealed class PositionCalculator(ICameraProjectFunctions camera)
{
    private const float DistanceOverPuzzle = 0.05f;

    private readonly int _layer = Layers.MaskOf("UnderBoard");

    public Vector3? TryCalculate(Vector2 screenPosition) =>
        Rays.Cast(camera.ScreenPointToRay(screenPosition), _layer) is { } hit ? hit.Point with { Y = DistanceOverPuzzle } : null;
}

/// <summary>The one piece in the player's hand. It follows the finger, and only lifting the finger drops it.</summary>
public sealed class InteractablePieceOnBoard(PositionCalculator positionCalculator, IPiece3DWithEffectsFactory factory)
    : OrvaneObject, IInteractablePieceOnBoard, IGameAreaInputHandler
{
    private const float SlideInSeconds = 0.15f;

    private static readonly Vector3 BehindTray = new(0, 0, -0.1f), OffBoard = new(0, 0, -5);

    private Piece3DWithEffects? held;
    private Vector3 spawnPosition;

    public OrvaneEventSource<PieceID, Vector3, Vector3> OnPieceMovedOutOfGameArea { get; set; } = new();
    public OrvaneEventSource<PieceID, Vector3, Vector3> OnPieceDropped { get; set; } = new();

    [LogEvent("Pieces", "OnBoard", "NotCleared")]
    public OrvaneEventSource OnIllegalActionNotCleared { get; set; } = new();

    [LogEvent("Pieces", "OnBoard", "WasDestroyedBeforeMovedOutGameArea")]
    public OrvaneEventSource OnIllegalActionWasDestroyedBeforeMoveOut { get; set; } = new();

    [LogEvent("Pieces", "OnBoard", "WasDestroyedBeforeDropped")]
    public OrvaneEventSource OnIllegalActionWasDestroyedBeforeDropped { get; set; } = new();

    public IGameAreaInputHandler GameAreaInputHandler => this;
    public bool IsHolding => held is not null;

    public void SpawnPiece(PieceID pieceID, Vector2 screenPosition)
    {
        if (held is not null)
        {
            OnIllegalActionNotCleared.Invoke();
            UpdatePiecePosition(Vector2.Zero);
            OnTouchUp();
        }

        held = factory.Create(pieceID);
        held.Position = spawnPosition = positionCalculator.TryCalculate(screenPosition) ?? OffBoard;
        held.Piece3DTransform.LocalPosition = BehindTray;
        held.Piece3DTransform.TweenLocalPosition(Vector3.Zero, SlideInSeconds).Ease(Easing.InSine);
    }

    public void OnDragged(DragInfo drag) => UpdatePiecePosition(drag.End + PieceOffsetCalculator.GetPieceOffset());
    public void OnTouchUp() => LetGo(OnPieceDropped, OnIllegalActionWasDestroyedBeforeDropped);
    public void OnDraggedOutOfArea() => LetGo(OnPieceMovedOutOfGameArea, OnIllegalActionWasDestroyedBeforeMoveOut);
    public void OnDragEnded(Vector2 position) { }
    public void OnPinched(PinchInfo pinch) { }
    public void OnPinchEnded() { }
    public void OnTap(TouchInfo touch) { }

    private void UpdatePiecePosition(Vector2 screenPosition)
    {
        if (held is not null && positionCalculator.TryCalculate(screenPosition) is { } position) held.Position = position;
    }

    private void LetGo(OrvaneEventSource<PieceID, Vector3, Vector3> report, OrvaneEventSource reportEmptyHand)
    {
        if (held is not { } piece)
        {
            reportEmptyHand.Invoke();
            return;
        }

        held = null;
        EngineObject.Destroy(piece.Node);
        report.Invoke(piece.PieceID, piece.Position, spawnPosition);
    }
}
