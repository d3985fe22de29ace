namespace Orvane.Gameplays.Jigsaw;

public sealed class ScrollItemNotFoundException(PieceID id) : Exception($"The tray holds no piece {id}.");

/// <summary>The row of items. One that is taken out shrinks to nothing, and stays in the row until its piece is laid or comes back.</summary>
public sealed class ItemsController
{
    private readonly List<ScrollItem> items;
    private readonly PositionController position;
    private readonly ElementsAligner elementsAligner;
    private readonly List<ScrollItem> focusItems = [];
    private readonly HashSet<ScrollItem> leaving = [];

    public ItemsController(List<ScrollItem> items, PositionController position, IUpdater updater)
    {
        (this.items, this.position, elementsAligner) = (items, position, new ElementsAligner(items));
        foreach (var (i, item) in items.Index()) item.X = (i + 0.5f) * item.DefaultWidth;
        updater.OnUpdate += Refresh;
    }

    public OrvaneEventSource<PieceID, Vector2> OnPieceExtracted { get; set; } = new();

    public ScrollItem Find(PieceID id) => items.Find(item => item.PieceID == id) ?? throw new ScrollItemNotFoundException(id);

    public void ShowItem(PieceID id)
    {
        var item = Focus(id);
        item.Show(() => Settle(item));
        elementsAligner.RepositionItemOnShow(items.IndexOf(item), position.Dimension);
    }

    public void HideItem(PieceID id)
    {
        var item = Focus(id);
        item.Hide(() => Settle(item));
        elementsAligner.ForgetMode();
    }

    /// <summary>An item that still shrinks goes when it is done. The row is not laid out anew: a visible item leaves a gap.</summary>
    public void RemoveItem(PieceID id)
    {
        var item = Find(id);
        leaving.Add(item);
        if (!item.IsAnimating) RemoveIfLeaving(item);
    }

    /// <summary>None while the item there grows or shrinks.</summary>
    public ScrollItem? FindItemAtPosition(Vector2 point) =>
        Rays.Cast(new Ray(new Vector3(point, 0), Vector3.UnitZ), Layers.MaskOf("UI"))?.Node.Get<ScrollItem>() is { IsAnimating: false } item ? item : null;

    public void ExtractObject(PieceID id, Vector2 point)
    {
        HideItem(id);
        OnPieceExtracted.Invoke(id, point);
    }

    private ScrollItem Focus(PieceID id)
    {
        var item = Find(id);
        if (!focusItems.Contains(item)) focusItems.Add(item);
        return item;
    }

    private void Refresh(float seconds)
    {
        foreach (var item in focusItems) Align(item);
    }

    private void Align(ScrollItem item) => elementsAligner.RefreshAlignment(items.IndexOf(item), position.Dimension);

    private void Settle(ScrollItem item)
    {
        Align(item);
        focusItems.Remove(item);
        RemoveIfLeaving(item);
    }

    private void RemoveIfLeaving(ScrollItem item)
    {
        if (!leaving.Remove(item)) return;

        items.Remove(item);
        EngineObject.Destroy(item.Node);
    }
}
