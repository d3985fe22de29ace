namespace Orvane.Gameplays.Coloring;

/// <summary>Stands for an element that is not drawn yet.</summary>
public sealed class SVGHiddenLayer
{
    public SVGHiddenLayer(SVGObject svgObject, float vpm)
    {
        (this.svgObject, this.vpm) = (svgObject, vpm);
        svgObject.HiddenLayer = this;
    }

    public SVGObject svgObject { get; }

    /// <summary>The detail in which it is to be drawn.</summary>
    public float vpm { get; set; }

    /// <summary>The spot's place in its shape, once somebody has looked for it.</summary>
    public int index { get; set; } = -1;
}
