/*
 * Gives UIBannerMover the scene's rectangles, which must be assigned before it is constructed,
 * since its constructor reads the positions of both self rectangles. The two backgrounds may be
 * missing, and the mover then skips them.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Services;

/// <summary>The rectangles of the art scene that make room for a banner.</summary>
public sealed class UITopRectHolder : OrvaneSceneObject
{
    [Field] private Rectangle? bottomBannerBackground;
    [Field] private Rectangle bottomSelfRect = null!;
    [Field] private Rectangle? topBannerBackground;
    [Field] private Rectangle topSelfRect = null!;
    [Field] private Rectangle canvasRT = null!;
    [Field] private Rectangle safeArea = null!;

    public Rectangle? BottomBannerBackground => bottomBannerBackground;
    public Rectangle BottomSelfRect => bottomSelfRect;
    public Rectangle? TopBannerBackground => topBannerBackground;
    public Rectangle TopSelfRect => topSelfRect;
    public Rectangle CanvasRT => canvasRT;
    public Rectangle SafeArea => safeArea;
}
