using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Two koi circle around a water lily, seen from the bridge.</summary>
internal static class Koi
{
    public const int Width = 1000, Height = 1240;
    private const float CentreX = 500, CentreY = 620, Way = 282;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        // The last one is green in some schemes, and only good for fins.
        SKColor[] colors = [.. scheme.Accent[..3].OrderBy(_ => chance.Next()), scheme.Accent[3]];
        board.Paint(scheme.Water[2], Box(0, 0, Width, Height));
        board.Paint(scheme.Water[1], Circle(CentreX, CentreY, 452));
        board.Paint(scheme.Water[2], Circle(CentreX, CentreY, 412));
        board.Paint(scheme.Water[1], Circle(CentreX, CentreY, 376));
        board.Paint(scheme.Water[0], Circle(CentreX, CentreY, 196));

        var turn = chance.Range(0, 360);
        PaintPads(board, chance, scheme, colors);
        PaintKoi(board, chance, scheme, turn, scheme.Light, colors[0], colors[1]);
        PaintKoi(board, chance, scheme, turn + 180, colors[2], scheme.Light, colors[3]);

        PaintPad(board, scheme, CentreX, CentreY, 150, turn, 4);
        PaintLily(board, CentreX, CentreY, turn, 118, colors[0], scheme.Light, scheme.Accent[2]);
        return board.Drawing;
    }

    private static void PaintPads(DrawingBoard board, Chance chance, Scheme scheme, SKColor[] colors)
    {
        var flower = chance.Range(0, 4);
        (float X, float Y, float Radius)[] places = [(112, 112, 168), (888, 112, 168), (888, 1128, 168), (112, 1128, 168)];
        for (var i = 0; i < places.Length; i++)
        {
            var (x, y, radius) = places[i];
            float way = chance.Range(0, 360);
            var blooms = i == flower;
            PaintPad(board, scheme, x, y, radius, way, blooms ? 4 : 3);
            if (blooms) PaintLily(board, x, y, way, 100, colors[1], scheme.Light, scheme.Accent[2]);
        }
        foreach (var y in new[] { 44f, Height - 44f }) PaintPad(board, scheme, 500 + chance.Range(-50, 51), y, 76, chance.Range(0, 360), 3);
    }

    private static void PaintPad(DrawingBoard board, Scheme scheme, float x, float y, float radius, float turn, int stripes)
    {
        using var whole = Circle(x, y, radius);
        SKPoint left = Around(x, y, turn - 15, radius * 1.5f), right = Around(x, y, turn + 15, radius * 1.5f);
        using var pad = Without(whole, Polygon(x, y, left.X, left.Y, right.X, right.Y));
        board.Paint(scheme.Leaf[1], pad);
        for (var i = 0; i < stripes; i++)
        {
            // Below a lily of eight petals each edge of a stripe hides behind one of them.
            float step = stripes == 4 ? 90 : 300f / stripes, first = stripes == 4 ? 45 : 30 + 0.25f * step;
            if (stripes == 4 && i == 3) break;

            SKPoint from = Around(x, y, turn + first + i * step, radius * 1.5f), to = Around(x, y, turn + first + i * step + (stripes == 4 ? 45 : step / 2), radius * 1.5f);
            board.Paint(scheme.Leaf[0], Cut(pad, Polygon(x, y, from.X, from.Y, to.X, to.Y)));
        }
        board.Paint(scheme.Leaf[2], Circle(x, y, radius < 100 ? 24 : 30));
    }

    private static void PaintLily(DrawingBoard board, float x, float y, float turn, float radius, SKColor color, SKColor inner, SKColor heart)
    {
        for (var i = 0; i < 8; i++) board.Paint(color, Petal(x, y, turn + i * 45, radius, radius * 0.62f, 0.55f, 0.3f));
        for (var i = 0; i < 8; i++) board.Paint(inner, Petal(x, y, turn + i * 45 + 22.5f, radius * 0.74f, radius * 0.44f, 0.55f, 0.3f));
        board.Paint(heart, Circle(x, y, radius * 0.25f));
    }

    private static void PaintKoi(DrawingBoard board, Chance chance, Scheme scheme, float turn, SKColor color, SKColor patch, SKColor fin)
    {
        const float Length = 112;
        // From the nose to the root of the tail: how far along, and half the width there.
        (float Part, float Half)[] widths = [(0, 26), (0.07f, 54), (0.2f, 74), (0.42f, 78), (0.65f, 58), (0.85f, 34), (1, 24)];
        SKPoint At(float part, float side) => Around(CentreX, CentreY, turn - part * Length, Way + side);
        // The way back along the body, at a place of it.
        float Back(float part) => turn - part * Length - 90;

        foreach (var side in new[] { 1, -1 })
        {
            var root = At(0.24f, side * 46);
            board.Paint(fin, Petal(root.X, root.Y, Back(0.24f) + side * 48, 150, 84, 0.65f, 1));
            root = At(0.66f, side * 34);
            board.Paint(fin, Petal(root.X, root.Y, Back(0.66f) + side * 40, 88, 50, 0.65f, 1));
        }
        var end = At(0.95f, 0);
        foreach (var side in new[] { 1, -1 }) board.Paint(side == 1 ? fin : patch, Petal(end.X, end.Y, Back(1) - 8 + side * 20, 190, 92, 0.65f, 0.8f));

        using var body = Closed([
            .. widths.SelectMany(at => new[] { At(at.Part, at.Half).X, At(at.Part, at.Half).Y }),
            .. widths.Reverse().SelectMany(at => new[] { At(at.Part, -at.Half).X, At(at.Part, -at.Half).Y })]);
        board.Paint(color, body);
        float[] patches = chance.Range(0, 3) switch { 0 => [0.12f, 0.48f, 0.84f], 1 => [0.3f, 0.68f], _ => [0.08f, 0.58f] };
        foreach (var part in patches)
        {
            var middle = At(part, chance.IsHeads() ? 34 : -34);
            board.Paint(patch, Cut(body, Circle(middle.X, middle.Y, 78)));
        }
        using var ridge = Closed([.. new[] { (0.3f, 0f), (0.45f, 17f), (0.7f, 0f), (0.45f, -17f) }.SelectMany(at => new[] { At(at.Item1, at.Item2).X, At(at.Item1, at.Item2).Y })]);
        board.Paint(fin, ridge);
        foreach (var side in new[] { 1, -1 })
        {
            var eye = At(0.09f, side * 38);
            board.Paint(scheme.Dark, Circle(eye.X, eye.Y, 13));
        }
    }
}
