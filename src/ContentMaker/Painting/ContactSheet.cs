using Orvane.ContentMaker.Cutting;
using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;
using SkiaSharp;

namespace Orvane.ContentMaker.Painting;

/// <summary>Pictures side by side for whoever draws them: finished, as outlines with numbers, and half coloured.</summary>
public static class ContactSheet
{
    private const int Gap = 12, RowHeight = 900;

    /// <summary>One sheet for each collection and one for a week of daily pictures, as "library-ID.png". Gives the files one by one.</summary>
    public static IEnumerable<string> WriteLibrary(string folder, DateOnly today)
    {
        Directory.CreateDirectory(folder);
        foreach (var collection in PlannedCollection.PlanFor(today).Where(collection => collection.Type != CollectionType.Daily || collection.Release.Month == today.Month))
        {
            var file = Path.Combine(folder, $"library-{collection.Id}.png");
            Write(file, collection.Arts.Take(collection.Type == CollectionType.Daily ? 7 : collection.Arts.Count));
            yield return file;
        }
    }

    public static void Write(string file, IEnumerable<PlannedArt> arts) =>
        Write(file, [.. arts.AsParallel().AsOrdered().Select(art => (art.Id, PictureCutter.Cut(art.Draw(), art.Picture.Spot)))], RowHeight);

    private static void Write(string file, IReadOnlyList<(string Name, CutPicture Picture)> pictures, int height)
    {
        var widths = pictures.Select(entry => height * entry.Picture.Width / entry.Picture.Height).ToList();
        using var surface = SKSurface.Create(new SKImageInfo(widths.Max() * 3 + 4 * Gap, pictures.Count * (height + 40) + Gap));
        var canvas = surface.Canvas;
        canvas.Clear(new SKColor(0xf5, 0xef, 0xe7));
        for (var row = 0; row < pictures.Count; row++)
        {
            var (name, picture) = pictures[row];
            var width = widths[row];
            var top = row * (height + 40) + Gap;
            var frame = SKRect.Create(picture.Width, picture.Height);
            using var painter = new PicturePainter(picture);

            using var finished = painter.PaintFinished(frame, width, height);
            canvas.DrawImage(finished, Gap, top);

            using var ground = painter.Paint(frame, width, height, _ => SKColors.White);
            using var outlines = painter.PaintLines(frame, width, height, 1.4f, ground);
            canvas.DrawImage(outlines, width + 2 * Gap, top);
            DrawNumbers(canvas, picture, width + 2 * Gap, top, (float)height / picture.Height);

            using var half = painter.Paint(frame, width, height, area => picture.Areas[area].Color % 2 == 0 ? painter.ColorOf(area) : Pale(painter.ColorOf(area)));
            using var halfWithLines = painter.PaintLines(frame, width, height, 1.4f, half);
            canvas.DrawImage(halfWithLines, 2 * width + 3 * Gap, top);

            using var font = new SKFont(SKTypeface.Default, 18);
            using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
            canvas.DrawText($"{name}: {picture.Areas.Count} areas, {picture.SpotCount} spots, {picture.Palette.Count} colours", Gap, top + height + 20, font, ink);
        }
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, data.ToArray());
    }

    private static SKColor Pale(SKColor color)
    {
        byte Mix(byte part) => (byte)(part * 0.14 + 0xfa * 0.86);
        return new SKColor(Mix(color.Red), Mix(color.Green), Mix(color.Blue));
    }

    private static void DrawNumbers(SKCanvas canvas, CutPicture picture, float left, float top, float scale)
    {
        using var font = new SKFont(SKTypeface.Default, 9);
        using var ink = new SKPaint { Color = new SKColor(0xbf, 0x44, 0x3b), IsAntialias = true };
        foreach (var area in picture.Areas)
            foreach (var label in area.Labels)
                canvas.DrawText($"{area.Color + 1}", left + label.X * scale / GridPoint.StepsPerUnit, top + label.Y * scale / GridPoint.StepsPerUnit + 3, SKTextAlign.Center, font, ink);
    }
}
