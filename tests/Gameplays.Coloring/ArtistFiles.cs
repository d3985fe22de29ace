using System.Text.RegularExpressions;
using Orvane.ContentMaker.ColorByNumber;
using Orvane.ContentMaker.Cutting;
using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using SkiaSharp;

namespace Orvane.Gameplays.Coloring.Tests;

/// <summary>The five files that an artist would hand in for a sample picture: its documents without any link, its regions and its palette.</summary>
public sealed partial class ArtistFiles
{
    public ArtistFiles(string sample, string folder)
    {
        var art = PlannedCollection.PlanFor(new DateOnly(2026, 3, 2)).SelectMany(collection => collection.Arts).First(planned => planned.Id == sample);
        Picture = PictureCutter.Cut(art.Draw(), art.Picture.Spot);
        Stem = Path.Combine(folder, sample);
        var documents = ArtDocuments.Of(Picture, art.PreviewFrame);
        Files.Write(Stem + "_shapes.svg", Links().Replace(documents.Shapes, ""));
        Files.Write(Stem + "_spots.svg", Links().Replace(documents.Spots, ""));
        Files.Write(Stem + "_lines.svg", Links().Replace(documents.Lines, ""));
        Paint(Stem + "_palette.png", Picture.Palette.Count, 1, (canvas, paint) =>
        {
            foreach (var (x, color) in Picture.Palette.Index()) canvas.DrawRect(x, 0, 1, 1, Colored(paint, color));
        });
        Paint(Stem + "_shapesRed.png", Picture.Width, Picture.Height, (canvas, paint) =>
        {
            canvas.Scale(1f / GridPoint.StepsPerUnit);
            foreach (var (id, area) in Picture.Areas.Index())
            {
                using var path = GridPoint.PathOf(area.Outlines, SKPathFillType.EvenOdd);
                canvas.DrawPath(path, Colored(paint, new SKColor(0xff000001 + (uint)id)));
            }
        });
    }

    public CutPicture Picture { get; }
    public string Stem { get; }

    private static SKPaint Colored(SKPaint paint, SKColor color)
    {
        paint.Color = color;
        return paint;
    }

    private static void Paint(string file, int width, int height, Action<SKCanvas, SKPaint> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        using var paint = new SKPaint();
        draw(surface.Canvas, paint);
        using var image = surface.Snapshot();
        using var png = image.Encode();
        Files.Write(file, png.AsSpan());
    }

    [GeneratedRegex(""" (ctype|shapeID|spotShapeID|spotLocalID|connectedShapes)="[^"]*"(?=[ /])""")]
    private static partial Regex Links();
}
