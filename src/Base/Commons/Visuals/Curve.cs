using Orvane.Engine;

namespace Orvane.Commons.Curves;

/// <summary>An authored curve that is stretched between two values.</summary>
public class Curve
{
    [Field] public Engine.Curve curve = new();
    [Field] public float min;
    [Field] public float max;

    /// <summary>The value at a share of the way, from 0 to 1.</summary>
    public float GetValue(float factor) => min + (max - min) * curve.Evaluate(Math.Clamp(factor, 0, 1));
}
