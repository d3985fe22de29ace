using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Shows the lines between shapes, in the colour of the theme.</summary>
public sealed class SVGImageLinesRenderer : SVGImageRenderer
{
    private static readonly Rgba MapColor = new(0, 0, 255);

    [Inject] private readonly IThemesManager _themesManager = null!;
    private Rgba linesColor;

    public Rgba LinesColor { set => linesColor = value; }

    /// <summary>Counts from the next picture on, or from <see cref="SetOriginalColor"/>.</summary>
    public void SetLineColor(Color color) => linesColor = color;

    public void SetColor(Rgba color)
    {
        foreach (var renderer in ArtMeshRenderers) renderer.SetColorWithoutAlpha(color);
    }

    public void SetOriginalColor() => SetColor(linesColor);

    /// <summary>For the map of what is coloured.</summary>
    public void TurnOnRGBMode() => SetColor(MapColor);

    protected override void InitSVG()
    {
        base.InitSVG();
        foreach (var element in SVGDocument.RootElement.ElementList) element.Paintable.StrokeColor = linesColor;
    }

    protected override void OnEnabled() => _themesManager.RegisterForColorChange(SetLineColor, ColorPlacement.GamePlayLines);

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(SetLineColor);
}
