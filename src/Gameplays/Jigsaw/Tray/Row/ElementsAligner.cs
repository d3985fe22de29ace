namespace Orvane.Gameplays.Jigsaw;

/// <summary>
/// Closes or opens the row around an item that shrinks or grows. An end of the row that is in view stays where it is; else both sides
/// move. What was chosen in the first frame holds to the end.
/// </summary>
public sealed class ElementsAligner(IReadOnlyList<IScrollItem> items, FromScreenToUnitsConverter fromScreenToUnitsConverter)
{
    private enum AlignmentMode { None, Left, Right, Center }

    private readonly HorizontalLayoutOffsetsCalculator layoutOffsetsCalculator = new(spacing: 0);
    private AlignmentMode alignmentMode;

    /// <summary>Where the row begins once all is at rest. At an end that stays in place the neighbour of an item that shrinks moves up to it.</summary>
    public float LeftEnd => alignmentMode == AlignmentMode.Left ? MiddleOf(0) - items[0].DefaultSize.X / 2 : items[FirstVisible(0, 1)].GetRect().XMin;

    /// <inheritdoc cref="LeftEnd"/>
    public float RightEnd =>
        alignmentMode == AlignmentMode.Right ? MiddleOf(items.Count - 1) + items[^1].DefaultSize.X / 2 : items[FirstVisible(items.Count - 1, -1)].GetRect().XMax;

    public void ForgetMode() => alignmentMode = AlignmentMode.None;

    public void RefreshAlignment(int index, ScrollDimension row)
    {
        if (row.ScrollSize < 0) alignmentMode = AlignmentMode.Center;
        else if (alignmentMode == AlignmentMode.None)
        {
            alignmentMode = IsInView(row.Left, screens: 0.5f, index) ? AlignmentMode.Left
                : IsInView(-row.Right, screens: 0.5f, index) ? AlignmentMode.Right
                : AlignmentMode.Center;
        }

        if (alignmentMode != AlignmentMode.Right)
            for (var i = index + 1; i < items.Count; i++) items[i].SetHorizontalPosition(MiddleOf(i - 1) + Distance(items[i - 1], items[i]));
        if (alignmentMode != AlignmentMode.Left)
            for (var i = index - 1; i >= 0; i--) items[i].SetHorizontalPosition(MiddleOf(i + 1) - Distance(items[i + 1], items[i]));
    }

    /// <summary>Puts an item that is about to grow where it will end.</summary>
    public void RepositionItemOnShow(int index, ScrollDimension row)
    {
        if (row.ScrollSize <= 0) return;

        // At the very end it takes the place of its neighbour, which moves on.
        var (item, last) = (items[index], items.Count - 1);
        if (IsInView(row.Left, screens: 0.25f, index)) item.SetHorizontalPosition(index >= 1 ? MiddleOf(index - 1) + item.DefaultSize.X : MiddleOf(1));
        else if (IsInView(-row.Right, screens: 0.25f, index)) item.SetHorizontalPosition(index < last ? MiddleOf(index + 1) - item.DefaultSize.X : MiddleOf(last - 1));
        ForgetMode();
    }

    private int FirstVisible(int index, int step)
    {
        for (var i = index; i >= 0 && i < items.Count; i += step)
            if (items[i].CurrentSize.X > 0) return i;
        return index;
    }

    private float MiddleOf(int index) => items[index].GetRect().Center.X;

    /// <summary>Whether an end of the row is less than these screen widths inside its edge of the screen, and less than half an item outside.</summary>
    private bool IsInView(float inside, float screens, int index) =>
        inside < screens && inside > -fromScreenToUnitsConverter.ConvertLocalUnitsToScreenWidths(items[index].DefaultSize.X / 2);

    private float Distance(IScrollItem placed, IScrollItem next) => alignmentMode == AlignmentMode.Center
        ? layoutOffsetsCalculator.GetNextItemDistance(placed.CurrentSize.X, next.CurrentSize.X)
        : placed.CurrentSize.X;
}

public sealed class HorizontalLayoutOffsetsCalculator(float spacing)
{
    private readonly float spacing = spacing >= 0 ? spacing : throw new ArgumentException("Spacing can't be less than 0!");

    /// <summary>From middle to middle.</summary>
    public float GetNextItemDistance(float itemWidth, float nextItemWidth) =>
        itemWidth > 0 ? itemWidth / 2 + spacing + nextItemWidth / 2 : (spacing + nextItemWidth) / 2;
}
