using Orvane.Engine.Drawing;

namespace Orvane.Commons;

public class BlendTextureUtils : OrvaneObject
{
    private const float SmallestAlpha = 0.001f;

    /// <summary>Draws the overlay into the lower right corner of the base texture, which is given back.</summary>
    public Texture? BlendOverlay(Texture? baseTexture, Texture? overlayTexture, bool useLinearColor = false)
    {
        if (baseTexture == null || overlayTexture == null) return baseTexture;

        BlendPixels(baseTexture, overlayTexture, useLinearColor);
        baseTexture.Upload();
        return baseTexture;
    }

    /// <summary>The long part of it, which may run beside the frames. The base texture is still to be uploaded.</summary>
    public void BlendPixels(Texture baseTexture, Texture overlayTexture, bool useLinearColor)
    {
        var left = baseTexture.Width - overlayTexture.Width;
        var pixels = baseTexture.Pixels;
        for (var y = 0; y < Math.Min(overlayTexture.Height, baseTexture.Height); y++)
        {
            var row = overlayTexture.Format == PixelFormat.Rgba8 ? overlayTexture.Colors.Slice(y * overlayTexture.Width, overlayTexture.Width) : [];
            for (var x = Math.Max(0, -left); x < overlayTexture.Width; x++)
            {
                // Nearly all of a frame is open or solid, and bytes are far quicker than colours.
                if (!row.IsEmpty && row[x].A == 0) continue;
                if (!row.IsEmpty && row[x].A == byte.MaxValue && !useLinearColor && baseTexture.Format == PixelFormat.Rgb8)
                {
                    var pixel = pixels.Slice(3 * (y * baseTexture.Width + left + x), 3);
                    (pixel[0], pixel[1], pixel[2]) = (row[x].R, row[x].G, row[x].B);
                    continue;
                }

                var over = overlayTexture.GetPixel(x, y);
                if (over.A <= SmallestAlpha) continue;

                var blended = Color.Lerp(baseTexture.GetPixel(left + x, y), useLinearColor ? over.ToLinear() : over, over.A);
                baseTexture.SetPixel(left + x, y, blended.ChangeA(1));
            }
        }
    }
}
