using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A great butterfly with patterned wings over flowers. Everything on the left has its twin on the right.</summary>
internal static class Butterfly
{
    public const int Width = 1000, Height = 1200;
    private const float Middle = 500, Heart = 560;

    // Outlines of the right wings around the heart: pointed, round, and one pair with tails.
    private static readonly (float X, float Y)[][] UpperWings =
    [
        [(0, -100), (90, -330), (330, -470), (462, -390), (500, -300), (430, -60), (270, 10), (120, 50), (0, 20)],
        [(0, -100), (40, -330), (230, -420), (420, -480), (480, -310), (520, -120), (330, -20), (150, 50), (0, 20)],
        [(0, -100), (150, -280), (400, -500), (480, -480), (476, -380), (380, -220), (330, -30), (140, 40), (0, 20)],
    ];

    private static readonly (float X, float Y)[][] LowerWings =
    [
        [(0, 0), (160, -30), (330, 20), (386, 150), (420, 290), (270, 390), (180, 350), (80, 300), (0, 130)],
        [(0, 0), (180, -40), (350, 30), (440, 180), (330, 300), (230, 400), (130, 310), (60, 250), (0, 130)],
        [(0, 0), (170, -30), (340, 20), (410, 130), (320, 240), (300, 330), (330, 430), (260, 440), (230, 320), (90, 300), (0, 130)],
    ];

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        PaintMeadow(board, chance, scheme);

        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        var cells = chance.Range(4, 6);
        var hasEyes = chance.IsHeads();
        using var lower = Wing(chance.Of(LowerWings));
        using var upper = Wing(chance.Of(UpperWings));
        PaintWing(board, scheme, lower, 3, hasEyes, colors[2], colors[1], colors[3]);
        PaintWing(board, scheme, upper, cells, hasEyes, colors[0], colors[1], colors[2]);

        board.Paint(scheme.Dark, Stroke(16, new(Middle - 10, Heart - 150), new(Middle - 46, Heart - 260), new(Middle - 116, Heart - 318)));
        board.Paint(scheme.Dark, Stroke(16, new(Middle + 10, Heart - 150), new(Middle + 46, Heart - 260), new(Middle + 116, Heart - 318)));
        board.Paint(scheme.Dark, Ellipse(Middle, Heart + 30, 32, 190));
        board.Paint(scheme.Dark, Circle(Middle, Heart - 156, 36));
        for (var i = 0; i < 4; i++) board.Paint(colors[i % 2 == 0 ? 1 : 2], Ellipse(Middle, Heart - 62 + i * 56, 20, 16));
        return board.Drawing;
    }

    private static SKPath Wing((float X, float Y)[] corners)
    {
        var points = corners.Select(corner => new SKPoint(Middle + corner.X, Heart + corner.Y)).ToArray();
        using var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        for (var i = 1; i + 1 < points.Length; i += 2) path.QuadTo(points[i], points[i + 1]);
        path.Close();
        return path.Detach();
    }

    /// <summary>Veins run out from the heart, and across them bands that repeat the wing's own edge: whatever its shape, they meet without splinters.</summary>
    private static void PaintWing(DrawingBoard board, Scheme scheme, SKPath wing, int cells, bool hasEyes, SKColor color, SKColor inner, SKColor dots)
    {
        board.PaintBoth(Middle, scheme.Dark, wing);
        using var inside = Shrink(wing, 30);
        board.PaintBoth(Middle, color, inside);
        using var light = Smaller(0.74f);
        board.PaintBoth(Middle, scheme.Light, Cut(inside, light));
        board.PaintBoth(Middle, inner, Cut(inside, Smaller(0.5f)));

        var angles = Enumerable.Range(0, 180).Where(angle => Covers(inside, Around(Middle, Heart, angle, 230))).ToArray();
        float first = angles[0], step = (angles[^1] - first) / cells;
        for (var cell = 0; cell < cells; cell++)
        {
            if (cell > 0) board.PaintBoth(Middle, scheme.Dark, Cut(wing, Stroke(15, new(Middle, Heart), Around(Middle, Heart, first + cell * step, 700))));

            var middle = first + (cell + 0.5f) * step;
            float reach = 600, radius = hasEyes ? 27 : 17;
            while (!Covers(inside, Around(Middle, Heart, middle, reach))) reach -= 5;
            reach -= radius + 18;
            var dot = Around(Middle, Heart, middle, reach);
            // Only where the outermost band has room for it.
            var room = Enumerable.Range(0, 12).Select(hour => Around(dot.X, dot.Y, hour * 30, radius + 9)).ToArray();
            if (!room.All(point => Covers(inside, point)) || room.Any(point => Covers(light, point)) || reach * step * MathF.PI / 360 < radius + 17) continue;

            board.PaintBoth(Middle, dots, Circle(dot.X, dot.Y, radius));
            if (hasEyes) board.PaintBoth(Middle, scheme.Dark, Circle(dot.X, dot.Y, 12));
        }
        board.PaintBoth(Middle, dots, Cut(inside, Circle(Middle, Heart, 134)));

        SKPath Smaller(float size) => Moved(wing, SKMatrix.CreateScale(size, size, Middle, Heart));
    }

    private static SKPath Shrink(SKPath shape, float width)
    {
        using var pen = new SKPaint { IsStroke = true, StrokeWidth = 2 * width, StrokeJoin = SKStrokeJoin.Round };
        using var rim = pen.GetFillPath(shape);
        return Without(shape, rim);
    }

    private static void PaintMeadow(DrawingBoard board, Chance chance, Scheme scheme)
    {
        board.Paint(scheme.Sky[1], Box(0, 0, Width, Height));
        for (var ring = 0; ring < 3; ring++) board.Paint(ring == 0 ? scheme.Sky[2] : ring == 1 ? scheme.Sky[3] : scheme.Light, Circle(Middle, 430, 470 - ring * 120));
        board.Paint(scheme.Ground[0], Below(Height, new(-10, 830), new(300, 800), new(700, 845), new(1010, 815)));
        board.Paint(scheme.Ground[1], Below(Height, new(-10, 950), new(400, 930), new(1010, 955)));
        for (var i = 0; i < 7; i++)
        {
            float x = 71 + i * 143 + chance.Range(-4, 5), y = (i % 2 == 0 ? 1044 : 1090) + chance.Range(-6, 7);
            board.Paint(scheme.Leaf[1], Box(x - 9, y, 18, Height - y));
            board.Paint(scheme.Leaf[0], Petal(x, Height + 8, 48, 84, 36));
            board.Paint(scheme.Leaf[2], Petal(x, Height + 8, -48, 84, 36));
            for (var petal = 0; petal < 6; petal++) board.Paint(petal % 2 == 0 ? scheme.Accent[i % 4] : scheme.Light, Petal(x, y, petal * 60, 62, 50, 0.6f, 1));
            board.Paint(scheme.Accent[(i + 2) % 4], Circle(x, y, 19));
        }
    }
}
