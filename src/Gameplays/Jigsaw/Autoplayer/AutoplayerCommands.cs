namespace Orvane.Gameplays.Jigsaw;

/// <summary>What a player does, as commands for a timeline. They take the same roads as a finger.</summary>
public sealed class AutoplayerCommands(ComponentsImplementers parts, PieceExtractedFromScrollToBoard extraction)
{
    public Action MoveScroll(PieceID piece) => () => parts.Scroll.MoveBy(piece);

    public Action MoveScroll(float distanceFromLeftEdge) => () => parts.Scroll.SetDistanceFromLeftEdge(distanceFromLeftEdge);

    public Action MoveCamera(PieceID piece) => () =>
        parts.Camera.MoveToPosition(parts.SlotPositionProvider.GetSlotPosition(piece), Chance.Shared.Range(3, 9) * 0.1f);

    public Action MoveCamera(Vector2 bottomLeft, Vector2 topRight) => () =>
        parts.Camera.SetPositionLookingAtViewport(topRight.AtHeight(0), bottomLeft.AtHeight(0));

    public Action Extract(PieceID piece) => () =>
    {
        parts.Scroll.HideItem(piece);
        extraction.Execute(piece, Screen.Size / 2);
    };

    /// <summary>The piece floats above the finger, so the finger aims lower.</summary>
    public Action PlaceCorrectly(PieceID piece) => () => Drop(SlotOnScreen(piece) - PieceOffsetCalculator.GetPieceOffset());

    /// <summary>At the edge of the screen that is opposite the slot.</summary>
    public Action PlaceIncorrectly(PieceID piece) => () =>
    {
        var (middle, toSlot) = (Screen.Size / 2, SlotOnScreen(piece) - Screen.Size / 2);
        Drop(toSlot == Vector2.Zero ? Screen.Size : middle - middle * Vector2.Normalize(toSlot));
    };

    private Vector2 SlotOnScreen(PieceID piece) => parts.Camera.TranslateWorldPositionToPixels(parts.SlotPositionProvider.GetSlotPosition(piece));

    private void Drop(Vector2 point)
    {
        var hand = parts.InteractablePieceOnBoard.GameAreaInputHandler;
        hand.OnDragged(new DragInfo(point - Vector2.One, point));
        hand.OnTouchUp();
    }
}
