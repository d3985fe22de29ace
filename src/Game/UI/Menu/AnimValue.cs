using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>A value that moves between two ends, and can set out anew from wherever it is.</summary>
public sealed class AnimValue<T>(Curve curve, T firstDefaultValue, T secondDefaultValue)
{
    public readonly Curve curve = curve;
    public readonly T firstDefaultValue = firstDefaultValue;
    public readonly T secondDefaultValue = secondDefaultValue;
    public T startValue = firstDefaultValue;
    public T endValue = secondDefaultValue;
    public T currentValue = firstDefaultValue;

    public void SetEndValueToFirstDefault() => endValue = firstDefaultValue;

    public void SetEndValueToSecondDefault() => endValue = secondDefaultValue;

    public void SetCurrentAsStart() => startValue = currentValue;

    public void SetFirstToStartAndSecondToEnd() => (startValue, endValue) = (firstDefaultValue, secondDefaultValue);
}

public static class AnimValueExtensions
{
    public static float CalculateAndSave(this AnimValue<float> animValue, float phase) =>
        animValue.currentValue = float.Lerp(animValue.startValue, animValue.endValue, animValue.curve.Evaluate(phase));
}

public static class AnimationCurveExtensions
{
    /// <summary>Backwards the curve is turned about, so that what eases out on the way there does so on the way back.</summary>
    public static float EvaluateWithPossibleFlip(this Curve curve, float phase, bool isForwardDirection) =>
        isForwardDirection ? curve.Evaluate(phase) : 1 - curve.Evaluate(1 - phase);

    public static float EvaluateWithPossibleFlip(this Curve curve, float phase, AnimDirection direction) =>
        curve.EvaluateWithPossibleFlip(phase, direction != AnimDirection.Backward);
}
