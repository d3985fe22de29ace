/*
 * Resizes and moves the scene's rectangles when the banner manager reports a banner shown or
 * hidden. Positions are worked out from the start points taken in the constructor, not from the
 * current ones, so repeated calls to MakeRoom do not add up. A bottom banner only stretches its
 * background, while a top banner also pushes TopSelfRect down.
 */
using System.Numerics;
using Orvane.Engine.Interface;
using Orvane.Services.DeviceInfo;

namespace Orvane.Services;

/// <summary>Makes room in the art scene for the banner, which the SDK draws by itself.</summary>
public sealed class UIBannerMover : OrvaneObject
{
    [Inject] private readonly BannerAreaSizeIncreaseConfig _bannerAreaSizeIncreaseConfig;
    [Inject] private readonly IDeviceHardwareInfo _deviceHardwareInfo = null!;
    private readonly UITopRectHolder _uiTopRectHolder;
    private readonly Vector2 _topStartPoint;
    private readonly Vector2 _bottomStartPoint;
    private readonly IBannerManager _bannerManager;

    public UIBannerMover(UITopRectHolder holder)
    {
        _uiTopRectHolder = holder;
        (_topStartPoint, _bottomStartPoint) = (holder.TopSelfRect.AnchoredPosition, holder.BottomSelfRect.AnchoredPosition);
        _bannerManager = GetDependency<BannerServices>().BannerManager;
        _bannerManager.OnBannerShow += CreateHandler<Banner>(MakeRoom);
        _bannerManager.OnBannerHide += CreateHandler<Banner>(TakeRoomBack);
        // A banner that is already visible may raise no further show event, so room is made for it
        // now.
        if (_bannerManager is { IsBannerVisible: true, CurrentBanner: { } banner }) MakeRoom(banner);
    }

    public OrvaneEventSource OnBannerMove { get; set; } = new();

    public void MakeRoom(Banner banner)
    {
        var scale = _uiTopRectHolder.CanvasRT.Node.WorldScale.Y;
        if (banner.Position == BannerPosition.Bottom)
        {
            // Screen pixels become canvas units through the scale: 168 pixels with a SizeIncrease
            // of 0.25 and a scale of 2 give 168 * 1.25 / 2 = 105.
            var height = banner.Size.Height * (_bannerAreaSizeIncreaseConfig.SizeIncrease + 1) / scale;
            MoveBannerBackground(_uiTopRectHolder.BottomBannerBackground, _deviceHardwareInfo.GetBottomUnsafeAreaOffset() + _bottomStartPoint.Y + height);
        }
        else
        {
            // Here 168 pixels at a scale of 2 and a start at -20 give -20 - 84 = -104, and the
            // background becomes 104 high.
            var top = _topStartPoint.Y - banner.Size.Height / scale;
            MoveBannerBackground(_uiTopRectHolder.TopBannerBackground, top);
            Place(_uiTopRectHolder.TopSelfRect, top);
        }
        OnBannerMove.Invoke();
    }

    public void TakeRoomBack(Banner banner)
    {
        if (banner.Position == BannerPosition.Bottom)
        {
            Place(_uiTopRectHolder.BottomBannerBackground, 0);
            MoveBannerBackground(_uiTopRectHolder.BottomBannerBackground, 0);
        }
        else
        {
            MoveBannerBackground(_uiTopRectHolder.TopBannerBackground, 0);
            Place(_uiTopRectHolder.TopSelfRect, _topStartPoint.Y);
        }
        OnBannerMove.Invoke();
    }

    private static void MoveBannerBackground(Rectangle? background, float height)
    {
        // Abs is needed because the top edge passes a position, which can be negative, as a
        // height.
        if (background != null) background.SizeDelta = background.SizeDelta with { Y = Math.Abs(height) };
    }

    private static void Place(Rectangle? rectangle, float y)
    {
        if (rectangle != null) rectangle.AnchoredPosition = rectangle.AnchoredPosition with { Y = y };
    }
}
