using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;
using Orvane.ContentMaker.Painting;
using SkiaSharp;

namespace Orvane.ContentMaker.Films;

/// <summary>A video in which a pencil colours a sample picture, from left above to right below.</summary>
internal sealed class HouseFilm : IDisposable
{
    private const string Picture = "far_away/balloons_over_hills.svg";
    private const int Width = 600;
    private const int Height = 780;
    private const int FramesPerSecond = 20;
    private const int Frames = 6 * FramesPerSecond;

    /// <summary>The shares of the film in which the picture is coloured, and in which one patch is.</summary>
    private const float PaintingShare = 0.8f;
    private const float PatchShare = 0.06f;

    private readonly FlatDrawing drawing;
    private readonly List<(SKPath Path, SKColor Color, float Start)> patches;

    private HouseFilm()
    {
        using var svg = Resources.Open(Resources.Names.First(name => name.EndsWith(Picture, StringComparison.Ordinal)));
        drawing = FlatDrawing.Read(Picture, svg);
        var paths = drawing.Patches.Select(PathOf).ToList();
        var turns = paths.OrderBy(path => path.Bounds.MidX + 2 * path.Bounds.MidY).ToList();
        patches = [.. paths.Select((path, i) => (path, drawing.Patches[i].Color, PaintingShare * turns.IndexOf(path) / turns.Count))];
    }

    public static byte[] Make()
    {
        using var film = new HouseFilm();
        var pictures = new byte[Frames][];
        Parallel.For(0, Frames, frame => pictures[frame] = film.Draw(frame / (Frames - 1f)));
        return AviFile.Write(pictures, Width, Height, FramesPerSecond);
    }

    public void Dispose()
    {
        foreach (var patch in patches) patch.Path.Dispose();
    }

    private static SKPath PathOf(Patch patch)
    {
        var path = GridPoint.PathOf(patch.Rings);
        path.Transform(SKMatrix.CreateScale(1f / GridPoint.StepsPerUnit, 1f / GridPoint.StepsPerUnit));
        return path;
    }

    private static void DrawPencil(SKCanvas canvas, SKPoint tip)
    {
        canvas.Translate(tip);
        canvas.RotateDegrees(40);
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var (outline, color) in (ReadOnlySpan<(string, uint)>)
        [
            ("M0 0L130 0H900V70H130Z", 0x30392F36), ("M0 0L120-32V32Z", 0xFFF3D5AC), ("M0 0L41-11V11Z", 0xFFD9503C),
            ("M120-32H900V32H120Z", 0xFFEE7B55), ("M120-32H900V-11H120Z", 0xFFF59B78), ("M120 11H900V32H120Z", 0xFFD9503C),
        ])
        {
            using var path = SKPath.ParseSvgPathData(outline);
            paint.Color = color;
            canvas.DrawPath(path, paint);
        }
    }

    private byte[] Draw(float time)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.White);
        canvas.Scale((float)Width / drawing.Width);

        var ending = Math.Clamp((time - PaintingShare - PatchShare) / 0.1f, 0, 1);
        using var fill = new SKPaint { IsAntialias = true };
        using var line = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 2.4f };
        line.Color = DrawingPainter.Ink.WithAlpha((byte)(255 * (1 - ending)));
        foreach (var (path, color, start) in patches)
        {
            var (pale, done) = (DrawingPainter.Pale(color), Math.Clamp((time - start) / PatchShare, 0, 1));
            fill.Color = new SKColor(Mix(pale.Red, color.Red), Mix(pale.Green, color.Green), Mix(pale.Blue, color.Blue));
            canvas.DrawPath(path, fill);
            canvas.DrawPath(path, line);

            byte Mix(byte from, byte to) => (byte)float.Lerp(from, to, done);
        }

        // The pencil keeps to the middle of what is being coloured, so that it glides and does not jump.
        var (middle, total) = (SKPoint.Empty, 0f);
        foreach (var (path, _, start) in patches)
        {
            var weight = MathF.Exp(-MathF.Pow((Math.Min(time, PaintingShare) - start) / 0.025f, 2));
            (middle, total) = (middle + new SKPoint(path.Bounds.MidX * weight, path.Bounds.MidY * weight), total + weight);
        }
        var away = ending * drawing.Width;
        DrawPencil(canvas, new SKPoint(middle.X / total + away, middle.Y / total + away));

        using var image = surface.Snapshot();
        return image.ToJpeg(quality: 80);
    }
}
