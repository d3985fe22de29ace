namespace Orvane.Gameplays.Jigsaw;

/// <summary>Between screen widths, the pixels of the tray's world, and the units within the row.</summary>
public sealed class FromScreenToUnitsConverter(float screenWidth, float scale)
{
    public float ConvertScreenWidthsToWorldUnits(float widths) => screenWidth * widths;
    public float ConvertScreenWidthsToLocalUnits(float widths) => ConvertWorldUnitsToLocalUnits(ConvertScreenWidthsToWorldUnits(widths));
    public float ConvertWorldUnitsToScreenWidths(float units) => units / screenWidth;
    public float ConvertLocalUnitsToScreenWidths(float units) => ConvertWorldUnitsToScreenWidths(ConvertLocalUnitsToWorldUnits(units));
    public float ConvertWorldUnitsToLocalUnits(float units) => units / scale;
    public float ConvertLocalUnitsToWorldUnits(float units) => scale * units;
}
