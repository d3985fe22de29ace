namespace Orvane.Gameplays.Jigsaw;

/// <summary>From each edge of the screen to that end of the row, in screen widths and positive to the right.</summary>
public readonly record struct ScrollDimension(float Left, float Right)
{
    /// <summary>How much wider than the screen the row is.</summary>
    public float ScrollSize => Right - Left;
}

/// <summary>Places the row as a whole; offsets are screen widths.</summary>
public sealed class PositionController(Node container, List<ScrollItem> items)
{
    /// <summary>Where the row is, whatever the strobe shows.</summary>
    private float offset;

    public ScrollDimension Dimension => items is [var first, ..]
        ? new(offset + (first.X - first.CurrentWidth / 2) / Screen.Width, offset + (items[^1].X + items[^1].CurrentWidth / 2) / Screen.Width - 1)
        : new(0, -1);

    /// <param name="alignFactor">Other than 0, the row is shown at whole steps of an item and this share of one.</param>
    public void SetPosition(float screenWidths, float alignFactor)
    {
        offset = screenWidths;
        var x = offset * Screen.Width;
        if (alignFactor != 0 && items.Count > 1) x = items[0].DefaultWidth * (alignFactor + MathF.Truncate(x / items[0].DefaultWidth));
        container.LocalPosition = container.LocalPosition with { X = x };
    }

    /// <summary>The offset at which the row starts that far from the left edge.</summary>
    public float GetOffsetFromLeftEdgeOffset(float distance) => items.Count == 0 ? 0 : offset + distance - Dimension.Left;

    /// <summary>How far the row has to move from its start for the item to be in the middle, within its ends.</summary>
    public float GetOffset(ScrollItem item) => Math.Max(0, Math.Min(offset + item.X / Screen.Width - Dimension.Left - 0.5f, Dimension.ScrollSize));

    public void SetScrollVerticalPosition(float pixels) => container.LocalPosition = container.LocalPosition with { Y = pixels };
}
