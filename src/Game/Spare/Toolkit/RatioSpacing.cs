/*
 * Sets the spacing of a horizontal group from data that RatioDependent interpolates, with the
 * group's initial spacing as the default.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public sealed class RatioSpacingData : RatioInterpolable<RatioSpacingData>
{
    [Field] public float uniformSpacing;

    /// <summary>
    /// From 10 to 20 at 0.25 gives 12.5; a factor outside 0 to 1 yields the nearer end.
    /// </summary>
    public RatioSpacingData GetInterpolated(RatioSpacingData from, RatioSpacingData to, float factor) =>
        new() { uniformSpacing = from.uniformSpacing + (to.uniformSpacing - from.uniformSpacing) * Math.Clamp(factor, 0, 1) };
}

public sealed class RatioSpacing : RatioDependent<RatioSpacingData>
{
    private HorizontalGroup group = null!;
    private float startSpacing;

    protected override void Initialize()
    {
        // Both fields must be filled before the base initialises, since the overrides below read
        // them.
        group = Get<HorizontalGroup>()!;
        startSpacing = group.Spacing;
        base.Initialize();
    }

    protected override RatioSpacingData GetDefaultData() => new() { uniformSpacing = startSpacing };

    protected override void RefreshVisuals() => group.Spacing = GetInterpolatedData().uniformSpacing;
}
