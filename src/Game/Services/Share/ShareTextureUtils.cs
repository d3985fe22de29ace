using System.Diagnostics.CodeAnalysis;
using Orvane.Engine.Drawing;

namespace Orvane.Services;

public sealed class ShareTextureUtils
{
    /// <summary>A new texture with the colours in which the screen would show that picture, which may be brighter than white. Both are the caller's.</summary>
    [return: NotNullIfNotNull(nameof(linearTexture))]
    public Texture? ConvertLinearToSrgb(Surface? linearTexture)
    {
        if (linearTexture is null) return null;

        var target = RenderTarget.Borrow(linearTexture.Width, linearTexture.Height);
        Passes.Copy(linearTexture, target);
        var painted = target.ToTexture(PixelFormat.Rgb8);
        RenderTarget.GiveBack(target);
        return painted;
    }
}
