/*
 * Settles an element's paint when it is built: each value comes from its own attribute or, failing
 * that, from the inherited paint. Later changes to the inherited paint do not reach it. Opacity is
 * kept apart from the colours and applied when FillColor or StrokeColor is read. After that,
 * SetVisible, SetColor and the StrokeColor setter change what is seen.
 */
namespace Orvane.Gameplays.Coloring;

public enum SVGVisibility { Visible = 0, Hidden = 1, Collapse = 2 }

/// <summary>How an element is painted. What it does not say itself comes from the element around it.</summary>
public sealed class SVGPaintable
{
    private Color? fill;
    private Color? stroke;

    /// <summary>
    /// Paint with nothing to inherit from: a black fill and no stroke, though the stroke width is
    /// already 1.
    /// </summary>
    public SVGPaintable() => fill = Color.Black;

    public SVGPaintable(SVGPaintable inherited, AttributeList attributes)
    {
        fill = ReadColor(attributes["fill"], inherited.fill);
        stroke = ReadColor(attributes["stroke"], inherited.stroke);
        StrokeWidth = attributes["stroke-width"] is { Length: > 0 } width ? FloatMethodsForSvg.FloatFromString(width) : inherited.StrokeWidth;
        Join = attributes["stroke-linejoin"] switch { "round" => StrokeJoin.Round, "bevel" => StrokeJoin.Bevel, "miter" => StrokeJoin.Miter, _ => inherited.Join };
        Cap = attributes["stroke-linecap"] switch { "round" => StrokeCap.Round, "square" => StrokeCap.Square, "butt" => StrokeCap.Butt, _ => inherited.Cap };
        // Opacity multiplies from element to element instead of being replaced: 0.5 inside 0.5
        // gives 0.25. The element's own value is first held between 0 and 1.
        Opacity = inherited.Opacity * (attributes["opacity"] is { Length: > 0 } opacity ? Math.Clamp(FloatMethodsForSvg.FloatFromString(opacity), 0, 1) : 1);
        visibility = attributes["visibility"] switch { "hidden" => SVGVisibility.Hidden, "collapse" => SVGVisibility.Collapse, "visible" => SVGVisibility.Visible, _ => inherited.visibility };
    }

    /// <summary>Whether the element is drawn, or waits until it is coloured.</summary>
    public SVGVisibility visibility { get; private set; }

    /// <summary>The colour in the palette that the element is to get.</summary>
    public byte CorrectColor { get; set; }

    public float StrokeWidth { get; } = 1;
    public StrokeJoin Join { get; }
    public StrokeCap Cap { get; }
    public float Opacity { get; } = 1;

    public bool HasFill => fill is not null;
    public bool HasStroke => stroke is not null && StrokeWidth > 0;
    public Color FillColor => WithOpacity(fill);
    public Color StrokeColor { get => WithOpacity(stroke); set => stroke = value; }

    public void SetVisible(bool isVisible) => visibility = isVisible ? SVGVisibility.Visible : SVGVisibility.Hidden;

    public void SetColor(Color color) => fill = color;

    private Color WithOpacity(Color? color) => color is { } known ? known with { A = known.A * Opacity } : Color.Clear;

    /// <summary>
    /// Text that cannot be read as a colour gives null, which means no paint at all and not the
    /// inherited colour.
    /// </summary>
    private static Color? ReadColor(string text, Color? inherited) =>
        text.Length == 0 || text == "inherit" ? inherited : Color.TryParse(text, out var color) ? color : null;
}
