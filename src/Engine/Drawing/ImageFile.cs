using System.Runtime.InteropServices;
using SkiaSharp;

namespace Orvane.Engine.Drawing;

/// <summary>Decoded pixels, four bytes each, lowest row first.</summary>
public sealed record DecodedImage(int Width, int Height, byte[] Pixels)
{
    /// <inheritdoc cref="MadePixels.Copies"/>
    internal byte[][]? Copies { get; private init; }

    /// <summary>Works out on this thread what a texture with mipmaps sends to the graphics card. Otherwise the frame that first shows it does.</summary>
    public DecodedImage WithCopies() => this with { Copies = MadePixels.Of(this).Copies };
}

/// <summary>What an image file says about itself, before its pixels are decoded.</summary>
public readonly record struct ImageFacts(int Width, int Height, int Stride, int ByteCount, bool IsGrey);

/// <summary>Reads PNG, JPEG, WebP and KTX 2, told apart by their content, and writes the first two. All of it may run on worker threads.</summary>
public static class ImageFile
{
    public static ImageFacts? GetFacts(ReadOnlySpan<byte> file)
    {
        using var codec = Open(file);
        if (codec is null) return null;

        var info = codec.Info;
        return new ImageFacts(info.Width, info.Height, info.Width * 4, info.Width * info.Height * 4, info.ColorType == SKColorType.Gray8);
    }

    /// <summary>Whether it begins and ends as a PNG or JPEG: it has not broken off.</summary>
    public static bool IsWhole(ReadOnlySpan<byte> file) => file.Length > 12
        && ((file[1..4].SequenceEqual("PNG"u8) && file[^8..^4].SequenceEqual("IEND"u8)) || (file is [0xFF, 0xD8, ..] && file is [.., 0xFF, 0xD9]));

    public static DecodedImage? Decode(ReadOnlySpan<byte> file)
    {
        if (Ktx2.IsOne(file)) return Ktx2.Decode(file);

        using var codec = Open(file);
        if (codec is null) return null;

        var pixels = new byte[codec.Info.Width * codec.Info.Height * 4];
        return Decode(codec, pixels) ? new DecodedImage(codec.Info.Width, codec.Info.Height, pixels) : null;
    }

    /// <summary>Decodes into the caller's buffer and leaves what lies beyond the image untouched.</summary>
    public static bool DecodeInto(ReadOnlySpan<byte> file, Span<byte> buffer)
    {
        using var codec = Open(file);
        return codec is not null && buffer.Length >= codec.Info.Width * codec.Info.Height * 4 && Decode(codec, buffer);
    }

    public static byte[] EncodePng(Texture texture) => Encode(texture, SKEncodedImageFormat.Png, 100);

    /// <summary>Quickly rather than small.</summary>
    public static byte[] EncodePngQuickly(Texture texture) => EncodePngQuickly(CopyPixels(texture), texture.Width);

    /// <summary>The same of bare pixels, lowest row first. They are used up by it.</summary>
    public static byte[] EncodePngQuickly(Rgba[] pixels, int width) => Encode(pixels, width, PackQuickly);

    /// <summary>Takes the pixels now, and packs them quickly on another thread.</summary>
    public static Task<byte[]> EncodePngBeside(Texture texture)
    {
        var (pixels, width) = (CopyPixels(texture), texture.Width);
        return Jobs.Run(() => Encode(pixels, width, PackQuickly));
    }

    public static byte[] EncodeJpeg(Texture texture, int quality) => Encode(texture, SKEncodedImageFormat.Jpeg, quality);

    private static SKCodec? Open(ReadOnlySpan<byte> file)
    {
        if (file.IsEmpty) return null;

        // The codec holds the data as long as it lives.
        var data = SKData.CreateCopy(file);
        var codec = SKCodec.Create(data);
        if (codec is null)
        {
            data.Dispose();
            return null;
        }

        if (FitsAnArray(codec.Info.Width, codec.Info.Height)) return codec;

        codec.Dispose();
        return null;
    }

    /// <summary>A small file may claim any size; past this one, its count of bytes would no longer be a number.</summary>
    internal static bool FitsAnArray(int width, int height) => (long)width * height * 4 <= Array.MaxLength;

    private static unsafe bool Decode(SKCodec codec, Span<byte> buffer)
    {
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        fixed (byte* start = buffer)
        {
            var result = codec.GetPixels(info, (nint)start);
            if (result is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) return false;
        }

        FlipRows(buffer[..(info.Height * info.RowBytes)], info.RowBytes);
        return true;
    }

    private static byte[] Encode(Texture texture, SKEncodedImageFormat format, int quality) =>
        Encode(CopyPixels(texture), texture.Width, pixmap => pixmap.Encode(format, quality));

    private static SKData? PackQuickly(SKPixmap pixmap) => pixmap.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1));

    private static Rgba[] CopyPixels(Texture texture)
    {
        if (texture.Format == PixelFormat.Rgba8) return texture.Colors.ToArray();

        var pixels = new Rgba[texture.Width * texture.Height];
        var bytes = texture.Pixels;
        if (texture.Format == PixelFormat.Rgb8)
            for (var i = 0; i < pixels.Length; i++) pixels[i] = new Rgba(bytes[3 * i], bytes[3 * i + 1], bytes[3 * i + 2]);
        else if (texture.Format == PixelFormat.Alpha8)
            for (var i = 0; i < pixels.Length; i++) pixels[i] = new Rgba(255, 255, 255, bytes[i]);
        else
            for (var i = 0; i < pixels.Length; i++) pixels[i] = texture.GetPixel(i % texture.Width, i / texture.Width);
        return pixels;
    }

    private static unsafe byte[] Encode(Rgba[] pixels, int width, Func<SKPixmap, SKData?> encode)
    {
        var bytes = MemoryMarshal.AsBytes(pixels.AsSpan());
        FlipRows(bytes, width * 4);
        fixed (byte* start = bytes)
        {
            using var pixmap = new SKPixmap(new SKImageInfo(width, pixels.Length / width, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)start);
            using var data = encode(pixmap) ?? throw new InvalidOperationException("A texture could not be written as an image file.");
            return data.ToArray();
        }
    }

    /// <summary>Turns an image upside down: files begin with the uppermost row, textures with the lowest.</summary>
    internal static void FlipRows(Span<byte> pixels, int stride)
    {
        Span<byte> row = stride <= 16384 ? stackalloc byte[stride] : new byte[stride];
        for (int low = 0, high = pixels.Length - stride; low < high; low += stride, high -= stride)
        {
            pixels.Slice(low, stride).CopyTo(row);
            pixels.Slice(high, stride).CopyTo(pixels[low..]);
            row.CopyTo(pixels[high..]);
        }
    }
}
