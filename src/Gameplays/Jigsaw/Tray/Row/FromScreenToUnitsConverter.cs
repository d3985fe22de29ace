namespace Orvane.Gameplays.Jigsaw;

/// <summary>
/// Between screen widths, the pixels of the tray's world, and the units within the row. A screen width is always that of a phone, so
/// that the row keeps its place and its speed when the window changes its shape.
/// </summary>
public sealed class FromScreenToUnitsConverter
{
    private const float ScaleOnWideScreen = 1.25f;

    /// <summary>Pixels for a unit of the row: the pieces are larger where there is room for more than five of them.</summary>
    public float Scale => Screen.IsWide ? ScaleOnWideScreen : 1;

    /// <summary>How many screen widths the whole screen has.</summary>
    public float WholeScreen => ConvertWorldUnitsToScreenWidths(Screen.Width);

    public float ConvertScreenWidthsToWorldUnits(float widths) => Screen.PhoneWidth * widths;
    public float ConvertScreenWidthsToLocalUnits(float widths) => ConvertWorldUnitsToLocalUnits(ConvertScreenWidthsToWorldUnits(widths));
    public float ConvertWorldUnitsToScreenWidths(float units) => units / Screen.PhoneWidth;
    public float ConvertLocalUnitsToScreenWidths(float units) => ConvertWorldUnitsToScreenWidths(ConvertLocalUnitsToWorldUnits(units));
    public float ConvertWorldUnitsToLocalUnits(float units) => units / Scale;
    public float ConvertLocalUnitsToWorldUnits(float units) => Scale * units;
}
