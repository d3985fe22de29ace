using System.Runtime.InteropServices;
using Orvane.ContentMaker.Drawings;
using SkiaSharp;

namespace Orvane.ContentMaker.Painting;

/// <summary>
/// Paints the lines between the colours of a drawing, found in its pixels. A cut would give the very lines that the player gets,
/// but takes ten times as long, and its 100 MB of litter make the menu stutter.
/// </summary>
public static class OutlinePainter
{
    // Edges are looked for in a larger picture, which makes them smooth in the small one.
    private const int Enlargement = 2;

    /// <param name="frame">The square of the drawing that fills the image.</param>
    /// <param name="thickness">Width of the lines in pixels.</param>
    public static SKImage Paint(FlatDrawing drawing, SKRect frame, int size, float thickness)
    {
        var side = size * Enlargement;
        using var colors = new SKBitmap(side, side);
        using (var canvas = new SKCanvas(colors))
        {
            canvas.Clear(SKColors.White);
            canvas.Scale(side / frame.Width);
            canvas.Translate(-frame.Left, -frame.Top);
            DrawingPainter.Draw(canvas, drawing, isSmooth: false);
        }

        using var lines = new SKBitmap(new SKImageInfo(side, side, SKColorType.Alpha8));
        lines.Erase(SKColors.Transparent);
        Trace(MemoryMarshal.Cast<byte, uint>(colors.GetPixelSpan()), lines.GetPixelSpan(), side, thickness * Enlargement / 2 + 0.4f);

        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        using var linePixels = lines.PeekPixels();
        using var mask = SKImage.FromPixels(linePixels);
        using var ink = new SKPaint { Color = DrawingPainter.Ink };
        surface.Canvas.Clear(SKColors.White);
        surface.Canvas.DrawImage(mask, SKRect.Create(size, size), new SKSamplingOptions(SKFilterMode.Linear), ink);
        return surface.Snapshot();
    }

    /// <summary>Sets a round dot on every corner at which pixels of different colours meet.</summary>
    private static void Trace(ReadOnlySpan<uint> colors, Span<byte> lines, int side, float radius)
    {
        var reach = (int)MathF.Ceiling(radius);
        var dot = new byte[2 * reach, 2 * reach];
        for (var y = 0; y < 2 * reach; y++)
            for (var x = 0; x < 2 * reach; x++)
                dot[y, x] = (byte)(255 * Math.Clamp(radius - float.Hypot(x + 0.5f - reach, y + 0.5f - reach), 0, 1));

        for (var y = 1; y < side; y++)
            for (var x = 1; x < side; x++)
            {
                var here = y * side + x;
                if (colors[here] == colors[here - 1] && colors[here] == colors[here - side]) continue;

                for (var row = Math.Max(0, y - reach); row < Math.Min(side, y + reach); row++)
                    for (var column = Math.Max(0, x - reach); column < Math.Min(side, x + reach); column++)
                        lines[row * side + column] = Math.Max(lines[row * side + column], dot[row - y + reach, column - x + reach]);
            }
    }
}
