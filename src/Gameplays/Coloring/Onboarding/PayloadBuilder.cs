using Orvane.Engine.Json;

namespace Orvane.Gameplays.Coloring;

/// <summary>Writes down what a player has done.</summary>
public sealed class PayloadBuilder
{
    private const string DRAG_TYPE = "Drag";
    private const string SHAPE_SELECT_TYPE = "ShapeSelect";
    private const string SINGLE_COLORING_TAP_TYPE = "SingleColoringTap";
    private const string SELECT_COLOR_FROM_PALETTE = "SelectColorFromPalette";
    private const string FOCUS_COLOR_FROM_PALETTE = "FocusColorFromPalette";

    public JsonObject BuildDragPayload(InputDevice device, DragType dragType, long durationInMillis, float distanceInPixels, int seconds)
    {
        var payload = Begin(DRAG_TYPE, seconds);
        payload["device"] = device.ToString();
        payload["dragType"] = dragType.ToString();
        payload["durationInMillis"] = durationInMillis;
        payload["distanceInPixels"] = FloatMethods.Round(distanceInPixels, 2);
        return payload;
    }

    public JsonObject BuildShapeSelectPayload(InputDevice device, int seconds)
    {
        var payload = Begin(SHAPE_SELECT_TYPE, seconds);
        payload["device"] = device.ToString();
        return payload;
    }

    public JsonObject BuildSingleColoringTapPayload(InputDevice device, float shapePercentage, int seconds)
    {
        var payload = Begin(SINGLE_COLORING_TAP_TYPE, seconds);
        payload["shapePercentage"] = FloatMethods.Round(shapePercentage, 2);
        payload["device"] = device.ToString();
        return payload;
    }

    public JsonObject BuildSelectColorFromPalettePayload(int colorID, int seconds) => BuildColorPayload(SELECT_COLOR_FROM_PALETTE, colorID, seconds);

    public JsonObject BuildFocusColorFromPalettePayload(int colorID, int seconds) => BuildColorPayload(FOCUS_COLOR_FROM_PALETTE, colorID, seconds);

    private static JsonObject BuildColorPayload(string type, int colorID, int seconds)
    {
        var payload = Begin(type, seconds);
        payload["colorId"] = colorID;
        return payload;
    }

    private static JsonObject Begin(string type, int seconds) => new() { ["type"] = type, ["timeSinceArtStartInSeconds"] = seconds };
}
