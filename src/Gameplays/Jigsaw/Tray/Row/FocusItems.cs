/*
 * Holds one entry for each piece in animation; a new animation changes its type but keeps
 * OnRemoved, and the end of an outdated one is ignored.
 */
namespace Orvane.Gameplays.Jigsaw;

/// <summary>The pieces whose items grow or shrink. Of each only the animation that was started last counts.</summary>
public sealed class FocusItems
{
    public enum AnimType { Show = 0, Hide = 1 }

    private readonly List<FocusItem> items = [];

    public IReadOnlyList<FocusItem> Value => items;

    public FocusItem? Find(PieceID id) => items.Find(item => item.PieceID == id);

    public void Add(PieceID id, AnimType type)
    {
        if (Find(id) is { } item) item.AnimType = type;
        else items.Add(new FocusItem(id) { AnimType = type });
    }

    public void Remove(PieceID id, AnimType type)
    {
        if (Find(id) is not { } item || item.AnimType != type) return;

        // Goes before the callback: ItemsController.RemoveItem would otherwise find the entry
        // again and only put the removal off.
        items.Remove(item);
        item.OnRemoved?.Invoke(id);
    }
}

public sealed record FocusItem(PieceID PieceID)
{
    public FocusItems.AnimType AnimType { get; set; }
    public Action<PieceID>? OnRemoved { get; set; }
}
