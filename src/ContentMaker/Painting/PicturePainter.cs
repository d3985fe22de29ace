using Orvane.ContentMaker.Cutting;
using Orvane.ContentMaker.Drawings;
using SkiaSharp;

namespace Orvane.ContentMaker.Painting;

/// <summary>Paints a cut picture into images: finished, as outlines, or anything between.</summary>
public sealed class PicturePainter(CutPicture picture) : IDisposable
{
    private readonly SKPath[] areas = [.. picture.Areas.Select(area => GridPoint.PathOf(area.Outlines, SKPathFillType.EvenOdd))];
    private readonly SKPath lines = GridPoint.PathOf(picture.Lines.Select(line => line.Points), isClosed: false);

    /// <summary>Fills the frame of the picture with flat colours.</summary>
    public SKImage Paint(SKRect frame, int width, int height, Func<int, SKColor> colorOf)
    {
        var info = new SKImageInfo(width, height);
        using var surface = SKSurface.Create(info);
        Look(surface.Canvas, frame, info);
        // Every area reaches half a pixel below the next ones, or the ground would shine through between their smoothed edges.
        using var paint = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = frame.Width / width * GridPoint.StepsPerUnit, StrokeJoin = SKStrokeJoin.Round,
        };
        for (var area = 0; area < areas.Length; area++)
        {
            paint.Color = colorOf(area);
            surface.Canvas.DrawPath(areas[area], paint);
        }
        return surface.Snapshot();
    }

    public SKImage PaintFinished(SKRect frame, int width, int height) => Paint(frame, width, height, ColorOf);

    /// <param name="thickness">Width of the lines in pixels.</param>
    public SKImage PaintLines(SKRect frame, int width, int height, float thickness, SKImage? ground = null)
    {
        var info = new SKImageInfo(width, height);
        using var surface = SKSurface.Create(info);
        surface.Canvas.Clear(SKColors.White);
        if (ground != null) surface.Canvas.DrawImage(ground, 0, 0, SKSamplingOptions.Default);
        Look(surface.Canvas, frame, info);
        using var pen = new SKPaint
        {
            IsAntialias = true, IsStroke = true, Color = DrawingPainter.Ink, StrokeWidth = thickness * frame.Width / width * GridPoint.StepsPerUnit,
            StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        surface.Canvas.DrawPath(lines, pen);
        return surface.Snapshot();
    }

    public SKColor ColorOf(int area) => picture.Palette[picture.Areas[area].Color];

    public void Dispose()
    {
        foreach (var area in areas) area.Dispose();
        lines.Dispose();
    }

    private static void Look(SKCanvas canvas, SKRect frame, SKImageInfo size)
    {
        canvas.Scale(size.Width / frame.Width, size.Height / frame.Height);
        canvas.Translate(-frame.Left, -frame.Top);
        canvas.Scale(1f / GridPoint.StepsPerUnit);
    }
}
