using System.Runtime.InteropServices;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Drawing;

/// <summary>
/// A picture that code can write. Changed pixels are seen after <see cref="Upload"/>, which only marks the texture: it is
/// sent once a frame. Pixels are not premultiplied, and row 0 is the lowest.
/// </summary>
public sealed class Texture : Surface
{
    private const int LeastToWaitFor = 256 * 256;

    private byte[]? pixels;
    private byte[][]? copies;
    private Lazy<MadePixels>? comingPixels;
    private Func<MadePixels>? makePixels;
    private Task? making;
    private bool dropsPixels;

    public Texture(int width, int height, PixelFormat format = PixelFormat.Rgba8, bool mipmaps = false, bool linear = false)
    {
        if (width < 1 || height < 1) throw new ArgumentException($"A texture cannot measure {width} × {height} pixels.");

        Width = width;
        Height = height;
        Format = format;
        HasMipmaps = mipmaps;
        IsLinear = linear;
        pixels = new byte[width * height * BytesPerPixel];
        if (mipmaps) Filter = Filter.Trilinear;
    }

    /// <summary>
    /// Has its pixels made when they are needed, and forgets them once they are sent: should anybody ask for them after all,
    /// they are made again.
    /// </summary>
    internal Texture(int width, int height, Func<MadePixels> make, bool mipmaps)
    {
        Width = width;
        Height = height;
        HasMipmaps = mipmaps;
        Filter = mipmaps ? Filter.Trilinear : Filter.Bilinear;
        (makePixels, comingPixels) = (make, new(make));
    }

    public static Texture White { get; } = Plain("White", new Rgba(255, 255, 255));
    public static Texture Black { get; } = Plain("Black", new Rgba(0, 0, 0, 0));

    public int BytesPerPixel => SizeOf(Format);

    /// <summary>The values are data or light, not painted colours.</summary>
    public bool IsLinear { get; }

    /// <summary>Whether the pixels can still be read and written.</summary>
    public bool IsReadable => pixels is not null || comingPixels is not null;

    /// <summary>The bytes of all pixels, lowest row first, in the order of the format.</summary>
    public Span<byte> Pixels
    {
        get
        {
            var taken = TakePixels();
            // They may be changed from now on.
            (makePixels, copies) = (null, null);
            return taken;
        }
    }

    /// <summary>The pixels of an <see cref="PixelFormat.Rgba8"/> texture.</summary>
    public Span<Rgba> Colors => Format == PixelFormat.Rgba8
        ? MemoryMarshal.Cast<byte, Rgba>(Pixels)
        : throw new InvalidOperationException($"Texture '{Name}' holds {Format}, not four bytes a pixel.");

    /// <summary>The pixels on the graphics card are older than these.</summary>
    internal bool IsWaiting { get; private set; } = true;

    /// <summary>The rows that changed; all unless it is told otherwise.</summary>
    internal (int From, int To) ChangedRows { get; private set; }

    /// <summary>The rows above have never been written, and are not sent: for textures that fill up from below.</summary>
    internal int? RowsInUse { get; set; }

    /// <summary>Makes a texture of an image file; none when the bytes are no PNG, JPEG or WebP.</summary>
    public static Texture? Decode(byte[] file, string name = "", bool mipmaps = false, bool linear = false)
    {
        var texture = new Texture(1, 1, mipmaps: mipmaps, linear: linear) { Name = name };
        return texture.Load(file) ? texture : null;
    }

    /// <summary>Takes size and pixels of an image file, told by its content. On failure nothing changes.</summary>
    public bool Load(byte[] file)
    {
        if (ImageFile.Decode(file) is not { } image) return false;

        Load(image, file: file);
        return true;
    }

    /// <summary>Takes over an image that was decoded elsewhere, such as on another thread.</summary>
    /// <param name="file">Where it came from: then only these few bytes are kept, and decoded again should anybody ask for the pixels.</param>
    public void Load(DecodedImage image, bool keepPixels = true, byte[]? file = null)
    {
        Resize(1, 1, PixelFormat.Rgba8);
        (Width, Height, pixels) = (image.Width, image.Height, image.Pixels);
        if (file is not null) makePixels = () => new MadePixels(ImageFile.Decode(file)!.Pixels, Copies: null);
        Upload(keepPixels);
        if (HasMipmaps && !IsLinear) copies = image.Copies;
    }

    /// <summary>Gives the texture another size and format; its pixels are empty then.</summary>
    public void Resize(int width, int height, PixelFormat? format = null)
    {
        (Width, Height, Format) = (width, height, format ?? Format);
        pixels = new byte[width * height * BytesPerPixel];
        comingPixels = null;
        makePixels = null;
        copies = null;
        FreeHandle();
        IsWaiting = true;
    }

    public Color GetPixel(int x, int y)
    {
        var at = TakePixels()[((Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)) * BytesPerPixel)..];
        return Format switch
        {
            PixelFormat.Rgba8 => new Rgba(at[0], at[1], at[2], at[3]),
            PixelFormat.Rgb8 => new Rgba(at[0], at[1], at[2]),
            PixelFormat.R8 => new Rgba(at[0], 0, 0),
            PixelFormat.Rg8 => new Rgba(at[0], at[1], 0),
            PixelFormat.Alpha8 => new Rgba(255, 255, 255, at[0]),
            _ => FromHalf(MemoryMarshal.Cast<byte, Half>(at)),
        };

        static Color FromHalf(ReadOnlySpan<Half> parts) => new((float)parts[0], (float)parts[1], (float)parts[2], (float)parts[3]);
    }

    public void SetPixel(int x, int y, Color color)
    {
        if (x < 0 || y < 0 || x >= Width || y >= Height) return;

        Write(Pixels.Slice((y * Width + x) * BytesPerPixel, BytesPerPixel), color);
    }

    public Color[] GetPixels() => GetPixels(0, 0, Width, Height);

    public Color[] GetPixels(int x, int y, int width, int height)
    {
        var block = new Color[width * height];
        for (var row = 0; row < height; row++)
            for (var column = 0; column < width; column++) block[row * width + column] = GetPixel(x + column, y + row);
        return block;
    }

    public void SetPixels(ReadOnlySpan<Color> colors) => SetPixels(0, 0, Width, Height, colors);

    public void SetPixels(int x, int y, int width, int height, ReadOnlySpan<Color> colors)
    {
        for (var row = 0; row < height; row++)
            for (var column = 0; column < width; column++) SetPixel(x + column, y + row, colors[row * width + column]);
    }

    public void Fill(Color color)
    {
        Span<byte> one = stackalloc byte[BytesPerPixel];
        Write(one, color);
        for (var at = 0; at < Pixels.Length; at += one.Length) one.CopyTo(Pixels[at..]);
    }

    /// <summary>Marks the pixels to be shown from this frame on.</summary>
    /// <param name="keepPixels">Keep them readable; else their memory is freed once they are sent.</param>
    public void Upload(bool keepPixels = true)
    {
        IsWaiting = true;
        copies = null;
        ChangedRows = default;
        dropsPixels = !keepPixels;
        Version++;
    }

    /// <summary>Sends only some rows, for textures that grow piece by piece.</summary>
    internal void UploadRows(int from, int to)
    {
        copies = null;
        ChangedRows = !IsWaiting ? (from, to) : ChangedRows == default ? default : (Math.Min(from, ChangedRows.From), Math.Max(to, ChangedRows.To));
        IsWaiting = true;
        Version++;
    }

    /// <summary>Reads a part of the active render target, or of the given one, into this texture.</summary>
    public void ReadTarget(Rect area, int x = 0, int y = 0, RenderTarget? from = null) =>
        Renderer.Read(from ?? RenderTarget.Active, area, this, x, y);

    public Texture Copy()
    {
        var copy = new Texture(Width, Height, Format, HasMipmaps, IsLinear) { Name = Name, Filter = Filter, Wrap = Wrap, makePixels = makePixels };
        TakePixels().CopyTo(copy.pixels);
        if (!IsWaiting) ForgetPixels();
        return copy;
    }

    public byte[] EncodePng() => ImageFile.EncodePng(this);

    public byte[] EncodeJpeg(int quality = 75) => ImageFile.EncodeJpeg(this, quality);

    /// <summary>For another graphics card, which has none of them yet.</summary>
    internal void SendAll() => (IsWaiting, ChangedRows) = (true, default);

    /// <summary>Somebody is about to show it: what takes long to make is begun on another thread.</summary>
    internal void Prepare()
    {
        if (making is null && IsWaiting && comingPixels is { } coming) making = Task.Run(() => coming.Value);
    }

    /// <summary>Whether another thread still works on its pixels, for which a frame would have to wait. Small ones take no time.</summary>
    internal bool IsBeingMade()
    {
        if (!IsWaiting || comingPixels is null || Width * Height < LeastToWaitFor) return false;

        // Not in every frame: its lambda costs memory also where it has nothing to do.
        if (making is null) Prepare();
        return !making!.IsCompleted;
    }

    /// <summary>The pixels for somebody who only reads them now.</summary>
    internal Span<byte> TakePixels()
    {
        if (TakeCopies() is [var multiplied, ..] && pixels is null)
        {
            pixels = [.. multiplied];
            MadePixels.Straighten(MemoryMarshal.Cast<byte, Rgba>(pixels.AsSpan()));
        }

        return pixels ?? throw new InvalidOperationException($"Texture '{Name}' has given up its pixels: load it so that it keeps them.");
    }

    /// <inheritdoc cref="MadePixels.Copies"/>
    /// <remarks>They go with the pixels: once those may have changed, there are none.</remarks>
    internal byte[][]? TakeCopies()
    {
        if (comingPixels is not null) ((pixels, copies), comingPixels) = (comingPixels.Value, null);
        return copies;
    }

    /// <summary>Called by whoever has sent the pixels to the graphics card.</summary>
    internal void MarkSent()
    {
        IsWaiting = false;
        ForgetPixels();
    }

    internal static int SizeOf(PixelFormat format) => format switch
    {
        PixelFormat.Rgba8 => 4,
        PixelFormat.Rgb8 => 3,
        PixelFormat.Rg8 => 2,
        PixelFormat.RgbaHalf => 8,
        _ => 1,
    };

    private void ForgetPixels()
    {
        copies = null;
        if (makePixels is not null) (pixels, comingPixels) = (null, new(makePixels));
        else if (dropsPixels) pixels = null;
    }

    private static Texture Plain(string name, Rgba color)
    {
        var texture = new Texture(1, 1) { Name = name };
        texture.Fill(color);
        return texture;
    }

    private void Write(Span<byte> pixel, Color color)
    {
        if (Format == PixelFormat.RgbaHalf)
        {
            var parts = MemoryMarshal.Cast<byte, Half>(pixel);
            parts[0] = (Half)color.R;
            parts[1] = (Half)color.G;
            parts[2] = (Half)color.B;
            parts[3] = (Half)color.A;
            return;
        }

        Rgba bytes = color;
        pixel[0] = Format == PixelFormat.Alpha8 ? bytes.A : bytes.R;
        if (pixel.Length > 1) pixel[1] = bytes.G;
        if (pixel.Length > 2) pixel[2] = bytes.B;
        if (pixel.Length > 3) pixel[3] = bytes.A;
    }
}
