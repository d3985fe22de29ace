/*
 * Supplies the palette's gem buttons with their controller, which derives a second colour from the
 * gem's own. Dark colours get a lighter partner, and the others one that is more saturated and of
 * medium brightness.
 */
namespace Orvane.Gameplays.DiamondPainting;

[AutoRegisterComponent]
public sealed class DiamondScrollElementComponent() : ScrollElementComponent<DiamondScrollElementView>("DiamondScrollElement"), IScrollElementComponent
{
    protected override IScrollElementController Control(DiamondScrollElementView view, ScrollColor scrollColor) =>
        new DiamondScrollElementController(view, scrollColor);
}

public sealed class DiamondScrollElementController(IScrollElementView view, ScrollColor scrollColor) : ScrollElementController(view, scrollColor)
{
    private const float DARK_LERP_TO_WHITE = 0.35f;
    private const float DARK_OVERLAY_ALPHA = 0.35f;
    private const float BRIGHT_TARGET_VALUE = 0.5f;
    private const float BRIGHT_VALUE_LERP_FACTOR = 0.4f;
    private const float BRIGHT_TARGET_SATURATION_HSV = 1;
    private const float BRIGHT_SAT_LERP_FACTOR_HSV = 0.7f;

    public static Color ComputeDarkComplement(Color color)
    {
        // Black becomes 0.35 here; the overlay doubles that to 0.7, and the final mix gives about
        // 0.47.
        var lighter = Color.Lerp(color, Color.White, DARK_LERP_TO_WHITE);
        return Color.Lerp(lighter, lighter.Map(OverlayWhite), DARK_OVERLAY_ALPHA);
    }

    public static Color ComputeBrightComplementHSV(Color color)
    {
        var (hue, saturation, value) = color.ToHsv();
        // The pull towards full saturation grows with the saturation itself: 0.5 becomes 0.675,
        // while a pure grey stays at 0 and gets no tint. A value of 1 drops to 0.8, and one of 0.2
        // rises to 0.32.
        return Color.FromHsv(hue, float.Lerp(saturation, BRIGHT_TARGET_SATURATION_HSV, saturation * BRIGHT_SAT_LERP_FACTOR_HSV),
            float.Lerp(value, BRIGHT_TARGET_VALUE, BRIGHT_VALUE_LERP_FACTOR));
    }

    protected override Color GetComplement(bool isDark) => isDark ? ComputeDarkComplement(Color) : ComputeBrightComplementHSV(Color);

    /// <summary>
    /// The overlay blend with white as the top layer: parts from 0.5 upwards become 1.
    /// </summary>
    private static float OverlayWhite(float part) => Math.Min(2 * part, 1);
}
