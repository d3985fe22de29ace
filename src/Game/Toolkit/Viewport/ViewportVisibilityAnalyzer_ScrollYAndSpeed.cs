using System.Runtime.InteropServices;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Judges items by their height on the screen and by their speed. All lengths are logical pixels.</summary>
/// <param name="maxSpeedBeforeNotVisible">Screen heights a second.</param>
public sealed class ViewportVisibilityAnalyzer_ScrollYAndSpeed(
    float topPrioViewTop, float topPrioViewBottom, float lowPrioViewTop, float lowPrioViewBottom, float maxSpeedBeforeNotVisible)
{
    private struct CachedData
    {
        public float heightHalf;

        /// <summary>From the pivot, which is what moves, to the middle.</summary>
        public float toMiddle;

        public float position;
    }

    private readonly Dictionary<Rectangle, CachedData> cachedDatas = [];
    private readonly float screenHeight = topPrioViewTop - topPrioViewBottom;

    /// <summary>The item is measured here, once.</summary>
    public void Add(Rectangle rectangle)
    {
        var height = rectangle.Height * rectangle.Node.WorldScale.Y;
        var data = new CachedData { heightHalf = height * 0.5f, toMiddle = height * (0.5f - rectangle.Pivot.Y), position = rectangle.Position.Y };
        if (!cachedDatas.TryAdd(rectangle, data)) OVL.Error((object)$"There is a key for '{rectangle.Name}' already.");
    }

    public void Remove(Rectangle rectangle)
    {
        if (!cachedDatas.Remove(rectangle)) OVL.Error((object)$"There is no key for '{rectangle.Name}'.");
    }

    public ViewportVisibility CalculateVisible(Rectangle rectangle)
    {
        ref var data = ref CollectionsMarshal.GetValueRefOrNullRef(cachedDatas, rectangle);
        var y = rectangle.Position.Y;
        var middle = y + data.toMiddle;
        var (bottom, top) = (middle - data.heightHalf, middle + data.heightHalf);
        var speed = MathF.Abs(y - data.position) / GameTime.Delta / screenHeight;
        data.position = y;

        if (bottom > lowPrioViewTop || top < lowPrioViewBottom) return ViewportVisibility.Invisible;
        if (speed > maxSpeedBeforeNotVisible) return ViewportVisibility.SemiVisible;
        return bottom > topPrioViewTop || top < topPrioViewBottom ? ViewportVisibility.VisibleInOuterView : ViewportVisibility.VisibleInInnerView;
    }
}
