/*
 * Shows one palette colour as a gem with its symbol, progress, selection frame and finished mark.
 * Progress moves a fill and a text mask together, while ApplyColors spreads the colour and its
 * complement over the images.
 */
namespace Orvane.Gameplays.DiamondPainting;

/// <summary>A colour of the palette as a gem, whose table turns white from below as the colour is used up.</summary>
public sealed class DiamondScrollElementView : ScrollElementView
{
    [Field] private Image baseSprite = null!;
    [Field] private Image centerSprite = null!;
    [Field] private Image progressImage = null!;
    [Field] private Image selectedFrame = null!;
    [Field] private Image firstSymbolImage = null!;
    [Field] private Image secondSymbolImage = null!;
    [Field] private RectangleMask textMask = null!;
    [Field] private Image finishedMark = null!;

    public override void SetProgress(float progress)
    {
        base.SetProgress(progress);
        progressImage.FillAmount = progress;
        // Leaves open the same share of the height as the fill covers: at a progress of 0.25 and a
        // height of 80 the inset is 60, and 20 remain.
        textMask.Insets = new Insets(0, (1 - progress) * textMask.Rectangle.Height, 0, 0);
    }

    public override void SetSelectedFrameVisible(bool isVisible) => selectedFrame.Node.SetActive(isVisible);

    public override void ApplyColors(Color primary, Color complementary, bool isDark, bool isDarkMode)
    {
        base.ApplyColors(primary, complementary, isDark, isDarkMode);
        // For a dark gem the accent is its own colour, otherwise the complement. The first symbol
        // differs from the accent only on gems that are not dark, where it is white.
        var (accent, pale) = isDark ? (primary, complementary) : (complementary, primary);
        (baseSprite.Color, centerSprite.Color) = (primary, complementary);
        (firstSymbolImage.Color, secondSymbolImage.Color, finishedMark.Color) = (isDark ? primary : Color.White, accent, accent);
        // Here isDarkMode matters only for the frame, whereas isDark speaks of the gem's colour.
        selectedFrame.Color = isDarkMode ? pale : accent;
        SetEdge(firstSymbolImage);
        SetEdge(secondSymbolImage);
    }
}
