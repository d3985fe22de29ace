/*
 * Makes room for a made-up Banner through the same UIBannerMover as a real one, without going
 * through BannerManager, whose state stays as it was. SetBannerMover has to be called first; until
 * then Spawn does nothing.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Services;

/// <summary>Lets a developer see in green the room that a banner of any height would take.</summary>
public sealed class FakeBannerSpawner : OrvaneSceneObject
{
    [Field] private Image? bottomBannerBackground;
    [Field] private Image? topBannerBackground;
    [Field] private BannerPosition bannerPosition = BannerPosition.Bottom;
    [Field] private int bannerWidth = 1080;
    [Field] private int bannerHeight = 168;
    private Banner? _banner;
    private UIBannerMover? _bannerMover;

    public void SetBannerMover(UIBannerMover mover) => _bannerMover = mover;

    public void Spawn(BannerPosition position, int height)
    {
        (bannerPosition, bannerHeight) = (position, height);
        Spawn();
    }

    public void Spawn()
    {
        if (_bannerMover is null) return;

        // The old room goes first, for the new banner may be at the other edge, and MakeRoom
        // changes only the edge it is given.
        Hide();
        _banner = new Banner(bannerPosition) { Size = new BannerSize(bannerWidth, bannerHeight) };
        foreach (var background in (Image?[])[bottomBannerBackground, topBannerBackground])
            if (background != null) background.Color = new Color(0, 1, 0, 1);
        _bannerMover.MakeRoom(_banner);
    }

    public void Hide()
    {
        if (_banner is not null) _bannerMover?.TakeRoomBack(_banner);
    }
}
