namespace Orvane.Gameplays.Jigsaw;

/// <summary>From each edge of the screen to that end of the row, in screen widths and positive to the right.</summary>
public readonly record struct ScrollDimension(float Left, float Right)
{
    /// <summary>How much wider than the screen the row is.</summary>
    public float ScrollSize => Right - Left;
}

public sealed class ScrollDimensionProvider(IScrollEdgeDistanceProvider row)
{
    public ScrollDimension Get() => new(row.GetLeftEdgeDistanceInScreenWidths(), row.GetRightEdgeDistanceInScreenWidths());
}

/// <summary>Places the row as a whole; offsets are screen widths.</summary>
public sealed class PositionController(Node container, ItemsController row, FromScreenToUnitsConverter converter)
{
    private readonly Vector3 defaultPosition = container.LocalPosition;

    /// <summary>How far the strobe shows the row from where it is.</summary>
    private float offsetInWorldUnits;

    private float verticalOffset, currentVerticalPosition;

    private float Origin => container.LocalPosition.X - converter.ConvertWorldUnitsToLocalUnits(offsetInWorldUnits);

    public float GetLeftEdgeDistanceInScreenWidths() => row.Items.Count == 0 ? 0 : OnScreen(row.LeftEnd);

    public float GetRightEdgeDistanceInScreenWidths() => row.Items.Count == 0 ? -1 : OnScreen(row.RightEnd) - 1;

    public void SetPosition(float screenWidths, float alignFactor)
    {
        var x = defaultPosition.X + converter.ConvertScreenWidthsToLocalUnits(screenWidths);
        var shown = alignFactor != 0 && row.Items.Count > 1 && row.Items[0].DefaultSize.X is var step ? step * (alignFactor + MathF.Truncate(x / step)) : x;
        offsetInWorldUnits = converter.ConvertLocalUnitsToWorldUnits(shown - x);
        container.LocalPosition = container.LocalPosition with { X = shown };
    }

    public float GetOffsetFromLeftEdgeOffset(float distance) =>
        row.Items.Count == 0 ? 0 : distance - converter.ConvertLocalUnitsToScreenWidths(defaultPosition.X + row.LeftEnd);

    public float GetOffset(IScrollItem item)
    {
        var left = GetLeftEdgeDistanceInScreenWidths();
        return Math.Max(0, Math.Min(OnScreen(item.GetRect().Center.X) - 0.5f, GetRightEdgeDistanceInScreenWidths()) - left);
    }

    public void SetScrollVerticalOffset(float pixels)
    {
        verticalOffset = pixels;
        SetScrollVerticalPosition(currentVerticalPosition);
    }

    public void SetScrollVerticalPosition(float pixels)
    {
        currentVerticalPosition = pixels;
        container.LocalPosition = container.LocalPosition with { Y = verticalOffset + pixels };
    }

    private float OnScreen(float xInRow) => converter.ConvertLocalUnitsToScreenWidths(Origin + xInRow);
}
