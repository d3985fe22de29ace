using System.Numerics;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Services.DeviceInfo;

namespace Orvane.ArtScene;

/// <summary>Tells the gameplay what the header and the banner leave of the screen.</summary>
public sealed class SafeAreaController(UITopRectHolder topRectHolder, IVisibilityBannerProvider visibilityBannerProvider, ISafeAreaAdjuster safeAreaAdjuster)
{
    public void CalculateArea() =>
        safeAreaAdjuster.AdjustToRect(new SafeAreaInfo(RectCalculator.Calculate(topRectHolder), visibilityBannerProvider.IsBottomBannerVisible));
}

public static class RectCalculator
{
    /// <summary>Lays the holder's safe area out between the bars, and measures it in pixels of the screen.</summary>
    public static Rect Calculate(UITopRectHolder holder)
    {
        var (area, top, device) = (holder.SafeArea, holder.TopSelfRect, Orl.Get<IDeviceHardwareInfo>()!);
        area.Node.LocalScale = Vector3.One;
        (area.AnchorMin, area.AnchorMax, area.Pivot) = (Vector2.Zero, Vector2.One, new Vector2(0.5f));
        area.OffsetMax = new Vector2(0, top.AnchoredPosition.Y - (top.SizeDelta.Y + device.GetTopUnsafeAreaOffset()));
        area.OffsetMin = new Vector2(0, (holder.BottomBannerBackground?.SizeDelta.Y ?? 0) + device.GetBottomUnsafeAreaOffset());
        return area.WorldBounds;
    }
}
