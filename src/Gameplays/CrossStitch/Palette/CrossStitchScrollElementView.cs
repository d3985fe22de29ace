namespace Orvane.Gameplays.CrossStitch;

/// <summary>A colour of the palette as a cross on a patch of cloth, whose symbol turns white from below as the colour is used up.</summary>
public sealed class CrossStitchScrollElementView : ScrollElementView
{
    [Field] private Image backgroundRotator = null!;
    [Field] private Image crossImage = null!;
    [Field] private Image frameImage = null!;
    [Field] private Image symbolBack = null!;
    [Field] private RectangleMask frontMask = null!;
    [Field] private Image underline = null!;
    [Field] private Color cloth = Color.White;
    [Field] private Color darkCloth = Color.Black;
    [Field] private float selectedYOffset = 8;
    [Field] private float underlineSelectedWidth = 32;
    [Field] private float underlineCollapsedWidth = 4;
    [Field] private float selectAnimDuration = 0.18f;
    private float _glyphBottomNorm;
    private float _glyphTopNorm = 1;
    private float _bgTargetZ;
    private Tween[] selecting = [];

    public override void SetSymbolSprite(Sprite? sprite)
    {
        base.SetSymbolSprite(sprite);
        if (sprite is { Texture.IsReadable: true }) ComputeGlyphVerticalBounds(sprite);
    }

    private void ComputeGlyphVerticalBounds(Sprite symbol)
    {
        var (x, y, width, height) = ((int)symbol.Area.X, (int)symbol.Area.Y, (int)symbol.Area.Width, (int)symbol.Area.Height);
        var inked = Enumerable.Range(0, height).Where(row => symbol.Texture.GetPixels(x, y + row, width, 1).Any(pixel => pixel.A > 0.02f)).ToList();
        if (inked.Count > 0) (_glyphBottomNorm, _glyphTopNorm) = (inked[0] / (float)height, (inked[^1] + 1f) / height);
    }

    public override void SetProgress(float progress)
    {
        base.SetProgress(progress);
        frontMask.Insets = new Insets(0, frontMask.Rectangle.Height * (1 - float.Lerp(_glyphBottomNorm, _glyphTopNorm, progress)), 0, 0);
    }

    public override void SetSelectedFrameVisible(bool isVisible)
    {
        foreach (var tween in selecting) tween.Kill();
        _bgTargetZ = (_bgTargetZ + 90) % 360;
        underline.Enabled = true;
        var line = underline.Rectangle.SizeDelta with { X = isVisible ? underlineSelectedWidth : underlineCollapsedWidth };
        selecting =
        [
            selectedAnimationObject.Rectangle!.TweenAnchoredPosition(new Vector2(0, isVisible ? selectedYOffset : 0), selectAnimDuration),
            backgroundRotator.Node.TweenTurn(new Vector3(0, 0, _bgTargetZ), selectAnimDuration),
            underline.Rectangle.TweenSizeDelta(line, selectAnimDuration).OnEnd(() => underline.Enabled = isVisible),
        ];
        foreach (var tween in selecting) tween.Ease(Easing.OutCubic);
    }

    public override void ApplyColors(Color primary, Color complementary, bool isDark, bool isDarkMode)
    {
        base.ApplyColors(primary, complementary, isDark, isDarkMode);
        (backgroundRotator.Color, crossImage.Color) = (isDarkMode ? darkCloth : cloth, primary);
        (frameImage.Enabled, frameImage.Color) = (!isDark || isDarkMode, complementary);
        symbolBack.Color = isDark ? complementary : CrossStitchSwatchColorMath.ComputeLightVariant(complementary);
        underline.Color = isDark == isDarkMode ? complementary : primary;
        SetEdge(symbolBack);
    }
}
