namespace Orvane.Gameplays.CrossStitch;

[AutoRegisterComponent]
public sealed class CrossStitchScrollElementComponent() : ScrollElementComponent<CrossStitchScrollElementView>("CrossStitchScrollElement"), IScrollElementComponent
{
    protected override IScrollElementController Control(CrossStitchScrollElementView view, ScrollColor scrollColor) =>
        new CrossStitchScrollElementController(view, scrollColor);
}

public sealed class CrossStitchScrollElementController(IScrollElementView view, ScrollColor scrollColor) : ScrollElementController(view, scrollColor)
{
    protected override Color GetComplement(bool isDark) =>
        isDark ? CrossStitchSwatchColorMath.ComputeLightVariant(Color) : CrossStitchSwatchColorMath.ComputeDarkVariant(Color);
}
