using System.IO.Compression;
using Orvane.ContentMaker.Library;
using Orvane.ContentMaker.Painting;
using Orvane.Engine.Drawing;
using SkiaSharp;

namespace Orvane.ContentMaker.Seasons;

/// <summary>
/// The three pictures of an event's popup. Those that lie in this folder as COLLECTION_top.svg and so on are taken as they are;
/// the others are made of the first two pictures of the event's collection.
/// </summary>
internal static class EventArchive
{
    private const int Width = 888;
    private const int TopHeight = 540;
    private const int SheetHeight = 1296;
    private const int IconSize = 256;

    // Where the sheet has no text: x, y, size and turn in degrees.
    private static readonly (float X, float Y, float Size, float Turn)[] Flowers =
        [(78, 650, 44, 10), (170, 590, 20, 35), (722, 580, 18, 0), (812, 632, 36, 25), (84, 1224, 28, 40), (150, 1250, 14, 5), (806, 1226, 32, 15)];

    public static byte[] Make(PlannedCollection collection)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            Add("background", Width, SheetHeight, canvas => PaintFlowers(canvas, collection.Color));
            Add("top", Width, TopHeight, canvas => PaintTop(canvas, collection.Arts[1]));
            Add("icon", IconSize, IconSize, canvas => PaintIcon(canvas, collection.Arts[0]));

            void Add(string name, int width, int height, Action<SKCanvas> paint)
            {
                using var surface = SKSurface.Create(new SKImageInfo(width, height));
                if (!TryPaintDrawing(surface.Canvas, $"Seasons/{collection.Id}_{name}.svg")) paint(surface.Canvas);
                var entry = zip.CreateEntry(name + ".png", CompressionLevel.NoCompression);
                entry.LastWriteTime = new DateTime(2026, 1, 1);
                using var file = entry.Open();
                file.Write(surface.Snapshot().ToPng());
            }
        }

        return bytes.ToArray();
    }

    private static bool TryPaintDrawing(SKCanvas canvas, string name)
    {
        if (!Resources.Names.Contains(name)) return false;

        using var file = Resources.Open(name);
        using var picture = VectorFile.Read(file);
        canvas.DrawPicture(picture);
        return true;
    }

    /// <summary>A strip of the picture, which ends in a soft wave.</summary>
    private static void PaintTop(SKCanvas canvas, PlannedArt art)
    {
        using var outline = new SKPathBuilder();
        outline.AddPoly([new(0, 512), new(0, 0), new(Width, 0), new(Width, 520)], close: false);
        outline.CubicTo(600, 470, 330, 560, 0, 512);
        using var edge = outline.Detach();
        var square = art.PreviewFrame;
        var height = square.Width * TopHeight / Width;
        PaintInside(canvas, edge, art, SKRect.Create(square.Left, square.MidY - height / 2, square.Width, height), Width, TopHeight);
    }

    private static void PaintIcon(SKCanvas canvas, PlannedArt art)
    {
        using var outline = new SKPathBuilder();
        outline.AddCircle(IconSize / 2f, IconSize / 2f, IconSize / 2f);
        using var disc = outline.Detach();
        var square = art.PreviewFrame;
        PaintInside(canvas, disc, art, SKRect.Inflate(square, -square.Width / 8, -square.Height / 8), IconSize, IconSize);
    }

    private static void PaintInside(SKCanvas canvas, SKPath shape, PlannedArt art, SKRect frame, int width, int height)
    {
        using var picture = DrawingPainter.Paint(art.Draw(), frame, width, height);
        canvas.ClipPath(shape, antialias: true);
        canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default);
    }

    private static void PaintFlowers(SKCanvas canvas, SKColor color)
    {
        const int petals = 5;
        using var paint = new SKPaint { IsAntialias = true, Color = color.WithAlpha(0x66) };
        foreach (var (x, y, size, turn) in Flowers)
        {
            using var restore = new SKAutoCanvasRestore(canvas);
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            for (var petal = 0; petal < petals; petal++)
            {
                canvas.DrawOval(0, size * 0.6f, size * 0.24f, size * 0.4f, paint);
                canvas.RotateDegrees(360f / petals);
            }
        }
    }
}
