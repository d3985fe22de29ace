using Orvane.ContentMaker.Drawings;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Patterned fish between corals and beams of light.</summary>
internal static class Reef
{
    public const int Width = 1000, Height = 1300;

    public static FlatDrawing Draw(Random random, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] depths = [scheme.Water[0], scheme.Water[1], scheme.Water[2], scheme.Dark];
        board.Paint(depths[0], Box(0, 0, Width, Height));
        for (var i = 0; i < 3; i++)
        {
            float x = random.Next(40, 200) + i * 310;
            board.Paint(scheme.Sky[^1], Polygon(x, 0, x + 90, 0, x + 20, 420, x - 120, 420));
        }
        for (var band = 1; band < depths.Length; band++)
            board.Paint(depths[band], Below(Height, [.. Enumerable.Range(0, 6).Select(i => new SKPoint(-20 + i * 208, band * 330 - 60 + random.Next(-45, 45)))]));

        for (var i = 0; i < 9; i++) board.Paint(scheme.Light, Circle(random.Next(60, 940), random.Next(60, 900), random.Next(14, 27)));
        PaintGround(board, random, scheme);
        var places = new[] { (310, 300, 1.15f), (700, 470, 1.35f), (280, 640, 1.3f), (720, 800, 1.05f) };
        var isRight = random.Next(2) == 0;
        for (var i = 0; i < places.Length; i++)
        {
            var (x, y, size) = places[i];
            PaintFish(board, random, scheme, x + random.Next(-25, 26), y + random.Next(-20, 21), size, isRight != (i % 3 == 1), scheme.Accent[i], scheme.Accent[(i + 2) % 4]);
        }
        return board.Drawing;
    }

    private static void PaintGround(DrawingBoard board, Random random, Scheme scheme)
    {
        for (var i = 0; i < 5; i++)
        {
            float x = 40 + i * 230 + random.Next(-30, 31), height = random.Next(230, 430);
            SKPoint[] stem = [new(x, 1180), new(x + 34, 1180 - height * 0.4f), new(x - 26, 1180 - height * 0.75f), new(x + 14, 1180 - height)];
            board.Paint(scheme.Leaf[i % 2], Stroke(20, stem));
            for (var leaf = 1; leaf < 5; leaf++)
            {
                float y = 1180 - height * leaf / 4.6f, at = x + (leaf % 2 == 0 ? -8 : 10);
                board.Paint(scheme.Leaf[i % 2], Petal(at, y, 58, 92, 38));
                board.Paint(scheme.Leaf[2], Petal(at, y, -58, 92, 38));
            }
        }
        board.Paint(scheme.Ground[0], Below(Height, new(-10, 1150), new(270, 1110), new(640, 1170), new(1010, 1105)));
        foreach (var (x, color) in new[] { (175, scheme.Accent[0]), (500, scheme.Accent[3]), (835, scheme.Accent[1]) })
        {
            if (random.Next(2) == 0) PaintFan(board, scheme, x, 1195, color);
            else PaintTubes(board, random, scheme, x, 1210, color, scheme.Accent[2]);
        }
        board.Paint(scheme.Ground[1], Below(Height, new(-10, 1210), new(360, 1185), new(700, 1230), new(1010, 1190)));
        for (var i = 0; i < 5; i++) board.Paint(i % 2 == 0 ? scheme.Light : scheme.Ground[2], Ellipse(90 + i * 205 + random.Next(-30, 31), 1258, random.Next(26, 44), 18));
        board.Paint(scheme.Accent[2], Star(random.Next(280, 700), 1240, 5, 54, 25, random.Next(0, 72)));
    }

    private static void PaintFan(DrawingBoard board, Scheme scheme, float x, float y, SKColor color)
    {
        board.Paint(color, Petal(x, y, 0, 250, 300, 0.62f, 1));
        for (var i = -2; i <= 2; i++) board.Paint(scheme.Light, Petal(x, y, i * 19, 178 - Math.Abs(i) * 16, 34, 0.7f, 1));
    }

    private static void PaintTubes(DrawingBoard board, Random random, Scheme scheme, float x, float y, SKColor color, SKColor shade)
    {
        foreach (var (offset, tall) in new[] { (-62, 150), (60, 130), (0, 215) })
        {
            var top = y - tall - random.Next(0, 40);
            board.Paint(color, Box(x + offset - 36, top, 48, y - top));
            board.Paint(shade, Box(x + offset + 12, top, 24, y - top));
            board.Paint(scheme.Light, Ellipse(x + offset, top, 38, 19));
            board.Paint(scheme.Dark, Ellipse(x + offset, top, 22, 10.5f));
        }
    }

    private static void PaintFish(DrawingBoard board, Random random, Scheme scheme, float x, float y, float size, bool isRight, SKColor color, SKColor second)
    {
        var look = isRight ? 1 : -1;
        SKPoint At(float dx, float dy) => new(x + look * dx * size, y + dy * size);
        SKPath Shape(params float[] points)
        {
            var corners = points.Chunk(2).Select(pair => At(pair[0], pair[1])).ToArray();
            using var path = new SKPathBuilder();
            path.MoveTo(corners[0]);
            for (var i = 1; i + 1 < corners.Length; i += 2) path.QuadTo(corners[i], corners[i + 1]);
            path.Close();
            return path.Detach();
        }

        board.Paint(second, Shape(-92, 0, -130, -78, -172, -74, -142, 0, -172, 74, -130, 78, -92, 0));
        board.Paint(second, Shape(-60, -50, -20, -122, 52, -104, 40, -70, 54, -50, 0, -60, -60, -50));
        board.Paint(second, Shape(-50, 50, -20, 104, 24, 98, 22, 70, 34, 52, 0, 58, -50, 50));
        using var body = Shape(-112, 0, -40, -92, 40, -74, 108, -52, 122, 0, 108, 52, 40, 74, -40, 92, -112, 0);
        board.Paint(color, body);
        switch (random.Next(3))
        {
            case 0:
                for (var i = 0; i < 3; i++) board.Paint(i % 2 == 0 ? scheme.Light : second, Cut(body, Ellipse(At(-56 + i * 43, 0).X, y, 14 * size, 92 * size)));
                break;
            case 1:
                foreach (var (dx, dy) in new[] { (-58, 0), (-22, -30), (-22, 30), (14, 0) }) board.Paint(scheme.Light, Circle(At(dx, dy).X, At(dx, dy).Y, 15 * size));
                break;
            default:
                board.Paint(scheme.Light, Cut(body, Shape(-130, 8, 0, 44, 130, 8, 130, 110, 0, 110, -130, 110, -130, 8)));
                board.Paint(second, Shape(-42, 4, -6, -34, 26, 4, -6, 42, -42, 4));
                break;
        }
        board.Paint(second, Cut(body, Circle(At(118, 0).X, y, 62 * size)));
        board.Paint(scheme.Light, Circle(At(80, -14).X, At(0, -14).Y, 19 * size));
        board.Paint(scheme.Dark, Circle(At(82, -14).X, At(0, -14).Y, 11 * size));
    }
}
