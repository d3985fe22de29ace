/*
 * Joins the two halves of the row behind one scene object: ItemsController keeps the items and
 * closes the gaps between them, PositionController moves their node and measures the ends.
 * Initialize has to run before any other call or frame update, as both are null until then.
 */
namespace Orvane.Gameplays.Jigsaw;

/// <summary>The row of the tray, on the node that holds its items.</summary>
public sealed class ScrollContainer : OrvaneSceneObject, IScrollContainer
{
    private ItemsController itemsController = null!;
    private PositionController positionController = null!;

    public OrvaneEventSource<PieceID, Vector2> OnPieceExtracted { get; set; } = new();

    public void Initialize(ItemsController items, PositionController position)
    {
        (itemsController, positionController) = (items, position);
        // Laying out asks an IScrollEdgeDistanceProvider for the ends of the row; this class is
        // one, and can answer only once both fields are set.
        items.AlignToFirstItem();
        items.OnPieceExtracted += CreateHandler<PieceID, Vector2>((id, point) => OnPieceExtracted.Invoke(id, point));
    }

    public void ShowItem(PieceID id) => itemsController.ShowItem(id);
    public void HideItem(PieceID id) => itemsController.HideItem(id);
    public void RemoveItem(PieceID id) => itemsController.RemoveItem(id);
    public ISingleItemManipulator? FindItemAtPosition(Vector2 point) => itemsController.FindItemAtPosition(point);

    public void SetPositionInScreenWidths(float position, float alignFactor) => positionController.SetPosition(position, alignFactor);
    public float GetOffsetFromLeftEdgeOffset(float position) => positionController.GetOffsetFromLeftEdgeOffset(position);
    public float GetLeftEdgeDistanceInScreenWidths() => positionController.GetLeftEdgeDistanceInScreenWidths();
    public float GetRightEdgeDistanceInScreenWidths() => positionController.GetRightEdgeDistanceInScreenWidths();
    /// <summary>
    /// Throws ScrollItemNotFoundException for a piece that is not in the row.
    /// </summary>
    public float GetPiecePositionInScroll(PieceID id) => positionController.GetOffset(itemsController.Find(id));
    public void SetScrollVerticalOffset(float offset) => positionController.SetScrollVerticalOffset(offset);
    public void SetScrollVerticalPosition(float position) => positionController.SetScrollVerticalPosition(position);

    /// <summary>
    /// Items change their width in their own tweens, so the neighbours have to be moved up in each
    /// frame.
    /// </summary>
    protected override void OnUpdate() => itemsController.Refresh();
}
