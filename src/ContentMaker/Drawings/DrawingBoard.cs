using Clipper2Lib;
using SkiaSharp;

namespace Orvane.ContentMaker.Drawings;

/// <summary>Takes shapes in painter's order and keeps what of them lies inside the picture.</summary>
public sealed class DrawingBoard(int width, int height)
{
    // Curves become lines that stay this close to them, in picture units: a fifth of a pixel at the closest zoom.
    private const double FlatteningTolerance = 0.05;

    // A curve that needs more would be seen only in parts.
    private const double MostSteps = 2000;

    private readonly Rect64 frame = new(0, 0, width * GridPoint.StepsPerUnit, height * GridPoint.StepsPerUnit);
    private readonly List<Patch> patches = [];

    public FlatDrawing Drawing => new() { Width = width, Height = height, Patches = patches };

    public void Paint(SKColor color, SKPath shape)
    {
        var rings = Clipper.RectClip(frame, new Paths64(Flatten(shape)))
            .Select(ring => ring.Select(point => new GridPoint((int)point.X, (int)point.Y)).ToArray())
            .Where(ring => ring.Length > 2).ToArray();
        if (rings.Length > 0) patches.Add(new Patch(color, rings));
    }

    private static IEnumerable<Path64> Flatten(SKPath outline)
    {
        var ring = new Path64();
        using var walk = outline.CreateRawIterator();
        var points = new SKPoint[4];
        for (var verb = walk.Next(points); verb != SKPathVerb.Done; verb = walk.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    if (ring.Count > 2) yield return ring;
                    ring = [At(points[0])];
                    break;
                case SKPathVerb.Line:
                    ring.Add(At(points[1]));
                    break;
                case SKPathVerb.Quad:
                    AddCurve(ring, points[0], Between(points[0], points[1]), Between(points[2], points[1]), points[2]);
                    break;
                case SKPathVerb.Conic:
                    var quads = SKPath.ConvertConicToQuads(points[0], points[1], points[2], walk.ConicWeight(), 2);
                    for (var i = 0; i + 2 < quads.Length; i += 2)
                        AddCurve(ring, quads[i], Between(quads[i], quads[i + 1]), Between(quads[i + 2], quads[i + 1]), quads[i + 2]);
                    break;
                case SKPathVerb.Cubic:
                    AddCurve(ring, points[0], points[1], points[2], points[3]);
                    break;
            }
        }
        if (ring.Count > 2) yield return ring;
    }

    private static SKPoint Between(SKPoint end, SKPoint control) =>
        new(end.X + (control.X - end.X) * 2 / 3, end.Y + (control.Y - end.Y) * 2 / 3);

    private static void AddCurve(Path64 ring, SKPoint a, SKPoint b, SKPoint c, SKPoint d)
    {
        var bend = Math.Max(SKPoint.Distance(a + c, b + b), SKPoint.Distance(b + d, c + c));
        var steps = (int)Math.Clamp(Math.Ceiling(Math.Sqrt(0.75 * bend / FlatteningTolerance)), 1, MostSteps);
        for (var i = 1; i <= steps; i++)
        {
            float t = (float)i / steps, s = 1 - t;
            float wa = s * s * s, wb = 3 * s * s * t, wc = 3 * s * t * t, wd = t * t * t;
            ring.Add(At(new SKPoint(wa * a.X + wb * b.X + wc * c.X + wd * d.X, wa * a.Y + wb * b.Y + wc * c.Y + wd * d.Y)));
        }
    }

    private static Point64 At(SKPoint point)
    {
        var onGrid = GridPoint.FromUnits(point.X, point.Y);
        return new Point64(onGrid.X, onGrid.Y);
    }
}
