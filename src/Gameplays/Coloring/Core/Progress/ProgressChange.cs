namespace Orvane.Gameplays.Coloring;

/// <summary>A wish to colour one spot.</summary>
public readonly record struct ColoringInputData(int shapeID, int spotLocalID, int colorID);

/// <summary>Something that must be drawn anew: one spot, or a whole shape with its borders when it has just been completed.</summary>
public sealed record ProgressChange(int ShapeID, int SpotLocalID, int ColorID, bool RefreshEntireShape)
{
    public static ProgressChange OfSpot(ColoringInputData input) => new(input.shapeID, input.spotLocalID, input.colorID, false);
    public static ProgressChange OfShape(int shapeID) => new(shapeID, 0, 0, true);
}
