/*
 * Turns a phase into a level of detail between two bounds, by way of a curve.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>A detail that changes by a curve.</summary>
public sealed class AnalogLODDesignator : LODDesignator
{
    [Field] private Curve LODsCurve = Curve.Linear();
    [Field] private int minLOD = 0;
    [Field] private int maxLOD = 1;

    /// <summary>
    /// With bounds 1 and 3, a curve value of 0.5 gives 0.5 * 2 + 1 = 2; the clamp keeps
    /// overshooting curves within the bounds.
    /// </summary>
    public override float GetValueAt(float phase) => Math.Clamp(LODsCurve.Evaluate(phase), 0, 1) * (maxLOD - minLOD) + minLOD;
}
