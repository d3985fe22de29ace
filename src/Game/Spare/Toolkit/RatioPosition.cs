/*
 * Shifts an element by an offset that RatioDependent interpolates, in one variant for rectangles
 * and one for nodes in the world. Both remember the starting position before the base initialises
 * and add the offset to that, never to the current position, so repeated refreshes do not add up.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.Toolkit;

public sealed class RatioPositionData : RatioInterpolable<RatioPositionData>
{
    [Field] public Vector3 positionOffset;

    /// <summary>
    /// The clamped factor keeps the result between the two offsets: 0 and 40 at 0.5 give 20, at 1.3
    /// they give 40.
    /// </summary>
    public RatioPositionData GetInterpolated(RatioPositionData from, RatioPositionData to, float factor) =>
        new() { positionOffset = Vector3.Lerp(from.positionOffset, to.positionOffset, Math.Clamp(factor, 0, 1)) };
}

public sealed class RatioPosition : RatioDependent<RatioPositionData>
{
    private Vector3 startPosition;

    protected override void Initialize()
    {
        startPosition = new Vector3(Rectangle.AnchoredPosition, 0);
        base.Initialize();
    }

    protected override void RefreshVisuals()
    {
        // A start of 100 and an offset of 20 give 120 on every refresh. The offset's Z is dropped
        // here.
        var position = startPosition + GetInterpolatedData().positionOffset;
        Rectangle.AnchoredPosition = new Vector2(position.X, position.Y);
    }
}

public sealed class RatioPositionInWorldData : RatioInterpolable<RatioPositionInWorldData>
{
    [Field] public Vector3 positionOffset;

    public RatioPositionInWorldData GetInterpolated(RatioPositionInWorldData from, RatioPositionInWorldData to, float factor) =>
        new() { positionOffset = Vector3.Lerp(from.positionOffset, to.positionOffset, Math.Clamp(factor, 0, 1)) };
}

/// <summary>For elements that are no rectangles.</summary>
public sealed class RatioPositionInWorld : RatioDependent<RatioPositionInWorldData>
{
    private Vector3 startPosition;

    protected override void Initialize()
    {
        startPosition = Node.LocalPosition;
        base.Initialize();
    }

    /// <summary>
    /// Unlike the rectangle variant, this one also applies the offset's Z.
    /// </summary>
    protected override void RefreshVisuals() => Node.LocalPosition = startPosition + GetInterpolatedData().positionOffset;
}
