namespace Orvane.Gameplays.DiamondPainting;

/// <summary>A colour of the palette as a gem, whose table turns white from below as the colour is used up.</summary>
public sealed class DiamondScrollElementView : ScrollElementView
{
    private const float DARK_LERP_TO_WHITE = 0.35f;
    private const float DARK_OVERLAY_ALPHA = 0.35f;
    private const float BRIGHT_TARGET_VALUE = 0.5f;
    private const float BRIGHT_VALUE_LERP_FACTOR = 0.4f;
    private const float BRIGHT_SAT_LERP_FACTOR_HSV = 0.7f;

    [Field] private Image baseSprite = null!;
    [Field] private Image centerSprite = null!;
    [Field] private Image progressImage = null!;
    [Field] private Image selectedFrame = null!;
    [Field] private Image firstSymbolImage = null!;
    [Field] private Image secondSymbolImage = null!;
    [Field] private RectangleMask textMask = null!;
    [Field] private Image finishedMark = null!;

    public static Color ComputeDarkComplement(Color color) => color.Map(part =>
    {
        var lighter = float.Lerp(part, 1, DARK_LERP_TO_WHITE);
        return float.Lerp(lighter, Math.Min(2 * lighter, 1), DARK_OVERLAY_ALPHA);
    });

    public static Color ComputeBrightComplementHSV(Color color)
    {
        var (hue, saturation, value) = color.ToHsv();
        return Color.FromHsv(
            hue, float.Lerp(saturation, 1, saturation * BRIGHT_SAT_LERP_FACTOR_HSV), float.Lerp(value, BRIGHT_TARGET_VALUE, BRIGHT_VALUE_LERP_FACTOR));
    }

    protected override void ShowProgress(float progress)
    {
        progressImage.FillAmount = progress;
        textMask.Insets = new Insets(0, (1 - progress) * textMask.Rectangle.Height, 0, 0);
    }

    protected override void SetSelectedFrameVisible(bool isVisible) => selectedFrame.Node.SetActive(isVisible);

    protected override void ApplyColors(Color primary, bool isDark, bool isDarkMode)
    {
        var complementary = isDark ? ComputeDarkComplement(primary) : ComputeBrightComplementHSV(primary);
        var (accent, pale) = isDark ? (primary, complementary) : (complementary, primary);
        (baseSprite.Color, centerSprite.Color) = (primary, complementary);
        (firstSymbolImage.Color, secondSymbolImage.Color, finishedMark.Color) = (isDark ? primary : Color.White, accent, accent);
        selectedFrame.Color = isDarkMode ? pale : accent;
        SetEdge(firstSymbolImage);
        SetEdge(secondSymbolImage);
    }
}
