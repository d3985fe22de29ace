namespace Orvane.Gameplays.Jigsaw;

/// <summary>The one item under the finger.</summary>
public interface ISingleItemManipulator
{
    void SetHighlight(float factor);
    void Extract(Vector2 screenPoint);
}

public sealed class SingleItemManipulator(PieceID pieceID, Action<PieceID, float> setHighlight, Action<PieceID, Vector2> extract) : ISingleItemManipulator
{
    public void SetHighlight(float factor) => setHighlight(pieceID, factor);
    public void Extract(Vector2 screenPoint) => extract(pieceID, screenPoint);
}

/// <summary>Lifts the item on which a drag began as the finger climbs, and takes it out when the finger leaves the tray higher up.</summary>
public sealed class ItemExtractionController : OrvaneObject
{
    private readonly IScrollItemFinder scrollItemFinder;
    private ISingleItemManipulator? selectedItem;
    private Vector2 dragStartPosition;
    private float scrollHeight;

    public ItemExtractionController(IScrollItemFinder finder, IScrollSize scrollSize)
    {
        scrollItemFinder = finder;
        scrollSize.OnScrollHeightChanged += CreateHandler<float>(height => scrollHeight = height);
    }

    public void OnDragStarted(Vector2 start)
    {
        OnDragEnded();
        (selectedItem, dragStartPosition) = (scrollItemFinder.FindItemAtPosition(start), start);
    }

    public void OnDragged(Vector2 point) => selectedItem?.SetHighlight(LiftAt(point));

    public void OnDragExceededBounds(Vector2 point)
    {
        if (selectedItem is not { } item || !(LiftAt(point) > 0)) return;

        selectedItem = null;
        item.Extract(point);
    }

    public void OnDragEnded()
    {
        selectedItem?.SetHighlight(0);
        selectedItem = null;
    }

    /// <summary>0 at the height where the drag began, 1 at the tray's upper edge.</summary>
    private float LiftAt(Vector2 point) =>
        scrollHeight > dragStartPosition.Y ? Math.Clamp((point.Y - dragStartPosition.Y) / (scrollHeight - dragStartPosition.Y), 0, 1) : 0;
}
