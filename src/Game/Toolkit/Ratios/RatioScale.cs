/*
 * Scales a node by the factor that RatioDependent works out for the screen. Initialize notes the
 * node's scale, and RefreshVisuals multiplies it by the interpolated data.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.Toolkit;

public sealed class RatioScaleData : RatioInterpolable<RatioScaleData>
{
    [Field] public float uniformScale = 1;
    [Field] public Vector2 notUniformScale = Vector2.One;

    public RatioScaleData GetInterpolated(RatioScaleData from, RatioScaleData to, float factor) => new()
    {
        uniformScale = from.uniformScale + (to.uniformScale - from.uniformScale) * Math.Clamp(factor, 0, 1),
        notUniformScale = Vector2.Lerp(from.notUniformScale, to.notUniformScale, Math.Clamp(factor, 0, 1)),
    };
}

public sealed class RatioScale : RatioDependent<RatioScaleData>
{
    [Field] private bool isUniformScale = true;
    private Vector3 startScale;

    protected override void Initialize()
    {
        // The present scale becomes the start, so it has to be the design's own whenever this
        // runs.
        startScale = Node.LocalScale;
        base.Initialize();
    }

    protected override void RefreshVisuals()
    {
        var data = GetInterpolatedData();
        // The uniform case scales z as well; the other leaves it unchanged.
        Node.LocalScale = isUniformScale ? startScale * data.uniformScale : startScale * new Vector3(data.notUniformScale, 1);
    }
}
