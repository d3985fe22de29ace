/*
 * Sets the size of a rectangle from data that RatioDependent interpolates; the values are whole
 * sizes, not offsets.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.Toolkit;

public sealed class RatioRectSizeData : RatioInterpolable<RatioRectSizeData>
{
    [Field] public Vector2 size;

    public RatioRectSizeData GetInterpolated(RatioRectSizeData from, RatioRectSizeData to, float factor) =>
        new() { size = Vector2.Lerp(from.size, to.size, Math.Clamp(factor, 0, 1)) };
}

public sealed class RatioRectSize : RatioDependent<RatioRectSizeData>
{
    private Vector2 startRectSize;

    protected override void Initialize()
    {
        // Recorded before base.Initialize, because GetDefaultData returns it and RefreshVisuals
        // later overwrites SizeDelta.
        startRectSize = Rectangle.SizeDelta;
        base.Initialize();
    }

    protected override RatioRectSizeData GetDefaultData() => new() { size = startRectSize };

    protected override void RefreshVisuals() => Rectangle.SizeDelta = GetInterpolatedData().size;
}
