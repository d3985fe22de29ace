namespace Orvane.Gameplays.Jigsaw;

/// <summary>Lifts the item on which a drag began as the finger climbs, and takes it out when the finger leaves the tray higher up.</summary>
public sealed class ItemExtractionController(ItemsController items, ScrollViewController view)
{
    private ScrollItem? selectedItem;
    private Vector2 dragStartPosition;

    public void OnDragStarted(Vector2 start)
    {
        OnDragEnded();
        (selectedItem, dragStartPosition) = (items.FindItemAtPosition(start), start);
    }

    public void OnDragged(Vector2 point)
    {
        if (selectedItem != null) selectedItem.SetHighlight(LiftAt(point));
    }

    public void OnDragExceededBounds(Vector2 point)
    {
        if (selectedItem == null || !(LiftAt(point) > 0)) return;

        var id = selectedItem.PieceID;
        selectedItem = null;
        items.ExtractObject(id, point);
    }

    public void OnDragEnded()
    {
        if (selectedItem != null) selectedItem.SetHighlight(0);
        selectedItem = null;
    }

    /// <summary>0 at the height where the drag began, 1 at the tray's upper edge.</summary>
    private float LiftAt(Vector2 point) =>
        view.Height > dragStartPosition.Y ? Math.Clamp((point.Y - dragStartPosition.Y) / (view.Height - dragStartPosition.Y), 0, 1) : 0;
}
