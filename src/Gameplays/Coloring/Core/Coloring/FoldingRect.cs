/*
 * Merges rectangles one by one into their common bounds: 10 to 20 and 30 to 40 give 10 to 40.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Grows around all rectangles that it is given.</summary>
public sealed class FoldingRect
{
    private Rect contentRect;

    public FoldingRect() { }

    public FoldingRect(Rect content) => CombineWith(content);

    public bool IsEmpty { get; private set; } = true;

    public Rect Rect
    {
        get
        {
            if (IsEmpty) Log.Error("Rect is empty!");
            return IsEmpty ? default : contentRect;
        }
    }

    public void CombineWith(Rect rect)
    {
        // The first rectangle replaces the content, since merging with a default one would stretch
        // the bounds to the origin.
        contentRect = IsEmpty ? rect : contentRect.MergedWith(rect);
        IsEmpty = false;
    }

    public void Reset() => IsEmpty = true;
}
