namespace Orvane.Gameplays.Coloring;

/// <summary>Tells how fine outlines must be at a zoom: larger values give finer ones.</summary>
public abstract class LODDesignator
{
    /// <param name="phase">0 from afar, 1 from near.</param>
    public abstract float GetValueAt(float phase);
}
