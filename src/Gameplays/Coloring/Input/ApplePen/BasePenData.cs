namespace Orvane.Gameplays.Coloring;

/// <summary>The brush of a pen, measured in finger sizes: its half width, and how far it leans away from the tip.</summary>
public class BasePenData
{
    public float radius { get; set; }
    public float displacementX { get; set; }
    public float displacementY { get; set; }
}
