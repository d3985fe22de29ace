using Orvane.ContentMaker.Drawings;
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

    public static FlatDrawing Draw(Random random, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        PaintMeadow(board, random, scheme);

        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => random.Next())];
        var cells = random.Next(4, 6);
        var (upper, lower) = (UpperWings[random.Next(UpperWings.Length)], LowerWings[random.Next(LowerWings.Length)]);
        var hasEyes = random.Next(2) == 0;
        foreach (var isLeft in new[] { true, false })
        {
            PaintWing(board, scheme, Wing(isLeft, lower), isLeft, hasEyes, 128, 330, 3, 38, colors[2], colors[1], colors[3]);
            PaintWing(board, scheme, Wing(isLeft, upper), isLeft, hasEyes, 55, 470, cells, 17, colors[0], colors[1], colors[2]);
        }

        board.Paint(scheme.Dark, Stroke(16, new(Middle - 10, Heart - 150), new(Middle - 46, Heart - 260), new(Middle - 116, Heart - 318)));
        board.Paint(scheme.Dark, Stroke(16, new(Middle + 10, Heart - 150), new(Middle + 46, Heart - 260), new(Middle + 116, Heart - 318)));
        board.Paint(scheme.Dark, Ellipse(Middle, Heart + 30, 32, 190));
        board.Paint(scheme.Dark, Circle(Middle, Heart - 156, 36));
        for (var i = 0; i < 4; i++) board.Paint(colors[i % 2 == 0 ? 1 : 2], Ellipse(Middle, Heart - 62 + i * 56, 20, 16));
        return board.Drawing;
    }

    private static SKPath Wing(bool isLeft, params (float X, float Y)[] corners)
    {
        var points = corners.Select(corner => new SKPoint(Middle + (isLeft ? -corner.X : corner.X), Heart + corner.Y)).ToArray();
        using var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        for (var i = 1; i + 1 < points.Length; i += 2) path.QuadTo(points[i], points[i + 1]);
        path.Close();
        return path.Detach();
    }

    private static void PaintWing(DrawingBoard board, Scheme scheme, SKPath wing, bool isLeft, bool hasEyes, float angle, float length, int cells, float step, SKColor color, SKColor inner, SKColor dots)
    {
        board.Paint(scheme.Dark, wing);
        using var inside = Shrink(wing, 30);
        board.Paint(color, inside);
        for (var cell = 0; cell < cells; cell++)
        {
            var turn = (angle + (cell - (cells - 1) / 2f) * step) * (isLeft ? -1 : 1);
            var foot = Around(Middle, Heart, turn, 62);
            board.Paint(scheme.Light, Cut(inside, Petal(foot.X, foot.Y, turn, length * 0.78f, length * step / 72, 0.62f, 0.7f)));
            board.Paint(inner, Cut(inside, Petal(foot.X, foot.Y, turn, length * 0.56f, length * step / 112, 0.62f, 0.7f)));
            var end = Around(Middle, Heart, turn, length * (hasEyes ? 0.66f : 0.95f));
            board.Paint(dots, Cut(inside, Circle(end.X, end.Y, hasEyes ? 34 : 22)));
            if (hasEyes) board.Paint(scheme.Dark, Cut(inside, Circle(end.X, end.Y, 16)));
        }
    }

    private static SKPath Shrink(SKPath shape, float width)
    {
        using var pen = new SKPaint { IsStroke = true, StrokeWidth = 2 * width, StrokeJoin = SKStrokeJoin.Round };
        using var rim = pen.GetFillPath(shape);
        return Without(shape, rim);
    }

    private static void PaintMeadow(DrawingBoard board, Random random, Scheme scheme)
    {
        board.Paint(scheme.Sky[1], Box(0, 0, Width, Height));
        for (var ring = 0; ring < 3; ring++) board.Paint(ring == 0 ? scheme.Sky[2] : ring == 1 ? scheme.Sky[3] : scheme.Light, Circle(Middle, 430, 470 - ring * 120));
        board.Paint(scheme.Ground[0], Below(Height, new(-10, 900), new(300, 860), new(700, 930), new(1010, 870)));
        board.Paint(scheme.Ground[1], Below(Height, new(-10, 1010), new(400, 1050), new(1010, 990)));
        for (var i = 0; i < 7; i++)
        {
            float x = 70 + i * 143 + random.Next(-20, 21), y = random.Next(985, 1080);
            board.Paint(scheme.Leaf[1], Box(x - 9, y, 18, Height - y));
            board.Paint(scheme.Leaf[0], Petal(x, y + 130, 48, 92, 36));
            board.Paint(scheme.Leaf[2], Petal(x, y + 130, -48, 92, 36));
            for (var petal = 0; petal < 6; petal++) board.Paint(petal % 2 == 0 ? scheme.Accent[i % 4] : scheme.Light, Petal(x, y, petal * 60, 66, 50, 0.6f, 1));
            board.Paint(scheme.Accent[(i + 2) % 4], Circle(x, y, 19));
        }
    }
}
