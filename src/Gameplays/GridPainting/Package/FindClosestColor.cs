namespace Orvane.Gameplays.GridPainting;

/// <summary>The thread that is nearest to a colour; of equally near ones the first.</summary>
public static class FindClosestColor
{
    public static DMCColor MatchWithClosesColor(IReadOnlyList<DMCColor> colorsToMatchWith, Color targetColor) =>
        colorsToMatchWith.ElementAtOrDefault(GetClosestColorIndex(colorsToMatchWith, targetColor));

    /// <summary>-1 among none.</summary>
    public static int GetClosestColorIndex(IReadOnlyList<DMCColor> colorsToMatchWith, Color targetColor) =>
        colorsToMatchWith.Count == 0 ? -1 : colorsToMatchWith.Index().MinBy(thread => ColorDistance(thread.Item.CurrentColor, targetColor)).Index;

    public static float ColorDistance(Color c1, Color c2) => Vector3.DistanceSquared(c1.ToVector().AsVector3(), c2.ToVector().AsVector3());

    /// <summary>The place in the palette for each pixel, row by row; -1 for an empty one.</summary>
    public static int[] GetSlots(IReadOnlyList<DMCColor> palette, Texture image, Func<Rgba, bool> isEmpty)
    {
        var pixels = image.Colors.ToArray();
        var slots = pixels.Distinct().ToDictionary(pixel => pixel, pixel => isEmpty(pixel) ? -1 : GetClosestColorIndex(palette, pixel));
        return Array.ConvertAll(pixels, pixel => slots[pixel] >= 0 && palette[slots[pixel]].IsTransparent ? -1 : slots[pixel]);
    }
}
