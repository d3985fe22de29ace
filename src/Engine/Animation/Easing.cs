namespace Orvane.Engine;

/// <summary>How a change runs between its start and its end.</summary>
public enum Easing
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InExpo, OutExpo, InOutExpo,
    OutBack,
}

public static class EasingExtensions
{
    /// <summary>The share of the way that is done after a share of the time; exactly 0 and 1 at the ends.</summary>
    public static float Apply(this Easing easing, float time)
    {
        if (time <= 0) return 0;
        if (time >= 1) return 1;

        return easing switch
        {
            Easing.Linear => time,
            Easing.InSine => 1 - MathF.Cos(time * MathF.PI / 2),
            Easing.OutSine => MathF.Sin(time * MathF.PI / 2),
            Easing.InOutSine => (1 - MathF.Cos(time * MathF.PI)) / 2,
            Easing.InQuad => time * time,
            Easing.OutQuad => time * (2 - time),
            Easing.InOutQuad => InOut(time, 2),
            Easing.InCubic => time * time * time,
            Easing.OutCubic => 1 - MathF.Pow(1 - time, 3),
            Easing.InOutCubic => InOut(time, 3),
            Easing.InQuart => MathF.Pow(time, 4),
            Easing.OutQuart => 1 - MathF.Pow(1 - time, 4),
            Easing.InOutQuart => InOut(time, 4),
            Easing.InExpo => MathF.Pow(2, 10 * (time - 1)),
            Easing.OutExpo => 1 - MathF.Pow(2, -10 * time),
            Easing.InOutExpo => time < 0.5f ? MathF.Pow(2, 20 * time - 10) / 2 : 1 - MathF.Pow(2, 10 - 20 * time) / 2,
            _ => OutBack(time),
        };

        static float InOut(float time, int power) =>
            time < 0.5f ? MathF.Pow(2 * time, power) / 2 : 1 - MathF.Pow(2 - 2 * time, power) / 2;

        static float OutBack(float time)
        {
            const float overshoot = 1.70158f;
            var rest = time - 1;
            return 1 + rest * rest * ((overshoot + 1) * rest + overshoot);
        }
    }
}
