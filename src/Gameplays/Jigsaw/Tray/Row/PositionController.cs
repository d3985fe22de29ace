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
/// <param name="container">Its parent is scaled with the row.</param>
/// <param name="height">Of the row at its usual scale, in pixels.</param>
public sealed class PositionController(Node container, ItemsController row, FromScreenToUnitsConverter converter, float height)
{
    private readonly Vector3 defaultPosition = container.LocalPosition;

    /// <summary>How far the strobe shows the row from where it is.</summary>
    private float offsetInWorldUnits;

    private float verticalOffset, currentVerticalPosition;

    private float Origin => container.LocalPosition.X - converter.ConvertWorldUnitsToLocalUnits(offsetInWorldUnits);

    public float GetLeftEdgeDistanceInScreenWidths() => row.Items.Count == 0 ? 0 : OnScreen(row.LeftEnd);

    public float GetRightEdgeDistanceInScreenWidths() => row.Items.Count == 0 ? -converter.WholeScreen : OnScreen(row.RightEnd) - converter.WholeScreen;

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
        return Math.Max(0, Math.Min(OnScreen(item.GetRect().Center.X) - converter.WholeScreen / 2, GetRightEdgeDistanceInScreenWidths()) - left);
    }

    /// <summary>The row is as high as the tray's upper part; larger pieces reach down from its edge.</summary>
    public void SetScrollVerticalOffset(float pixels)
    {
        verticalOffset = pixels + (1 - converter.Scale) * height;
        container.Parent!.LocalScale = new Vector3(converter.Scale);
        SetScrollVerticalPosition(currentVerticalPosition);
    }

    public void SetScrollVerticalPosition(float pixels)
    {
        currentVerticalPosition = pixels;
        container.LocalPosition = container.LocalPosition with { Y = converter.ConvertWorldUnitsToLocalUnits(verticalOffset + pixels) };
    }

    private float OnScreen(float xInRow) => converter.ConvertLocalUnitsToScreenWidths(Origin + xInRow);
}
