using System.Runtime.InteropServices;

namespace Orvane.Engine.Drawing;

/// <summary>All bytes of a texture, made on whatever thread, with the smaller copies in which it is seen from afar.</summary>
/// <param name="SmallerCopies">Each half as large as the one before; colours are multiplied by their alpha. May be none.</param>
internal sealed record MadePixels(byte[] Pixels, byte[][]? SmallerCopies)
{
    /// <summary>For pixels whose colours are not multiplied yet, with the lowest row first.</summary>
    public static MadePixels Of(DecodedImage image)
    {
        var multiplied = MemoryMarshal.Cast<byte, uint>(image.Pixels).ToArray();
        foreach (ref var pixel in multiplied.AsSpan()) pixel = Premultiply(pixel);
        return new MadePixels(image.Pixels, Shrink(multiplied, image.Width, image.Height, isFromTop: false));
    }

    /// <summary>Multiplies the colours of a pixel by its alpha.</summary>
    public static uint Premultiply(uint pixel)
    {
        const uint every = 0x00FF00FF, half = 0x00800080;
        var alpha = pixel >> 24;
        if (alpha == 255) return pixel;

        // Two of the three parts at a time; the shifts divide by 255, rounded.
        var redAndBlue = (pixel & every) * alpha + half;
        var green = (pixel >> 8 & 0xFF) * alpha + 0x80;
        return (redAndBlue + (redAndBlue >> 8 & every) >> 8 & every) | (green + (green >> 8) & 0xFF00) | alpha << 24;
    }

    /// <summary>
    /// Averages each four pixels to one, down to a single one. A graphics card does that in no time, but a software driver
    /// takes 30 ms of the frame for a large illustration.
    /// </summary>
    /// <param name="pixels">Colours multiplied by their alpha.</param>
    /// <param name="isFromTop">Whether their first row is the uppermost.</param>
    /// <returns>Rows from the bottom, as textures have them.</returns>
    public static byte[][] Shrink(ReadOnlySpan<uint> pixels, int width, int height, bool isFromTop)
    {
        List<byte[]> copies = [];
        while (width > 1 || height > 1)
        {
            var (w, h) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            var copy = new byte[w * h * sizeof(uint)];
            var target = MemoryMarshal.Cast<byte, uint>(copy.AsSpan());
            for (var y = 0; y < h; y++)
            {
                var (one, other) = (y * 2, Math.Min(y * 2 + 1, height - 1));
                if (isFromTop) (one, other) = (height - 1 - one, height - 1 - other);
                var upper = pixels.Slice(one * width, width);
                var lower = pixels.Slice(other * width, width);
                for (var x = 0; x < w; x++)
                {
                    var (left, right) = (x * 2, Math.Min(x * 2 + 1, width - 1));
                    target[y * w + x] = Average(upper[left], upper[right], lower[left], lower[right]);
                }
            }

            copies.Add(copy);
            pixels = target;
            (width, height, isFromTop) = (w, h, false);
        }

        return [.. copies];
    }

    // Two of the four bytes at a time: the sum of four fits into the room between them.
    private static uint Average(uint a, uint b, uint c, uint d)
    {
        const uint every = 0x00FF00FF, half = 0x00020002;
        var even = (a & every) + (b & every) + (c & every) + (d & every) + half;
        var odd = (a >> 8 & every) + (b >> 8 & every) + (c >> 8 & every) + (d >> 8 & every) + half;
        return even >> 2 & every | (odd >> 2 & every) << 8;
    }
}
