using Orvane.ContentMaker.Drawings;
using SkiaSharp;

namespace Orvane.ContentMaker.Painting;

/// <summary>Paints a flat drawing as it was drawn.</summary>
public static class DrawingPainter
{
    public static readonly SKColor Ink = new(0x39, 0x2f, 0x36);

    /// <param name="frame">The part of the drawing that fills the image.</param>
    public static SKImage Paint(FlatDrawing drawing, SKRect frame, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Clear(SKColors.White);
        surface.Canvas.Scale(width / frame.Width, height / frame.Height);
        surface.Canvas.Translate(-frame.Left, -frame.Top);
        Draw(surface.Canvas, drawing);
        return surface.Snapshot();
    }

    /// <summary>One unit of the canvas is one of the drawing.</summary>
    /// <param name="isBlank">Pale and with outlines, as if nobody had coloured it yet.</param>
    /// <param name="hasLines">Whether a blank one has those outlines.</param>
    public static void Draw(SKCanvas canvas, FlatDrawing drawing, bool isBlank = false, bool isSmooth = true, bool hasLines = true)
    {
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.Scale(1f / GridPoint.StepsPerUnit);
        using var fill = new SKPaint { IsAntialias = isSmooth };
        using var line = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 3 * GridPoint.StepsPerUnit, Color = Ink, StrokeJoin = SKStrokeJoin.Round };
        foreach (var patch in drawing.Patches)
        {
            using var path = GridPoint.PathOf(patch.Rings);
            fill.Color = isBlank ? Pale(patch.Color) : patch.Color;
            canvas.DrawPath(path, fill);
            if (!isBlank || !hasLines) continue;

            // Rings that touch are one area, and have one line around them.
            using var outline = patch.Rings.Count > 1 ? path.Simplify() : null;
            canvas.DrawPath(outline ?? path, line);
        }
    }

    public static SKColor Pale(SKColor color)
    {
        static byte Mix(byte part) => (byte)(part * 0.14 + 0xfd * 0.86);
        return new SKColor(Mix(color.Red), Mix(color.Green), Mix(color.Blue));
    }
}
