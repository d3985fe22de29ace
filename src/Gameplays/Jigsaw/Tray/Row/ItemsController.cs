namespace Orvane.Gameplays.Jigsaw;

public sealed class ScrollItemNotFoundException(PieceID id) : Exception($"The tray holds no piece {id}.");

/// <summary>The items of the row. One that is taken out shrinks to nothing, and stays in the row until its piece is laid or comes back.</summary>
public sealed class ItemsController(List<IScrollItem> items, ScrollDimensionProvider scrollDimensionProvider, FromScreenToUnitsConverter converter)
{
    private readonly ElementsAligner elementsAligner = new(items, converter);
    private readonly FocusItems focusItems = new();

    public OrvaneEventSource<PieceID, Vector2> OnPieceExtracted { get; set; } = new();
    public IReadOnlyList<IScrollItem> Items => items;
    public float LeftEnd => elementsAligner.LeftEnd;
    public float RightEnd => elementsAligner.RightEnd;

    public IScrollItem Find(PieceID id) => IndexOf(id) is >= 0 and var index ? items[index] : throw new ScrollItemNotFoundException(id);

    public void AlignToFirstItem()
    {
        if (items.Count == 0) return;

        elementsAligner.RefreshAlignment(0, scrollDimensionProvider.Get());
        elementsAligner.ForgetMode();
    }

    public void Refresh()
    {
        for (var i = 0; i < focusItems.Value.Count; i++) Align(focusItems.Value[i].PieceID);
    }

    public void ShowItem(PieceID id)
    {
        var item = Find(id);
        elementsAligner.RepositionItemOnShow(IndexOf(id), scrollDimensionProvider.Get());
        Align(id);
        item.Show(Focus(id, FocusItems.AnimType.Show));
    }

    public void HideItem(PieceID id)
    {
        var item = Find(id);
        elementsAligner.ForgetMode();
        Align(id);
        item.Hide(Focus(id, FocusItems.AnimType.Hide));
    }

    /// <summary>An item that still shrinks goes when it is done. The row is not laid out anew: a visible item leaves a gap.</summary>
    public void RemoveItem(PieceID id)
    {
        var item = Find(id);
        if (focusItems.Find(id) is { } focus)
        {
            focus.OnRemoved = RemoveItem;
            return;
        }

        items.Remove(item);
        item.Destroy();
    }

    public ISingleItemManipulator? FindItemAtPosition(Vector2 point) =>
        Rays.Cast(new Ray(new Vector3(point, 0), Vector3.UnitZ), Layers.MaskOf("UI"))?.Node.Get<ScrollItem>() is { } item
        && focusItems.Find(item.PieceID) is null
            ? new SingleItemManipulator(item.PieceID, SetHighlightFactor, ExtractObject)
            : null;

    // A developer's tool may have laid the piece while the finger rested on it; then these two do nothing.
    public void SetHighlightFactor(PieceID id, float factor)
    {
        if (IndexOf(id) is >= 0 and var index) items[index].SetHighlight(factor);
    }

    public void ExtractObject(PieceID id, Vector2 point)
    {
        if (IndexOf(id) < 0) return;

        HideItem(id);
        OnPieceExtracted.Invoke(id, point);
    }

    /// <returns>What ends the focus.</returns>
    private Action<PieceID> Focus(PieceID id, FocusItems.AnimType type)
    {
        focusItems.Add(id, type);
        return piece =>
        {
            Align(piece);
            focusItems.Remove(piece, type);
        };
    }

    private void Align(PieceID id) => elementsAligner.RefreshAlignment(IndexOf(id), scrollDimensionProvider.Get());

    // It is asked in every frame of a drag, where a predicate would allocate.
    private int IndexOf(PieceID id)
    {
        for (var i = 0; i < items.Count; i++)
            if (items[i].PieceID == id) return i;
        return -1;
    }
}
