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

/// <summary>Lifts the item that is pressed, and takes it out when the finger climbs with it or leaves the tray higher up.</summary>
public sealed class ItemExtractionController : OrvaneObject
{
    // In pixels, and for each pixel along the row: who turns the row climbs a little, too.
    private const float LeastClimb = 24, Steepness = 0.6f;

    private readonly IScrollItemFinder scrollItemFinder;
    private ISingleItemManipulator? selectedItem;
    private Vector2 pressPosition;
    private float scrollHeight;

    public ItemExtractionController(IScrollItemFinder finder, IScrollSize scrollSize)
    {
        scrollItemFinder = finder;
        scrollSize.OnScrollHeightChanged += CreateHandler<float>(height => scrollHeight = height);
    }

    public void OnTouchDown(Vector2 point)
    {
        (selectedItem, pressPosition) = (scrollItemFinder.FindItemAtPosition(point), point);
        selectedItem?.SetHighlight(1);
    }

    /// <summary>The touch may end in the tray, or go on outside it with the item.</summary>
    public void OnTouchUp() => selectedItem?.SetHighlight(0);

    /// <returns>Whether the item is out now.</returns>
    public bool OnDragged(Vector2 point)
    {
        var way = point - pressPosition;
        return way.Y >= LeastClimb && way.Y >= Steepness * Math.Abs(way.X) && TryExtract(point);
    }

    /// <inheritdoc cref="OnDragged"/>
    public bool OnDragExceededBounds(Vector2 point) => point.Y > pressPosition.Y && TryExtract(point);

    public void OnDragEnded()
    {
        OnTouchUp();
        selectedItem = null;
    }

    private bool TryExtract(Vector2 point)
    {
        if (selectedItem is not { } item || scrollHeight <= pressPosition.Y) return false;

        selectedItem = null;
        item.Extract(point);
        return true;
    }
}
