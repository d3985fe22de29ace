namespace Orvane.Gameplays.CrossStitch;

/// <summary>The colour that goes with a thread on its button.</summary>
public static class CrossStitchSwatchColorMath
{
    private const float LIGHT_BASE_MIX_BACK = 0.25f;
    private const float DARK_BASE_MIX_BACK = 0.4f;
    private const float DARK_BASE_EXTRA_DARKEN_MAX = 0.5f;
    private const float DARK_BASE_EXTRA_DARKEN_PIVOT = 0.5f;
    private const float DARK_SAT_RECONCILE_LIGHTNESS_FLOOR = 0.45f;
    private const float DARK_COMPANION_BRIGHTEN = 0.2f;

    /// <summary>For a dark thread.</summary>
    public static Color ComputeLightVariant(Color color)
    {
        var (light, hsl) = (color.ToLinear(), HSL.RGBToHSL(color.ToLinear()));
        var mixed = Color.Lerp((hsl with { L = (hsl.L + 1) / 2 }).ToColor(), light, LIGHT_BASE_MIX_BACK);
        var darken = DARK_BASE_EXTRA_DARKEN_MAX * Math.Max(1 - color.RGBToLightness() / DARK_BASE_EXTRA_DARKEN_PIVOT, 0);
        return mixed.Map(part => part * (1 - darken)).ToGamma();
    }

    /// <summary>For a light thread.</summary>
    public static Color ComputeDarkVariant(Color color)
    {
        var (light, own) = (color.ToLinear(), HSL.RGBToHSL(color));
        var (lightness, most) = (HSL.RGBToHSL(light).L, Math.Max(light.ToHsv().Value, 1e-6f));
        var dim = HSL.RGBToHSL(light.Map(part => part * 0.3f * lightness));
        var hue = HSL.RGBToHSL(light.Map(part => Math.Max(2 * part / most - 1, 0))).H;
        var mixed = HSL.RGBToHSL(Color.Lerp(new HSL(hue, dim.S * (2 - dim.S), dim.L).ToColor(), light, DARK_BASE_MIX_BACK).ToGamma());
        var share = Math.Max((own.L - DARK_SAT_RECONCILE_LIGHTNESS_FLOOR) / (1 - DARK_SAT_RECONCILE_LIGHTNESS_FLOOR), 0);
        return new HSL(mixed.H, float.Lerp(own.S, mixed.S, share), float.Lerp(mixed.L, 1, DARK_COMPANION_BRIGHTEN)).ToColor();
    }
}
