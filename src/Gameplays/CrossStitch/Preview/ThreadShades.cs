namespace Orvane.Gameplays.CrossStitch;

/// <summary>The body, the shade and the gleam of a thread in a preview.</summary>
public static class ThreadShades
{
    private const float SOURCE_L_LO = 0.05f;
    private const float SOURCE_L_HI = 0.92f;
    private const float NEUTRAL_CHROMA_EPS = 0.015686275f;

    /// <summary>Neither black nor white, so that there is room for shade and gleam.</summary>
    public static Color BakeSourcePixel(Color color)
    {
        var thread = HSL.RGBToHSL(SanitizeNeutral(color));
        return HSL.HSLToRGB(thread.H, thread.S, float.Lerp(SOURCE_L_LO, SOURCE_L_HI, Math.Clamp(thread.L, 0, 1)));
    }

    public static Color MakeDarkLinear(Color light)
    {
        var pure = (HSL.RGBToHSL(light) with { L = 0.5f }).ToColor().Map(part => 0.4f + 0.6f * OverlayBlack(part));
        return new Color(light.R * pure.R, light.G * pure.G, light.B * pure.B);
    }

    public static Color MakeLightLinear(Color light)
    {
        var lift = 0.25f * (1.8f * light.RGBToLightness() + 0.1f);
        return new Color(LightChannel(light.R, lift), LightChannel(light.G, lift), LightChannel(light.B, lift));
    }

    /// <summary>The faint cast that compression leaves in a grey would grow into a colour.</summary>
    private static Color SanitizeNeutral(Color color)
    {
        var (lightness, value) = (color.RGBToLightness(), color.ToHsv().Value);
        return 2 * (value - lightness) <= NEUTRAL_CHROMA_EPS + 1e-6f ? new Color(lightness, lightness, lightness) : color;
    }

    private static float OverlayBlack(float part) => Math.Clamp(part < 0.5f ? 0.4f * part : 1 - 1.6f * (1 - part), 0, 1);

    private static float LightChannel(float part, float lift) => Math.Clamp((part + 1 - (1 - part) * (1 - part - lift)) / 2, 0, 1);
}
