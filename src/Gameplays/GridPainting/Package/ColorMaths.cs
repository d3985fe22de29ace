namespace Orvane.Gameplays.GridPainting;

/// <summary>Hue, saturation and lightness, each from 0 to 1.</summary>
public readonly record struct HSL(float H, float S, float L)
{
    public static HSL RGBToHSL(Color color)
    {
        var (most, least) = (Math.Max(color.R, Math.Max(color.G, color.B)), Math.Min(color.R, Math.Min(color.G, color.B)));
        var lightness = (most + least) / 2;
        return MathMethods.Approximately(most, least)
            ? new HSL(0, 0, lightness)
            : new HSL(color.ToHsv().Hue, (most - least) / (1 - Math.Abs(2 * lightness - 1)), lightness);
    }

    public static Color HSLToRGB(float hue, float saturation, float lightness)
    {
        var most = lightness + saturation * Math.Min(lightness, 1 - lightness);
        var least = 2 * lightness - most;
        return new Color(HueToRGB(least, most, hue + 1 / 3f), HueToRGB(least, most, hue), HueToRGB(least, most, hue - 1 / 3f));
    }

    public static float HueToRGB(float least, float most, float hue)
    {
        var sixths = 6 * (hue - MathF.Floor(hue));
        return float.Lerp(least, most, Math.Clamp(Math.Min(sixths, 4 - sixths), 0, 1));
    }

    public Color ToColor() => HSLToRGB(H, S, L);
}

public static class ColorMaths
{
    /// <summary>Equal but for rounding.</summary>
    public static bool IsNear(this Color color, Color other) => Vector4.DistanceSquared(color.ToVector(), other.ToVector()) < 9.99999944e-11f;

    public static float RGBToLightness(this Color color) => HSL.RGBToHSL(color).L;

    public static float Luminance(this Color color) => 0.2126f * color.R + 0.7152f * color.G + 0.0722f * color.B;

    public static Color Map(this Color color, Func<float, float> change) => new(change(color.R), change(color.G), change(color.B), color.A);
}

public static class ColorTypeCategorisation
{
    /// <summary>Black or white, whichever can be read on the colour.</summary>
    public static Color CategoriseColor(Color baseColor) => GetLabL(baseColor) > 50 ? Color.Black : Color.White;

    public static int GetLabL(Color color)
    {
        var light = color.ToLinear().Luminance();
        return (int)(light > 0.008856f ? 116 * MathF.Cbrt(light) - 16 : 903.3f * light);
    }
}
