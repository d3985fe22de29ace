using System.Diagnostics.CodeAnalysis;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Services;

public sealed class ShareTextureUtils
{
    /// <summary>A new texture with the colours in which the screen would show that light. Both are the caller's.</summary>
    [return: NotNullIfNotNull(nameof(linearTexture))]
    public Texture? ConvertLinearToSrgb(Surface? linearTexture)
    {
        if (linearTexture is null) return null;

        var target = RenderTarget.Borrow(linearTexture.Width, linearTexture.Height);
        var conversion = new Material("CopyLight");
        Passes.Copy(linearTexture, target, conversion);
        var painted = target.ToTexture(PixelFormat.Rgb8);
        EngineObject.Destroy(conversion);
        RenderTarget.GiveBack(target);
        return painted;
    }
}
