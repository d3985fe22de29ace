/*
 * Adapts the padding of a horizontal group by way of RatioDependent, using the group's own padding
 * as the default data. Values between two entries are mixed linearly and written to the group.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public sealed class RatioPaddingData : RatioInterpolable<RatioPaddingData>
{
    [Field] public int left;
    [Field] public int right;
    [Field] public int top;
    [Field] public int bottom;

    public RatioPaddingData GetInterpolated(RatioPaddingData from, RatioPaddingData to, float factor)
    {
        return new RatioPaddingData { left = Mix(from.left, to.left), right = Mix(from.right, to.right), top = Mix(from.top, to.top), bottom = Mix(from.bottom, to.bottom) };

        // The factor is held within 0 and 1, and the cast drops the fraction: halfway from 10 to
        // 15 is 12.5, which gives 12.
        int Mix(float start, float end) => (int)(start + (end - start) * Math.Clamp(factor, 0, 1));
    }
}

public sealed class RatioPadding : RatioDependent<RatioPaddingData>
{
    private HorizontalGroup group = null!;
    private Insets startPadding;

    protected override void Initialize()
    {
        group = Get<HorizontalGroup>()!;
        // Read before base.Initialize, so that the default is the untouched padding.
        startPadding = group.Padding;
        base.Initialize();
    }

    protected override RatioPaddingData GetDefaultData() => new()
    {
        left = (int)startPadding.Left, right = (int)startPadding.Right, top = (int)startPadding.Top, bottom = (int)startPadding.Bottom,
    };

    protected override void RefreshVisuals()
    {
        var data = GetInterpolatedData();
        // Insets takes left, top, right, bottom, which is not the order of the data's fields.
        group.Padding = new Insets(data.left, data.top, data.right, data.bottom);
    }
}
