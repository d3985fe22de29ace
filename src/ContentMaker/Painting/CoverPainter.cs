using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;
using SkiaSharp;

namespace Orvane.ContentMaker.Painting;

/// <summary>Paints the cover of a collection: three of its pictures as sheets that look out of a folder.</summary>
public static class CoverPainter
{
    // Measures of the cover in the menu of a screen that is 1080 pixels wide.
    private const float Width = 984, Height = 588, ScreenWidth = 1080, Rim = 12;

    private static readonly (float Centre, float Top, float Width, float Turn)[] Sheets = [(214, 92, 346, -5), (770, 92, 346, 6), (492, 38, 384, 0)];

    /// <param name="resolution">The width of the screen.</param>
    /// <param name="hasLines">Around the areas of blank sheets.</param>
    public static SKImage Paint(PlannedCollection collection, bool isBlank, int resolution, bool hasLines = true)
    {
        // The first picture of the set lies in the middle.
        var drawings = new[] { 1, 2, 0 }.Select(index => collection.Arts[index % collection.Arts.Count].Draw()).ToArray();
        var scale = resolution / ScreenWidth;
        using var surface = SKSurface.Create(new SKImageInfo((int)(Width * scale), (int)(Height * scale)));
        var canvas = surface.Canvas;
        canvas.Clear(collection.Color);
        canvas.Scale(scale);
        for (var sheet = 0; sheet < Sheets.Length; sheet++)
        {
            var (centre, top, width, turn) = Sheets[sheet];
            var height = width * 1.3f;
            canvas.Save();
            canvas.Translate(centre, top + height / 2);
            canvas.RotateDegrees(turn);

            using (var drop = SKImageFilter.CreateDropShadow(0, 12, 15, 15, new SKColor(0x39, 0x2f, 0x36, 0x40)))
            using (var shadow = new SKPaint { IsAntialias = true, Color = SKColors.White, ImageFilter = drop })
                canvas.DrawRoundRect(-width / 2, -height / 2, width, height, 18, 18, shadow);
            var inner = SKRect.Create(-width / 2 + Rim, -height / 2 + Rim, width - 2 * Rim, height - 2 * Rim);
            using (var clip = new SKRoundRect(inner, 8))
                canvas.ClipRoundRect(clip, SKClipOperation.Intersect, true);
            Draw(canvas, drawings[sheet], inner, isBlank, hasLines);
            canvas.Restore();
        }
        return surface.Snapshot();
    }

    private static void Draw(SKCanvas canvas, FlatDrawing drawing, SKRect frame, bool isBlank, bool hasLines)
    {
        var scale = Math.Max(frame.Width / drawing.Width, frame.Height / drawing.Height);
        canvas.Translate(frame.MidX, frame.MidY);
        canvas.Scale(scale);
        canvas.Translate(-drawing.Width / 2f, -drawing.Height / 2f);
        DrawingPainter.Draw(canvas, drawing, isBlank, hasLines: hasLines);
    }
}
