using Orvane.Engine;

namespace Orvane.UI;

/// <summary>How gained things burst out and fly. Times are seconds, variabilities shares of what they vary.</summary>
public sealed class ResourceAnimationSettings : DataAsset
{
    [Field] public float animationSpreadDuration;
    [Field] public float animationPauseDuration;
    [Field] public float animationFlightDuration;
    [Field] public int maxAnimationElementsCount;

    /// <summary>A share of the screen's shorter side.</summary>
    [Field] public float spawnDistance;

    [Field] public float animationSpreadVariability;
    [Field] public float animationPauseVariability;
    [Field] public float spawnDistanceVariability;

    /// <summary>In degrees.</summary>
    [Field] public float spawnDirectionVariability;

    /// <summary>In degrees a frame, at the end of the flight.</summary>
    [Field] public float rotationVariability;

    [Field] public Curve animationSpreadCurve = Curve.Linear();
    [Field] public Curve animationFlightCurve = Curve.Linear();

    /// <summary>The longest that one item can take.</summary>
    public float AnimationDuration =>
        animationFlightDuration + animationSpreadDuration * (1 + animationSpreadVariability) + animationPauseDuration * (1 + animationPauseVariability);
}
