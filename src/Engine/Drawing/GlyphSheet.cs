using System.Numerics;
using Orvane.Engine.Interface;
using SkiaSharp;

namespace Orvane.Engine.Drawing;

/// <summary>A letter on a sheet, in pixels: how far the next one stands, where this one begins, its size and its part of the texture.</summary>
public readonly record struct SheetGlyph(float Advance, float MinX, float MinY, Vector2 Size, Rect Uv);

/// <summary>Given characters drawn at one size on a texture that code can read, for charts and legends.</summary>
public sealed class GlyphSheet : EngineObject
{
    private readonly Dictionary<int, SheetGlyph> glyphs = [];

    public GlyphSheet(string characters, int pixelSize, int weight = 700)
    {
        using var font = new SKFont(Fonts.Get(weight, isItalic: false), pixelSize) { Hinting = SKFontHinting.None, Subpixel = true };
        var letters = characters.EnumerateRunes().Distinct().ToArray();
        var cell = (int)MathF.Ceiling(pixelSize * 1.5f);
        var columns = (int)MathF.Ceiling(MathF.Sqrt(letters.Length));
        var rows = Math.Max(1, (letters.Length + columns - 1) / Math.Max(1, columns));
        var (width, height) = (Math.Max(1, columns) * cell, rows * cell);
        Texture = DrawnImage.Draw(width, height, canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            for (var i = 0; i < letters.Length; i++)
            {
                using var path = OutlineOf(letters[i].Value, font, out var advance);
                var box = path.Bounds;
                // Whole pixels around the letter, one of them empty.
                var (left, top) = (MathF.Floor(box.Left) - 1, MathF.Floor(box.Top) - 1);
                var size = new Vector2(MathF.Ceiling(box.Right) + 1 - left, MathF.Ceiling(box.Bottom) + 1 - top);
                var (x, y) = (i % columns * cell, i / columns * cell);
                canvas.Save();
                canvas.Translate(x - left, y - top);
                canvas.DrawPath(path, paint);
                canvas.Restore();
                glyphs[letters[i].Value] = new SheetGlyph(advance, left, -top - size.Y, size,
                    new Rect(x / (float)width, 1 - (y + size.Y) / height, size.X / width, size.Y / height));
            }
        }, "Glyphs", density: 1, mipmaps: false);
        // Drawing them also finds their places, and needs the font.
        _ = Texture.Pixels;
    }

    public Texture Texture { get; }

    public SheetGlyph? Find(int character) => glyphs.TryGetValue(character, out var glyph) ? glyph : null;

    protected override void OnReleased() => DestroyNow(Texture);

    // The typeface has no symbols for charts: the two that they need are drawn here.
    private static SKPath OutlineOf(int character, SKFont font, out float advance)
    {
        var glyph = font.GetGlyph(character);
        advance = font.MeasureText([glyph]);
        if (glyph != 0 && character is not ('▲' or '●')) return font.GetGlyphPath(glyph) ?? new SKPath();

        var size = font.Size;
        advance = size * 0.8f;
        using var path = new SKPathBuilder();
        if (character == '●') path.AddCircle(size * 0.4f, size * -0.36f, size * 0.34f);
        else if (character == '▲') path.AddPoly([new SKPoint(size * 0.04f, 0), new SKPoint(size * 0.4f, size * -0.72f), new SKPoint(size * 0.76f, 0)]);
        return path.Detach();
    }
}
