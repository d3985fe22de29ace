namespace Orvane.Gameplays.Jigsaw;

/// <param name="SoftLimit">Where resistance begins.</param>
/// <param name="HardLimit">What can never be passed; below the soft limit for a lower bound.</param>
/// <param name="BounceCurve">The share of a movement that passes, by the depth between the limits.</param>
public readonly record struct BounceParameters(float SoftLimit, float HardLimit, float ReturnTime, Curve BounceCurve, Curve ReturnCurve)
{
    public bool IsSoftLimitsBiggerThenHardLimit => SoftLimit > HardLimit;

    public static BounceParameters Load(string name) => PuzzleAssets.Load<BounceParametersSO>(name).AsBounceParameters();

    public static float GetEvaluatedValueFromCurve(Curve curve, float factor) => curve.Evaluate(Math.Clamp(factor, 0, 1));

    public float GetEvaluatedValueFromBounceCurve(float factor) => GetEvaluatedValueFromCurve(BounceCurve, factor);

    public float GetEvaluatedValueFromReturnCurve(float factor) => GetEvaluatedValueFromCurve(ReturnCurve, factor);
}

public sealed class BounceParametersSO : DataAsset
{
    [Field] private float softLimit;
    [Field] private float hardLimit;
    [Field] private float returnTime = 0.3f;
    [Field] private Curve bounceCurve = Curve.Linear(0, 1, 1, 0);
    [Field] private Curve returnCurve = new(new CurveKey(0, 0, 0, 2), new CurveKey(1, 1));

    public BounceParameters AsBounceParameters() => new(softLimit, hardLimit, returnTime, bounceCurve, returnCurve);
}

/// <summary>A limit like a rubber band: it gives way less and less, and pulls back when it is let go.</summary>
public class Bounce
{
    private readonly FrameStep pull;
    private float startValue;
    private float time;

    public Bounce(BounceParameters parameters, IUpdater updater) =>
        (Parameters, HardLimit, pull) = (parameters, parameters.HardLimit, new FrameStep(updater, Pull));

    /// <summary>The value on its way back.</summary>
    public event Action<float>? OnUpdate;

    protected BounceParameters Parameters { get; }
    protected float HardLimit { get; set; }

    /// <summary>How far a movement gets.</summary>
    public float Calculate(float oldValue, float newValue)
    {
        var (soft, outward) = (Parameters.SoftLimit, Parameters.IsSoftLimitsBiggerThenHardLimit ? -1 : 1);
        if (MathMethods.Approximately(newValue, oldValue)) return oldValue;
        if ((newValue - soft) * outward <= 0) return newValue;

        var depth = Math.Min(Math.Abs((newValue - soft) / (HardLimit - soft)), 1);
        if (MathMethods.Approximately(depth, 1)) return HardLimit;

        var value = oldValue + (newValue - oldValue) * Parameters.GetEvaluatedValueFromBounceCurve(depth);
        return (value - HardLimit) * outward > 0 ? HardLimit : value;
    }

    public void StartPull(float value) => (startValue, time, pull.IsOn) = (value, 0, true);

    public void StopPull() => pull.IsOn = false;

    private void Pull(float seconds)
    {
        time += seconds;
        pull.IsOn = time.IsLowerThanApproximately(Parameters.ReturnTime);
        var share = Math.Clamp(Parameters.GetEvaluatedValueFromReturnCurve(time / Parameters.ReturnTime), 0, 1);
        OnUpdate?.Invoke(pull.IsOn ? float.Lerp(startValue, Parameters.SoftLimit, share) : Parameters.SoftLimit);
    }
}

public sealed class ScalableBounce(BounceParameters parameters, IUpdater updater) : Bounce(parameters, updater)
{
    /// <summary>Stretches the zone of resistance, from its configured size.</summary>
    public void ReCalculateHardLimit(float scale) => HardLimit = float.Lerp(Parameters.SoftLimit, Parameters.HardLimit, scale);
}
