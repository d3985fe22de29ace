namespace Orvane.Gameplays.Jigsaw;

/// <summary>
/// Closes or opens the row around an item that shrinks or grows. An end of the row that is in view stays where it is; else both sides
/// move. What was chosen in the first frame holds to the end.
/// </summary>
public sealed class ElementsAligner(List<ScrollItem> items)
{
    private enum AlignmentMode { None, Left, Right, Center }

    private AlignmentMode alignmentMode;

    public void ForgetMode() => alignmentMode = AlignmentMode.None;

    public void RefreshAlignment(int index, ScrollDimension row)
    {
        var half = HalfOf(index);
        if (row.ScrollSize < 0) alignmentMode = AlignmentMode.Center;
        else if (alignmentMode == AlignmentMode.None)
        {
            alignmentMode = row.Left < 0.5f && row.Left > -half ? AlignmentMode.Left
                : row.Right > -0.5f && row.Right < half ? AlignmentMode.Right
                : AlignmentMode.Center;
        }

        if (alignmentMode != AlignmentMode.Right)
            for (var i = index + 1; i < items.Count; i++) items[i].X = items[i - 1].X + Distance(items[i - 1], items[i]);
        if (alignmentMode != AlignmentMode.Left)
            for (var i = index - 1; i >= 0; i--) items[i].X = items[i + 1].X - Distance(items[i + 1], items[i]);
    }

    /// <summary>Puts an item that is about to grow where it will end.</summary>
    public void RepositionItemOnShow(int index, ScrollDimension row)
    {
        if (row.ScrollSize <= 0) return;

        var (item, half) = (items[index], HalfOf(index));
        if (index >= 1 && row.Left > -half && row.Left < 0.25f) item.X = items[index - 1].X + item.DefaultWidth;
        else if (index + 1 < items.Count && row.Right > -0.25f && row.Right < half) item.X = items[index + 1].X - item.DefaultWidth;
        ForgetMode();
    }

    private float HalfOf(int index) => items[index].DefaultWidth / 2 / Screen.Width;

    private float Distance(ScrollItem placed, ScrollItem next) =>
        alignmentMode == AlignmentMode.Center ? (placed.CurrentWidth + next.CurrentWidth) / 2 : placed.CurrentWidth;
}
