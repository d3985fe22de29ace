using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Commons;

public static class ImageExtensions
{
    public static void SetAlpha(this Image image, float alpha) => image.Color = image.Color.ChangeA(alpha);

    /// <summary>An image without a sprite would be a plain rectangle: it is hidden instead.</summary>
    public static void SetColorIfHasSpriteOrSetAlphaToZero(this Image image, Color color)
    {
        if (image.Sprite != null) image.Color = color;
        else image.SetAlpha(0);
    }
}
