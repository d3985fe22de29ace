/*
 * Compares the size of this rectangle in each frame with the last one handled and, after a change,
 * resizes and centres the first image found among the children, keeping the sprite's proportions.
 */
using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Keeps the image below it so large that it covers this rectangle, whatever its proportions.</summary>
public class UIImageCover : OrvaneSceneObject
{
    private const float LeastChange = 9.9999994e-11f;

    private Image? img;
    private Rectangle? imgRT;
    private Rectangle? imgParentRT;
    private Vector2? lastSize;

    protected override void OnWake()
    {
        base.OnWake();
        img = Node.Children.Select(child => child.GetInChildren<Image>(includeInactive: true)).FirstOrDefault(image => image != null);
        imgRT = img?.Node.Rectangle;
        imgParentRT = Node.Rectangle;
    }

    protected override void OnUpdate()
    {
        if (imgParentRT == null || imgRT == null || img == null || img.Sprite == null)
        {
            OVL.Error("Missing components in image cover. You have probably removed sprite from image");
            return;
        }

        var size = new Vector2(imgParentRT.Width, imgParentRT.Height);
        // lastSize is null until the first fit, so that one is not skipped.
        if (lastSize is { } last && Vector2.DistanceSquared(last, size) < LeastChange) return;

        var aspect = img.Sprite.Size.X / img.Sprite.Size.Y;
        imgRT.AnchorMin = imgRT.AnchorMax = new Vector2(0.5f);
        // For a sprite of 2 to 1, a rectangle of 100 by 200 has the ratio 0.5, so the height is
        // kept and the image becomes 400 by 200; one of 300 by 100 keeps the width and gives 300
        // by 150.
        imgRT.SizeDelta = size.X / size.Y < aspect ? new Vector2(size.Y * aspect, size.Y) : new Vector2(size.X, size.X / aspect);
        imgRT.AnchoredPosition = Vector2.Zero;
        lastSize = size;
    }
}
