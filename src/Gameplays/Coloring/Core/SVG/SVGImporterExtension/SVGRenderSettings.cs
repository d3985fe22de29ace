namespace Orvane.Gameplays.Coloring;

/// <summary>What one pass over the picture is to do.</summary>
public sealed class SVGRenderSettings
{
    /// <summary>Leave out what lies beyond <see cref="ClippingRect"/>.</summary>
    public bool UseClippingRect { get; set; }

    /// <summary>In units of the document.</summary>
    public Rect ClippingRect { get; set; }

    /// <summary>Change what is there already, instead of building everything.</summary>
    public bool SoftRefresh { get; set; }

    public bool RefreshOnlySpots { get; set; }

    /// <summary>The detail: larger numbers give finer outlines.</summary>
    public int Vpm { get; set; } = 5;
}
