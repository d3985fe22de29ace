using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A turtle from above among weed; each plate of her shell holds a flower, a star or a ring.</summary>
internal static class Turtle
{
    public const int Width = 1000, Height = 1240;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        var current = Scheme.Mix(scheme.Water[1], scheme.Water[2], 0.4f);
        board.Paint(scheme.Water[2], Box(0, 0, Width, Height));
        board.Paint(current, Stroke(500, new(-100, 1180), new(260, 900), new(740, 400), new(1100, 60)));
        foreach (var side in new[] { 1, -1 })
            board.Paint(current, Stroke(40, new(-100 + side * 220, 1180 + side * 250), new(260 + side * 220, 900 + side * 250), new(740 + side * 220, 400 + side * 250), new(1100 + side * 220, 60 + side * 250)));

        // She swims up or down; the mirror image that every other picture is gives the other two ways.
        var isUp = chance.IsHeads();
        float turn = isUp ? chance.Range(24, 38) : chance.Range(146, 160);
        PaintCorners(board, chance, scheme, colors, isUp, turn);
        PaintTurtle(board, chance, scheme, colors, SKMatrix.CreateTranslation(492, isUp ? 680 : 556).PreConcat(SKMatrix.CreateRotationDegrees(turn)));
        return board.Drawing;
    }

    /// <summary>Weed in two corners, coral in the third, and company in the last.</summary>
    private static void PaintCorners(DrawingBoard board, Chance chance, Scheme scheme, SKColor[] colors, bool isUp, float turn)
    {
        (float X, float Y, float Angle)[] corners = [(0, 0, 135), (Width, 0, 225), (Width, Height, 315), (0, Height, 45)];
        int company = isUp ? 2 : 3, coral = (company + chance.Range(1, 4)) % 4;
        for (var corner = 0; corner < 4; corner++)
        {
            var (x, y, angle) = corners[corner];
            if (corner == company) continue;

            if (corner == coral)
            {
                // Each branch of the coral forks once.
                for (var i = -1; i < 2; i++)
                {
                    SKPoint fork = Around(x, y, angle + i * 25, 190), left = Around(x, y, angle + i * 25 - 10, 300 - Math.Abs(i) * 30), right = Around(x, y, angle + i * 25 + 10, 270 - Math.Abs(i) * 30);
                    board.Paint(colors[0], Stroke(36, new(x, y), fork, left));
                    board.Paint(colors[0], Stroke(36, new(x, y), fork, right));
                }
                board.Paint(colors[0], Circle(x, y, 136));
                continue;
            }

            foreach (var i in new[] { -2, 2, -1, 1, 0 })
                board.PaintLeaf(x, y, angle + i * 19, 286 - Math.Abs(i) * 18, 96, scheme.Leaf[Math.Abs(i) % 2], scheme.Leaf[Math.Abs(i) % 2 + 1]);
            board.Paint(scheme.Leaf[2], Circle(x, y, 84));
        }

        var (toX, toY) = isUp ? (850f, 1090f) : (150f, 1060f);
        if (chance.IsHeads())
        {
            PaintTurtle(board, chance, scheme, [colors[3], colors[2], colors[1], colors[0]],
                SKMatrix.CreateTranslation(toX, toY).PreConcat(SKMatrix.CreateRotationDegrees(turn)).PreConcat(SKMatrix.CreateScale(0.28f, 0.28f)), isSmall: true);
            return;
        }

        foreach (var (x, y) in isUp ? new[] { (-54f, -64f), (34f, 56f) } : [(-64f, 56f), (92f, 84f)])
        {
            var way = SKMatrix.CreateTranslation(toX + x, toY + y).PreConcat(SKMatrix.CreateRotationDegrees(turn + 20));
            foreach (var side in new[] { 1, -1 }) board.Paint(colors[0], Moved(Petal(0, 36, 180 - side * 34, 78, 56, 0.7f, 0.6f), way));
            using var body = Petal(0, 62, 0, 148, 92, 0.55f, 0.5f);
            board.Paint(colors[1], Moved(body, way));
            board.Paint(scheme.Light, Moved(Cut(body, Box(-60, -8, 120, 32)), way));
            board.Paint(scheme.Dark, Moved(Circle(10, -44, 13), way));
        }
    }

    private static void PaintTurtle(DrawingBoard board, Chance chance, Scheme scheme, SKColor[] colors, SKMatrix way, bool isSmall = false)
    {
        void Paint(SKColor color, SKPath shape) => board.PaintAt(way, color, shape);

        void PaintPair(SKColor color, SKPath shape)
        {
            Paint(color, shape);
            using var twin = Moved(shape, SKMatrix.CreateScale(-1, 1));
            Paint(color, twin);
        }

        var isPale = chance.IsHeads();
        SKColor skin = isPale ? scheme.Light : scheme.Leaf[0], spot = isPale ? scheme.Leaf[1] : scheme.Leaf[2];
        if (!isSmall) Paint(skin, Petal(0, 320, 180, 110, 64, 0.4f));
        PaintPair(skin, Closed(140, 190, 236, 248, 294, 346, 280, 432, 210, 410, 130, 320));
        PaintPair(skin, Closed(130, -240, 250, -324, 372, -296, 452, -170, 470, 0, 404, -76, 340, -142, 250, -160, 180, -130));
        // A child's head is larger.
        var head = isSmall ? 1.5f : 1;
        Paint(skin, Moved(Twofold(0, 0, -512, 60, -496, 92, -430, 84, -364, 66, -290, 0, -280), SKMatrix.CreateScale(head, head, 0, -280)));
        if (!isSmall)
        {
            PaintPair(spot, Ellipse(232, 356, 30, 30));
            foreach (var (x, y, radius) in new[] { (262f, -242f, 34f), (346f, -222f, 32f), (408f, -142f, 28f) }) PaintPair(spot, Circle(x, y, radius));
            Paint(spot, Twofold(0, 0, -476, 24, -456, 30, -414, 0, -362));
        }
        PaintPair(scheme.Dark, isSmall ? Circle(66, -496, 46) : Circle(60, -432, 16));

        // The shell: a rim of two colours, and within it a net of plates.
        using var shell = Twofold(0, 0, -334, 120, -316, 226, -214, 272, -40, 250, 136, 164, 274, 64, 340, 0, 354);
        using var inner = Moved(shell, SKMatrix.CreateScale(0.8f, 0.81f));
        Paint(colors[1], shell);
        if (isSmall)
        {
            Paint(colors[0], inner);
            PaintDevice((color, shape) => Paint(color, Moved(shape, SKMatrix.CreateScale(3, 3))), chance.Range(0, 2), 0, scheme.Light, colors[1], colors[3]);
            return;
        }

        for (var i = 0; i < 11; i++)
        {
            SKPoint from = Around(0, 0, i * 360f / 11 - 8.2f, 700), to = Around(0, 0, i * 360f / 11 + 8.2f, 700);
            Paint(colors[2], Cut(shell, Polygon(0, 0, from.X, from.Y, to.X, to.Y)));
        }
        Paint(scheme.Light, inner);
        PaintPair(colors[3], Cut(inner, Polygon(104, -130, 300, -190, 300, 0, 104, 0, 58, -65)));
        PaintPair(colors[3], Cut(inner, Polygon(58, 195, 104, 130, 300, 196, 300, 400, 89, 400)));
        Paint(colors[0], Polygon(-58, -195, 58, -195, 104, -130, 58, -65, 104, 0, 58, 65, 104, 130, 58, 195, -58, 195, -104, 130, -58, 65, -104, 0, -58, -65, -104, -130));
        foreach (var line in new[]
                 {
                     new[] { 84f, -320, 58, -195, 104, -130, 58, -65, 104, 0, 58, 65, 104, 130, 58, 195, 77, 320 }, [104, -130, 300, -190], [104, 0, 300, 0], [104, 130, 300, 196],
                     [0, -195, 58, -195], [0, -65, 58, -65], [0, 65, 58, 65], [0, 195, 58, 195],
                 })
            for (var i = 0; i + 3 < line.Length; i += 2)
                PaintPair(scheme.Dark, Cut(inner, Stroke(16, new(line[i], line[i + 1]), new(line[i + 2], line[i + 3]))));
        Paint(scheme.Dark, Rim(inner, 16));

        var kind = chance.Range(0, 3);
        for (var i = -1; i < 2; i++) PaintDevice(Paint, (kind + (i == 0 ? 1 : 0)) % 3, i * 130, scheme.Light, colors[i == 0 ? 2 : 1], colors[3]);
        foreach (var side in new[] { 1, -1 }) Paint(colors[0], Petal(0, side * 210, side == 1 ? 180 : 0, 44, 56, 0.5f, 1));
        // In the plates at the side leaves point outwards.
        foreach (var (x, y, angle, length, color) in new[] { (112f, -66f, 78f, 78f, scheme.Light), (112f, 72f, 100f, 78f, colors[3]), (98f, -168f, 38f, 54f, colors[3]), (94f, 172f, 142f, 54f, scheme.Light) })
            PaintPair(color, Petal(x, y, angle, length, 48, 0.6f, 0.7f));
    }

    /// <summary>What one of the plates in the middle holds.</summary>
    private static void PaintDevice(Action<SKColor, SKPath> paint, int kind, float y, SKColor light, SKColor color, SKColor heart)
    {
        switch (kind)
        {
            case 0: // A flower.
                for (var i = 0; i < 6; i++) paint(light, Petal(0, y, i * 60, 52, 50, 0.6f, 1));
                paint(heart, Circle(0, y, 17));
                break;
            case 1: // A star.
                paint(light, Star(0, y, 6, 54, 28));
                paint(color, Circle(0, y, 18));
                break;
            default: // Rings.
                paint(light, Circle(0, y, 48));
                paint(color, Circle(0, y, 32));
                paint(light, Circle(0, y, 14));
                break;
        }
    }
}
