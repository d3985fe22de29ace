namespace Orvane.Gameplays.GridPainting;

/// <summary>One edge of the area in which the camera may look, which runs from 0 to 1.</summary>
public sealed class BounceParametersSO : DataAsset
{
    /// <summary>Where the resistance begins, and the view comes back to.</summary>
    [Field] public float SoftLimit { get; set; }

    /// <summary>What no drag reaches.</summary>
    [Field] public float HardLimit { get; set; }

    [Field] public float ReturnTime { get; set; } = 0.3f;
    [Field] public Curve ReturnCurve { get; set; } = new(new CurveKey(0, 0, 2, 2), new CurveKey(1, 1));

    public float GetEvaluatedValueFromReturnCurve(float factor) => ReturnCurve.Evaluate(Math.Clamp(factor, 0, 1));
}

/// <summary>Resists like a rubber band beyond an edge, and springs back to it.</summary>
public sealed class Bounce(BounceParametersSO parameters, Action<float> onUpdate)
{
    private const float RubberBandConstant = 0.55f;

    private float? _startValue;
    private float _currentReturnTime;

    public float RubberBand(float value)
    {
        var (beyond, room) = (value - parameters.SoftLimit, parameters.HardLimit - parameters.SoftLimit);
        if (!IsBeyond(value)) return value;
        if (Math.Abs(room) < 1e-6f) return parameters.SoftLimit;
        return parameters.SoftLimit + room * (1 - 1 / (beyond * RubberBandConstant / room + 1));
    }

    /// <summary>Springs back, if the value lies beyond the edge.</summary>
    public void StartPull(float value)
    {
        if (IsBeyond(value) && !MathMethods.Approximately(value, parameters.SoftLimit)) (_startValue, _currentReturnTime) = (value, 0);
    }

    public void StopPull() => _startValue = null;

    public void Update(float deltaTime)
    {
        if (_startValue is not { } start) return;
        _currentReturnTime += deltaTime;
        var isOver = _currentReturnTime >= parameters.ReturnTime;
        if (isOver) StopPull();
        var share = isOver ? 1 : Math.Clamp(parameters.GetEvaluatedValueFromReturnCurve(_currentReturnTime / parameters.ReturnTime), 0, 1);
        onUpdate(float.Lerp(start, parameters.SoftLimit, share));
    }

    private bool IsBeyond(float value) => parameters.SoftLimit > parameters.HardLimit ? value < parameters.SoftLimit : value > parameters.SoftLimit;
}
