namespace Orvane.Engine;

/// <summary>A point that a curve passes, and how steeply it comes and goes there.</summary>
public readonly record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0)
{
    /// <summary>Reads a key as asset files have it: time and value, such as "0.5,1", and perhaps both tangents.</summary>
    public static CurveKey Parse(string text) => text.Split(',').Select(part => float.Parse(part, System.Globalization.CultureInfo.InvariantCulture)).ToArray() switch
    {
        [var time, var value] => new CurveKey(time, value),
        [var time, var value, var inTangent, var outTangent] => new CurveKey(time, value, inTangent, outTangent),
        _ => throw new FormatException($"A curve has keys of two or four numbers, not '{text}'."),
    };
}

/// <summary>A value over time through keys with tangents. Before the first key and after the last it holds their values.</summary>
public sealed class Curve
{
    private CurveKey[] keys;

    public Curve(params CurveKey[] keys) => this.keys = [.. keys.OrderBy(key => key.Time)];

    public Curve() => keys = [];

    /// <summary>Eases in and out between two points.</summary>
    public static Curve EaseInOut(float startTime = 0, float startValue = 0, float endTime = 1, float endValue = 1) =>
        new(new CurveKey(startTime, startValue), new CurveKey(endTime, endValue));

    public static Curve Linear(float startTime = 0, float startValue = 0, float endTime = 1, float endValue = 1)
    {
        var slope = endTime > startTime ? (endValue - startValue) / (endTime - startTime) : 0;
        return new Curve(new CurveKey(startTime, startValue, slope, slope), new CurveKey(endTime, endValue, slope, slope));
    }

    [Field] public CurveKey[] Keys { get => keys; set => keys = [.. value.OrderBy(key => key.Time)]; }

    public float Evaluate(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        if (time >= keys[^1].Time) return keys[^1].Value;

        var next = 1;
        while (keys[next].Time <= time) next++;
        var (from, to) = (keys[next - 1], keys[next]);
        // An endless slope stands for a step.
        if (float.IsInfinity(from.OutTangent) || float.IsInfinity(to.InTangent)) return from.Value;

        var length = to.Time - from.Time;
        var t = (time - from.Time) / length;
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * length * from.OutTangent
            + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * length * to.InTangent;
    }

    public Curve Copy() => new(keys);
}
