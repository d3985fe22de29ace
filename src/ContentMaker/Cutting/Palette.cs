using SkiaSharp;

namespace Orvane.ContentMaker.Cutting;

/// <summary>Puts the colours of a picture into an order in which they are easily found again: greys, then around the colour circle, dark before light.</summary>
internal static class Palette
{
    public static List<SKColor> Order(IEnumerable<SKColor> colors) =>
        [.. colors.Distinct().OrderBy(Family).ThenBy(Lightness).ThenBy(color => (uint)color)];

    private static int Family(SKColor color)
    {
        color.ToHsl(out var hue, out var saturation, out _);
        var strength = Math.Max(color.Red, Math.Max(color.Green, color.Blue)) - Math.Min(color.Red, Math.Min(color.Green, color.Blue));
        return saturation == 0 || strength < 20 ? 0 : 1 + (int)((hue + 20) % 360 / 40);
    }

    private static double Lightness(SKColor color) => 0.3 * color.Red + 0.59 * color.Green + 0.11 * color.Blue;
}
