using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Patterned fish between corals and beams of light.</summary>
internal static class Reef
{
    public const int Width = 1000, Height = 1300;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] depths = [scheme.Water[0], scheme.Water[1], scheme.Water[2], scheme.Dark];
        board.Paint(depths[0], Box(0, 0, Width, Height));
        for (var i = 0; i < 3; i++)
        {
            float x = chance.Range(40, 200) + i * 310;
            board.Paint(scheme.Sky[^1], Polygon(x, 0, x + 90, 0, x + 20, 420, x - 120, 420));
        }
        // The water grows darker away from where tails and fins join the fish.
        foreach (var (band, y) in new[] { (1, 236), (2, 550), (3, 985) })
            board.Paint(depths[band], Below(Height, [.. Enumerable.Range(0, 6).Select(i => new SKPoint(-20 + i * 208, y + chance.Range(-9, 10)))]));

        PaintGround(board, chance, scheme);
        var taken = new Places();
        var places = new[] { (310, 300, 1.15f), (700, 470, 1.35f), (264, 622, 1.25f), (672, 812, 0.98f) };
        var isRight = chance.IsHeads();
        for (var i = 0; i < places.Length; i++)
        {
            var (x, y, size) = places[i];
            x += chance.Range(-12, 13);
            y += chance.Range(-12, 13);
            taken.Take(x - 172 * size, y - 110 * size, x + 172 * size, y + 100 * size);
            PaintFish(board, chance, scheme, x, y, size, isRight != (i % 3 == 1), scheme.Accent[i], scheme.Accent[(i + 2) % 4]);
        }
        for (var i = 0; i < 24; i++)
        {
            float x = chance.Range(50, 950), y = chance.Range(50, 780), radius = chance.Range(14, 27);
            if (taken.TryTake(x, y, radius, radius)) board.Paint(scheme.Light, Circle(x, y, radius));
        }
        return board.Drawing;
    }

    private static void PaintGround(DrawingBoard board, Chance chance, Scheme scheme)
    {
        // Weeds grow between the corals and spread their leaves above them.
        for (var i = 0; i < 3; i++)
        {
            float x = i switch { 0 => 100, 1 => 345, _ => 926 } + chance.Range(-6, 7), top = chance.Range(805, 825);
            board.Paint(scheme.Leaf[i % 2], Stroke(20, new(x, i == 1 ? 1180 : 1070), new(x + 6, 1000), new(x - 4, 900), new(x, top)));
            for (var y = 932f; y > top + 20; y -= 58)
            {
                board.Paint(scheme.Leaf[i % 2], Petal(x, y, 58, 76, 38));
                board.Paint(scheme.Leaf[2], Petal(x, y, -58, 76, 38));
            }
        }
        board.Paint(scheme.Ground[0], Below(Height, new(-10, 1150), new(270, 1110), new(640, 1170), new(1010, 1105)));
        foreach (var (x, color) in new[] { (175, scheme.Accent[0]), (500, scheme.Accent[3]), (858, scheme.Accent[1]) })
        {
            if (chance.IsHeads()) PaintFan(board, scheme, x, 1195, color);
            else PaintTubes(board, chance, scheme, x, 1210, color, scheme.Accent[2]);
        }
        board.Paint(scheme.Ground[1], Below(Height, new(-10, 1210), new(360, 1185), new(700, 1230), new(1010, 1190)));
        for (var i = 0; i < 5; i++) board.Paint(i % 2 == 0 ? scheme.Light : scheme.Ground[2], Ellipse(90 + i * 205 + chance.Range(-8, 9), 1258, chance.Range(26, 38), 18));
        board.Paint(scheme.Accent[2], Star((chance.IsHeads() ? 397 : 603) + chance.Range(-6, 7), 1242, 5, 50, 25, chance.Range(0, 72)));
    }

    private static void PaintFan(DrawingBoard board, Scheme scheme, float x, float y, SKColor color)
    {
        board.Paint(color, Petal(x, y, 0, 250, 300, 0.62f, 1));
        for (var i = -2; i <= 2; i++) board.Paint(scheme.Light, Petal(x, y, i * 19, 178 - Math.Abs(i) * 16, 34, 0.7f, 1));
    }

    private static void PaintTubes(DrawingBoard board, Chance chance, Scheme scheme, float x, float y, SKColor color, SKColor shade)
    {
        foreach (var (offset, tall) in new[] { (-62, 150), (60, 130), (0, 215) })
        {
            var top = y - tall - chance.Range(0, 40);
            board.Paint(color, Box(x + offset - 36, top, 48, y + 30 - top));
            board.Paint(shade, Box(x + offset + 12, top, 24, y + 30 - top));
            board.Paint(scheme.Light, Ellipse(x + offset, top, 38, 19));
            board.Paint(scheme.Dark, Ellipse(x + offset, top, 22, 10.5f));
        }
    }

    private static void PaintFish(DrawingBoard board, Chance chance, Scheme scheme, float x, float y, float size, bool isRight, SKColor color, SKColor second)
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
        switch (chance.Range(0, 3))
        {
            case 0:
                for (var i = 0; i < 3; i++) board.Paint(i % 2 == 0 ? scheme.Light : second, Cut(body, Ellipse(At(-56 + i * 43, 0).X, y, 14 * size, 92 * size)));
                break;
            case 1:
                foreach (var (dx, dy) in new[] { (-66, 0), (-31, -33), (-31, 33), (2, 0) }) board.Paint(scheme.Light, Circle(At(dx, dy).X, At(dx, dy).Y, 15 * size));
                break;
            default:
                board.Paint(scheme.Light, Cut(body, Shape(-130, 8, 0, 44, 130, 8, 130, 110, 0, 110, -130, 110, -130, 8)));
                board.Paint(second, Shape(-58, 4, -22, -34, 12, 4, -22, 42, -58, 4));
                break;
        }
        board.Paint(second, Cut(body, Circle(At(118, 0).X, y, 84 * size)));
        board.Paint(scheme.Light, Circle(At(74, -14).X, At(0, -14).Y, 26.5f * size));
        board.Paint(scheme.Dark, Circle(At(76, -14).X, At(0, -14).Y, 12.5f * size));
    }
}
