/*
 * Unpacks the first level listed in a KTX 2 file into four bytes a pixel. ImageFile.Decode asks
 * IsOne before it calls Decode, which does not look at the mark again. Decode checks the header's
 * numbers before it slices or allocates by them, and answers null for what it cannot read.
 */
using System.Buffers.Binary;

namespace Orvane.Engine.Drawing;

/// <summary>Reads the largest picture of an uncompressed KTX 2 file.</summary>
internal static class Ktx2
{
    private const int HeaderLength = 80;
    private const int LevelLength = 24;

    private static ReadOnlySpan<byte> Mark => [0xAB, 0x4B, 0x54, 0x58, 0x20, 0x32, 0x30, 0xBB, 0x0D, 0x0A, 0x1A, 0x0A];

    public static bool IsOne(ReadOnlySpan<byte> file) => file.StartsWith(Mark);

    public static DecodedImage? Decode(ReadOnlySpan<byte> file)
    {
        if (file.Length < HeaderLength + LevelLength) return null;

        // The numbers of the formats with one byte a channel, plain and for painted colours.
        var channels = Number(file, 12) switch { 9 or 15 => 1, 16 or 22 => 2, 23 or 29 => 3, 37 or 43 => 4, _ => 0 };
        var (width, height, packing) = (Number(file, 20), Number(file, 24), Number(file, 44));
        var (start, length) = (BinaryPrimitives.ReadInt64LittleEndian(file[HeaderLength..]), BinaryPrimitives.ReadInt64LittleEndian(file[(HeaderLength + 8)..]));
        // Both sides are bounded before they are multiplied, and FitsAnArray keeps the int
        // products below from overflowing.
        if (channels == 0 || packing != 0 || width is < 1 or > 32768 || height is < 1 or > 32768 || !ImageFile.FitsAnArray(width, height)) return null;
        // Subtracting avoids the overflow that start + length could have. A 2 by 2 picture of
        // three channels needs 12 bytes, so with start 104 the file must have at least 116.
        if (start < 0 || length < (long)width * height * channels || start > file.Length - length) return null;

        var from = file.Slice((int)start, width * height * channels);
        var pixels = new byte[width * height * 4];
        for (int at = 0, to = 0; to < pixels.Length; at += channels, to += 4)
        {
            pixels[to] = from[at];
            if (channels > 1) pixels[to + 1] = from[at + 1];
            if (channels > 2) pixels[to + 2] = from[at + 2];
            // Channels the file lacks stay 0 from the new array, but alpha becomes opaque: a
            // single byte 200 gives 200, 0, 0, 255.
            pixels[to + 3] = channels == 4 ? from[at + 3] : (byte)255;
        }

        ImageFile.FlipRows(pixels, width * 4);
        return new DecodedImage(width, height, pixels);
    }

    private static int Number(ReadOnlySpan<byte> file, int at) => BinaryPrimitives.ReadInt32LittleEndian(file[at..]);
}
