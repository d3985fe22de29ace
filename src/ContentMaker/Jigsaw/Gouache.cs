/*
 * Repaints a flat bitmap with brush strokes, clouds of colour and paper grain. Paint makes a
 * blurred copy and the clouds first, then PaintRow fills the rows in parallel; each call writes
 * its own row alone, and the random numbers are all drawn before that. Pixel reads a bitmap's
 * bytes as colours, so the picture passed in must have the layout that Pixel.Layout gives.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Orvane.Engine;
using SkiaSharp;

namespace Orvane.ContentMaker.Jigsaw;

/// <summary>Makes a flat picture look painted on paper, so that a piece of plain sky has something to tell too.</summary>
internal static class Gouache
{
    private const int TileSize = 1024;

    // Red and green are brush strokes in two directions, blue is the tooth of the paper.
    private static readonly Lazy<Pixel[]> Tile = new(() =>
    {
        using var file = typeof(Gouache).Assembly.GetManifestResourceStream("Jigsaw/gouache.jpg");
        using var codec = SKCodec.Create(file);
        using var bitmap = SKBitmap.Decode(codec, Pixel.Layout(TileSize, TileSize));
        return Pixel.Of(bitmap).ToArray();
    });

    /// <summary>
    /// Directions round the full circle, chosen by colour in PaintRow: (100, 50, 25) gives 500 +
    /// 400 + 100 = 1000, almost a whole turn.
    /// </summary>
    private static readonly (float Sin, float Cos)[] Brushes = [.. Enumerable.Range(0, 1024).Select(i => MathF.SinCos(i * MathF.Tau / 1024))];

    public static SKBitmap Paint(SKBitmap flat, Chance chance)
    {
        using var soft = Soften(flat);
        using var drift = MakeDrift(flat.Width, flat.Height, chance);
        var painted = new SKBitmap(flat.Info);
        Parallel.For(0, flat.Height, y => PaintRow(y, flat, soft, drift, painted));
        return painted;
    }

    private static void PaintRow(int y, SKBitmap flat, SKBitmap soft, SKBitmap drift, SKBitmap painted)
    {
        var (width, height) = (flat.Width, flat.Height);
        var source = Pixel.Of(flat);
        var softRow = Pixel.Of(soft)[(y * width)..];
        var driftRow = Pixel.Of(drift)[(y / 4 * drift.Width)..];
        var tileRow = Tile.Value.AsSpan(y % TileSize * TileSize);
        var row = Pixel.Of(painted)[(y * width)..];
        for (var x = 0; x < width; x++)
        {
            var tile = tileRow[x % TileSize];
            var (t, d) = ((tile.Color - new Vector3(128)) / 40, (driftRow[x / 4].Color - new Vector3(128)) / 128);
            // Whole-number division gives -2 to 2, and 0 for values from 73 to 183, so only strong
            // grain frays the borders of colours.
            var ragged = (tile.B - 128) / 56;
            var paint = source[Math.Clamp(y + ragged, 0, height - 1) * width + Math.Clamp(x + ragged, 0, width - 1)];

            // Every colour has a brush of its own.
            var (sin, cos) = Brushes[(5 * paint.R + 8 * paint.G + 4 * paint.B) % Brushes.Length];
            var (stroke, cloud) = (t.X * cos + t.Y * sin, d.X * cos + d.Y * sin);
            // Near 0 in even areas and up to 1 where colours meet, since the blurred copy differs
            // there.
            var edge = Math.Min(Vector3.Sum(Vector3.Abs(paint.Color - softRow[x].Color)) / 70, 1);
            var thick = 0.075f * stroke + 0.3f * cloud + 0.03f * t.Z + 0.2f * edge;

            // More paint is deeper, never greyer.
            var color = paint.Color / 255;
            // The factor color * (1 - color) is 0 at both ends, so channels at 0 or 1 stay as they
            // are; 0.5 with a thickness of 0.2 becomes 0.45.
            color -= color * (Vector3.One - color) * (new Vector3(thick) + new Vector3(-0.2f, 0, 0.2f) * d.Z);
            // Above 0 only where grain, stroke and cloud are together low enough to outweigh the
            // 0.9; up to 16 percent of a warm white is mixed in there.
            var dry = Math.Clamp(-0.5f * t.Z - 0.4f * stroke - 0.5f * cloud - 0.9f, 0, 1);
            row[x] = Pixel.From(Vector3.Lerp(color, new Vector3(1, 0.98f, 0.93f), 0.16f * dry) * (255 - 1.2f * t.Z - 1.3f * stroke));
        }
    }

    private static SKBitmap Soften(SKBitmap flat)
    {
        var linear = new SKSamplingOptions(SKFilterMode.Linear);
        // Linear filtering blends only neighbouring pixels, so one jump to an eighth would skip
        // many. A side under 8 pixels would come to 0.
        using var half = flat.Resize(Pixel.Layout(flat.Width / 2, flat.Height / 2), linear);
        using var quarter = half.Resize(Pixel.Layout(flat.Width / 4, flat.Height / 4), linear);
        using var eighth = quarter.Resize(Pixel.Layout(flat.Width / 8, flat.Height / 8), linear);
        return eighth.Resize(flat.Info, linear);
    }

    /// <summary>Wide clouds of random colour, at a quarter of the picture's size.</summary>
    private static SKBitmap MakeDrift(int width, int height, Chance chance)
    {
        using var seeds = new SKBitmap(Pixel.Layout(7, Math.Max(2, 7 * height / width)));
        foreach (ref var pixel in Pixel.Of(seeds)) pixel = Pixel.From(new Vector3(chance.Unit(), chance.Unit(), chance.Unit()) * 255);
        // The extra pixel covers the remainder: at width 10, x / 4 reaches 2, which needs three
        // pixels.
        return seeds.Resize(Pixel.Layout(width / 4 + 1, height / 4 + 1), new SKSamplingOptions(SKCubicResampler.Mitchell));
    }
}

/// <summary>A pixel of the bitmaps that puzzles are painted in.</summary>
internal readonly record struct Pixel(byte R, byte G, byte B, byte A)
{
    public Vector3 Color => new(R, G, B);

    public static SKImageInfo Layout(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>
    /// Fits only rows of four bytes per pixel without padding. Writes go straight into the bitmap,
    /// which must outlive the span.
    /// </summary>
    public static Span<Pixel> Of(SKBitmap bitmap) => MemoryMarshal.Cast<byte, Pixel>(bitmap.GetPixelSpan());

    public static Pixel From(Vector3 color)
    {
        // The casts cut off fractions, so adding 0.5 rounds to the nearest value.
        color = Vector3.ClampNative(color + new Vector3(0.5f), Vector3.Zero, new Vector3(255));
        return new Pixel((byte)color.X, (byte)color.Y, (byte)color.Z, 255);
    }
}
