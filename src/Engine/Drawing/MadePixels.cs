using System.Runtime.InteropServices;

namespace Orvane.Engine.Drawing;

/// <summary>The pixels of a texture, made on whatever thread.</summary>
/// <param name="Pixels">As code reads them. None when they are to be taken from the first copy, should anybody ask.</param>
/// <param name="Copies">As the graphics card gets them: the picture with its colours multiplied by their alpha, and for one with mipmaps smaller ones, each half as large as the one before. May be none.</param>
internal sealed record MadePixels(byte[]? Pixels, byte[][]? Copies)
{
    /// <summary>For pixels whose colours are not multiplied yet, with the lowest row first.</summary>
    public static MadePixels Of(DecodedImage image)
    {
        var multiplied = image.Pixels;
        if (!IsOpaque(MemoryMarshal.Cast<byte, uint>(multiplied)))
        {
            multiplied = [.. multiplied];
            foreach (ref var pixel in MemoryMarshal.Cast<byte, uint>(multiplied.AsSpan())) pixel = Premultiply(pixel);
        }

        return new MadePixels(image.Pixels, [multiplied, .. Shrink(MemoryMarshal.Cast<byte, uint>(multiplied), image.Width, image.Height)]);
    }

    /// <summary>Nothing shines through: to multiply by the alpha would change no pixel.</summary>
    public static bool IsOpaque(ReadOnlySpan<uint> pixels) => !pixels.ContainsAnyInRange(0u, 0xFEFFFFFFu);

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

    /// <summary>Takes the alpha out of the colours again.</summary>
    public static void Straighten(Span<Rgba> pixels)
    {
        foreach (ref var pixel in pixels)
            if (pixel.A is > 0 and < 255) pixel = new Rgba(Part(pixel.R, pixel.A), Part(pixel.G, pixel.A), Part(pixel.B, pixel.A), pixel.A);

        static byte Part(int part, int alpha) => (byte)Math.Min(255, (part * 255 + alpha / 2) / alpha);
    }

    /// <summary>
    /// Averages each four pixels to one, down to a single one. A graphics card does that in no time, but a software driver
    /// takes 30 ms of the frame for a large illustration.
    /// </summary>
    /// <param name="pixels">Colours multiplied by their alpha.</param>
    public static byte[][] Shrink(ReadOnlySpan<uint> pixels, int width, int height)
    {
        List<byte[]> copies = [];
        while (width > 1 || height > 1)
        {
            var (w, h) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            var copy = new byte[w * h * sizeof(uint)];
            var target = MemoryMarshal.Cast<byte, uint>(copy.AsSpan());
            for (var y = 0; y < h; y++)
            {
                var lower = pixels.Slice(y * 2 * width, width);
                var upper = pixels.Slice(Math.Min(y * 2 + 1, height - 1) * width, width);
                for (var x = 0; x < w; x++)
                {
                    var (left, right) = (x * 2, Math.Min(x * 2 + 1, width - 1));
                    target[y * w + x] = Average(upper[left], upper[right], lower[left], lower[right]);
                }
            }

            copies.Add(copy);
            pixels = target;
            (width, height) = (w, h);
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
