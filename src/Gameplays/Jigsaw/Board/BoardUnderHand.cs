namespace Orvane.Gameplays.Jigsaw;

/// <summary>
/// Whoever looks for the place of the piece in the hand comes nearer by the wheel, or draws the board along with another button. The
/// piece stays under the pointer, however the camera moves.
/// </summary>
public sealed class BoardUnderHand : Behaviour
{
    private readonly List<ScreenFingerInfo> fingers = new(2);
    private IInteractablePieceOnBoard hand = null!;
    private IGameAreaInput board = null!;
    private CameraManager camera = null!;
    private bool isZooming;

    public void Initialize(IInteractablePieceOnBoard hand, IGameAreaInput board, CameraManager camera) =>
        (this.hand, this.board, this.camera) = (hand, board, camera);

    // The camera's own flights have taken their step by now.
    protected override void OnLateUpdate()
    {
        if (Fingers.WheelBesideFinger is [var left, var right] && IsOnBoard(left.StartPosition)) Zoom(left, right);
        else if (isZooming)
        {
            isZooming = false;
            camera.EndZoom(mayLeaveTray: !hand.IsHolding);
        }

        hand.StayUnderFinger();
    }

    /// <summary>Over the tray the wheel turns the row.</summary>
    private bool IsOnBoard(Vector2 point) => point.Y >= board.GetInteractableArea().YMin;

    private void Zoom(Finger left, Finger right)
    {
        fingers.Clear();
        fingers.Add(new ScreenFingerInfo(left.Position, left.PreviousPosition));
        fingers.Add(new ScreenFingerInfo(right.Position, right.PreviousPosition));
        camera.OnPinched(new PinchInfo(fingers));
        isZooming = true;
    }
}
