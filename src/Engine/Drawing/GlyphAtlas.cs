using System.Numerics;
using Orvane.Engine.Interface;
using SkiaSharp;

namespace Orvane.Engine.Drawing;

/// <summary>Where a glyph stands in the atlas, and where its picture lies from the pen, in real pixels.</summary>
internal readonly record struct GlyphPicture(Rect Uv, Vector2 Offset, Vector2 Size);

/// <summary>The glyphs in use, drawn once for each size on one texture that all texts share.</summary>
internal static class GlyphAtlas
{
    private const int Side = 2048;
    private const int Gap = 1;

    // Steps of a quarter pixel keep the letters evenly spaced; large ones do not need them.
    private const int Steps = 4;
    private const float LargeSize = 48;

    private static readonly Dictionary<(nint Typeface, ushort Glyph, int Size, int Step), GlyphPicture> Known = [];
    private static readonly Texture Atlas = new(Side, Side, PixelFormat.Alpha8) { Name = "Glyphs" };
    private static byte[] scratch = new byte[128 * 128];
    private static int x, y, rowHeight;

    static GlyphAtlas() => Clear();

    public static Surface Surface => Atlas;

    /// <summary>Grows when the atlas was full and began anew: texts must take their glyphs again.</summary>
    public static int Version { get; private set; }

    /// <summary>A white spot for lines under texts.</summary>
    public static Vector2 White => new(1.5f / Side);

    /// <summary>The steps within a pixel at which glyphs of a size are drawn.</summary>
    public static int StepsOf(float size) => size <= LargeSize ? Steps : 1;

    public static GlyphPicture Get(SKTypeface typeface, ushort glyph, float size, int step)
    {
        var key = (typeface.Handle, glyph, (int)MathF.Round(size * 16), step);
        if (!Known.TryGetValue(key, out var picture)) Known[key] = picture = Draw(typeface, glyph, size, step / (float)StepsOf(size));
        return picture;
    }

    private static unsafe GlyphPicture Draw(SKTypeface typeface, ushort glyph, float size, float shift)
    {
        using var font = new SKFont(typeface, size) { Hinting = SKFontHinting.None, Subpixel = true };
        using var path = font.GetGlyphPath(glyph);
        if (path is null || path.IsEmpty) return default;

        var bounds = path.Bounds;
        var (left, top) = ((int)MathF.Floor(bounds.Left + shift), (int)MathF.Floor(bounds.Top));
        var (width, height) = ((int)MathF.Ceiling(bounds.Right + shift) - left, (int)MathF.Ceiling(bounds.Bottom) - top);
        if (width > Side / 2 || height > Side / 2) return default;

        if (scratch.Length < width * height) scratch = new byte[width * height * 2];
        Array.Clear(scratch, 0, width * height);
        fixed (byte* pixels = scratch)
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul), (nint)pixels, width);
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
            surface.Canvas.Translate(shift - left, -top);
            surface.Canvas.DrawPath(path, paint);
        }

        var (atX, atY) = Reserve(width, height);
        var atlas = Atlas.Pixels;
        for (var row = 0; row < height; row++)
            scratch.AsSpan((height - 1 - row) * width, width).CopyTo(atlas[((atY + row) * Side + atX)..]);
        // With the gaps around it, which its smooth edge reads.
        Atlas.RowsInUse = Math.Max(Atlas.RowsInUse ?? 0, atY + height + Gap);
        Atlas.UploadRows(atY - Gap, atY + height + Gap);
        return new GlyphPicture(new Rect(atX / (float)Side, atY / (float)Side, width / (float)Side, height / (float)Side),
            new Vector2(left, -top - height), new Vector2(width, height));
    }

    private static (int X, int Y) Reserve(int width, int height)
    {
        if (x + width + Gap > Side) (x, y, rowHeight) = (Gap, y + rowHeight + Gap, 0);
        if (y + height + Gap > Side) Clear();
        var place = (x, y);
        x += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
        return place;
    }

    private static void Clear()
    {
        Known.Clear();
        // A new texture is empty, and much of it is never used.
        if (Version > 0) Atlas.Pixels.Clear();
        for (var row = 0; row < 4; row++) Atlas.Pixels.Slice(row * Side, 4).Fill(255);
        Atlas.RowsInUse = 4 + Gap;
        Atlas.Upload();
        (x, y, rowHeight) = (5, Gap, 4);
        Version++;
    }
}
