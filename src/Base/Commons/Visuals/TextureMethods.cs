using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Commons;

public class TextureMethods
{
    /// <summary>
    /// Copies a part of a render target, measured from its upper left corner, into a texture that code can read.
    /// It is not uploaded.
    /// </summary>
    public Texture CreateTexture2DFromRenderTexture(RenderTarget target, Rect rect, bool mipmap, PixelFormat format)
    {
        var (width, height) = ((int)rect.Width, (int)rect.Height);
        var texture = new Texture(width, height, format, mipmap);
        texture.ReadTarget(new Rect((int)rect.X, target.Height - (height + (int)rect.Y), width, height), from: target);
        return texture;
    }
}
