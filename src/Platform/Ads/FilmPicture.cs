using System.Numerics;
using System.Runtime.InteropServices;
using System.Xml.Linq;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using SkiaSharp;

namespace Orvane.Platform.Ads;

/// <summary>A sample picture that takes its colours area by area, from left above to right below.</summary>
internal sealed class FilmPicture : IDisposable
{
    /// <summary>The share of the film in which one area takes its colour.</summary>
    private const float AreaShare = 0.07f;

    /// <summary>Smaller areas do not call the pencil: it would only tremble.</summary>
    private const int SmallestPointedArea = 600;

    private readonly FilmDrawing drawing;
    private int paintedAreas;

    public FilmPicture(FilmDrawing drawing)
    {
        this.drawing = drawing;
        drawing.Lines.CopyTo(Lines.Colors);
        Lines.Upload(keepPixels: false);
        drawing.Paper.CopyTo(Colors.Colors);
        Colors.Upload();
    }

    public Texture Colors { get; } = new(FilmDrawing.Width, FilmDrawing.Height);
    public Texture Lines { get; } = new(FilmDrawing.Width, FilmDrawing.Height);

    /// <summary>The middle of the newest area, from 0 to 1, to the right and up.</summary>
    public Vector2 Newest { get; private set; } = new(0.2f, 0.9f);

    /// <param name="progress">From 0 to 1, and never back.</param>
    public void Paint(float progress)
    {
        var areas = drawing.Areas;
        if (paintedAreas == areas.Count) return;

        for (var index = paintedAreas; index < areas.Count; index++)
        {
            var done = progress >= 1 ? 1 : Math.Min(1, (progress - (1 - AreaShare) * index / areas.Count) / AreaShare);
            if (done <= 0) break;

            Tint(areas[index], done * (2 - done));
            if (done >= 1) paintedAreas = index + 1;
            if (areas[index].Pixels.Count >= SmallestPointedArea) Newest = areas[index].Middle;
        }

        Colors.Upload();
    }

    public void Dispose()
    {
        EngineObject.Destroy(Colors);
        EngineObject.Destroy(Lines);
    }

    private void Tint(FilmDrawing.Area area, float strength)
    {
        var pixels = Colors.Colors;
        foreach (var pixel in CollectionsMarshal.AsSpan(area.Pixels)) pixels[pixel] = FilmDrawing.Tint(drawing.Colors[pixel], strength);
    }
}

/// <summary>The pixels of a picture and whose they are. It takes longer than a frame to make, and any thread may do it.</summary>
internal sealed class FilmDrawing
{
    public const int Width = 800;
    public const int Height = 1040;

    private const float DrawingWidth = 1000;
    private const float PaperShare = 0.86f;

    public FilmDrawing(string name)
    {
        var shapes = Read(name);
        using var paint = new SKPaint { IsAntialias = true };
        Colors = Draw(shapes, (canvas, index) =>
        {
            paint.Color = shapes[index].Color;
            canvas.DrawPath(shapes[index].Path, paint);
        });

        using var eraser = new SKPaint { BlendMode = SKBlendMode.Clear };
        using var pen = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 2.2f, Color = new SKColor(0x3A, 0x2E, 0x39) };
        Lines = Draw(shapes, (canvas, index) =>
        {
            canvas.DrawPath(shapes[index].Path, eraser);
            canvas.DrawPath(shapes[index].Path, pen);
        });

        paint.IsAntialias = false;
        Areas = FindAreas(shapes.Count, Draw(shapes, (canvas, index) =>
        {
            paint.Color = new SKColor((byte)index, (byte)(index >> 8), 0);
            canvas.DrawPath(shapes[index].Path, paint);
        }));
        foreach (var shape in shapes) shape.Path.Dispose();
        Paper = Array.ConvertAll(Colors, color => Tint(color, 0));
    }

    public Rgba[] Colors { get; }
    public Rgba[] Lines { get; }

    /// <summary>The colours before anything is painted.</summary>
    public Rgba[] Paper { get; }

    /// <summary>In the order in which they are painted.</summary>
    public List<Area> Areas { get; }

    /// <param name="strength">0 for paper with a hint of the colour, 1 for the colour itself.</param>
    public static Rgba Tint(Rgba color, float strength)
    {
        var paper = (int)(256 * PaperShare * (1 - strength));
        return new Rgba(Pale(color.R, paper), Pale(color.G, paper), Pale(color.B, paper));
    }

    private static byte Pale(byte value, int paper) => (byte)(value + ((255 - value) * paper >> 8));

    private static List<(SKPath Path, SKColor Color)> Read(string name)
    {
        using var file = typeof(FilmDrawing).Assembly.GetManifestResourceStream($"{name}.svg") ?? throw new FileNotFoundException(name);
        return [.. XDocument.Load(file).Root!.Elements().Select(shape => (PathOf(shape), SKColor.Parse((string)shape.Attribute("fill")!)))];
    }

    private static SKPath PathOf(XElement shape)
    {
        if (shape.Attribute("d") is { } data) return SKPath.ParseSvgPathData(data.Value);

        using var circle = new SKPathBuilder();
        circle.AddCircle((float)shape.Attribute("cx")!, (float)shape.Attribute("cy")!, (float)shape.Attribute("r")!);
        return circle.Detach();
    }

    private static Rgba[] Draw(List<(SKPath Path, SKColor Color)> shapes, Action<SKCanvas, int> drawShape)
    {
        using var bitmap = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Translate(0, Height);
        canvas.Scale(Width / DrawingWidth, -Width / DrawingWidth);
        for (var index = 0; index < shapes.Count; index++) drawShape(canvas, index);
        return MemoryMarshal.Cast<byte, Rgba>(bitmap.GetPixelSpan()).ToArray();
    }

    /// <param name="owners">Has the number of each pixel's shape in its red and green.</param>
    private static List<Area> FindAreas(int count, Rgba[] owners)
    {
        var found = Enumerable.Range(0, count).Select(_ => new Area()).ToList();
        for (var pixel = 0; pixel < owners.Length; pixel++)
        {
            var area = found[owners[pixel].R | owners[pixel].G << 8];
            area.Pixels.Add(pixel);
            area.Sum += new Vector2((float)(pixel % Width) / Width, (float)(pixel / Width) / Height);
        }

        return [.. found.Where(area => area.Pixels.Count > 0).OrderBy(area => area.Middle.X - 2 * area.Middle.Y)];
    }

    public sealed class Area
    {
        public List<int> Pixels { get; } = [];
        public Vector2 Sum { get; set; }
        public Vector2 Middle => Sum / Pixels.Count;
    }
}
