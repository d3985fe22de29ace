using Orvane.Engine.Drawing;

namespace Orvane.Commons;

public class BlendTextureUtils : OrvaneObject
{
    private const float SmallestAlpha = 0.001f;

    /// <summary>Draws the overlay into the lower right corner of the base texture, which is given back.</summary>
    public Texture? BlendOverlay(Texture? baseTexture, Texture? overlayTexture, bool useLinearColor = false)
    {
        if (baseTexture == null || overlayTexture == null) return baseTexture;

        var left = baseTexture.Width - overlayTexture.Width;
        for (var y = 0; y < Math.Min(overlayTexture.Height, baseTexture.Height); y++)
        {
            var row = overlayTexture.Format == PixelFormat.Rgba8 ? overlayTexture.Colors.Slice(y * overlayTexture.Width, overlayTexture.Width) : [];
            for (var x = Math.Max(0, -left); x < overlayTexture.Width; x++)
            {
                // Most of a frame is open, and a byte tells that far sooner than a colour.
                if (!row.IsEmpty && row[x].A == 0) continue;

                var over = overlayTexture.GetPixel(x, y);
                if (over.A <= SmallestAlpha) continue;

                var blended = Color.Lerp(baseTexture.GetPixel(left + x, y), useLinearColor ? over.ToLinear() : over, over.A);
                baseTexture.SetPixel(left + x, y, blended.ChangeA(1));
            }
        }

        baseTexture.Upload();
        return baseTexture;
    }
}
