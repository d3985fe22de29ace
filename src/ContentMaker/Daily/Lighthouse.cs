using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A lighthouse on its rock, whose light goes out to both sides over the waves.</summary>
internal static class Lighthouse
{
    public const int Width = 1000, Height = 1240;
    private const float Lamp = 262;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        // Lamp and windows shine in one colour, which nothing else has.
        var glow = scheme.Accent[scheme.Name == "night" ? 0 : 2];
        SKColor[] colors = [.. scheme.Accent.Where(color => color != glow).OrderBy(_ => chance.Next()), glow];
        // The tower stands on the left, in the middle or on the right; most of the company is on the other side.
        var x = chance.Range(0, 3) switch { 0 => 330, 1 => 500, _ => 670 };
        var free = x > 500 ? -1 : 1;
        PaintSky(board, chance, scheme, x);

        board.Paint(scheme.Water[1], Below(Height, new(-10, 812), new(500, 806), new(1010, 812)));
        // A tall tower on a low rock, or a shorter one on a cliff; the lamp is equally high.
        float foot = chance.IsHeads() ? 900 : 766;
        PaintRock(board, scheme, x, foot);
        PaintCottage(board, scheme, x - free * 222, foot, colors);
        PaintTower(board, chance, scheme, x, foot, colors);
        float guest = x + free * (x == 500 ? 326 : 440);
        switch (chance.Range(0, 3))
        {
            case 0: PaintBoat(board, scheme, guest, 860, colors); break;
            case 1: PaintWhale(board, scheme, guest, 908, free); break;
            default: PaintSteamer(board, scheme, guest, 870, free, colors); break;
        }
        PaintWaves(board, chance, scheme);
        return board.Drawing;
    }

    private static void PaintSky(DrawingBoard board, Chance chance, Scheme scheme, float x)
    {
        board.Paint(scheme.Sky[0], Box(0, 0, Width, Height));
        board.Paint(scheme.Sky[1], Below(Height, new(-10, 470), new(250, 430), new(600, 500), new(1010, 440)));
        board.Paint(scheme.Sky[2], Below(Height, new(-10, 660), new(300, 700), new(700, 630), new(1010, 680)));
        // Each beam is widest at the edge of the picture.
        foreach (var side in new[] { 1, -1 })
        {
            board.Paint(scheme.Sky[3], Polygon(x, Lamp - 44, x + side * 1000, Lamp - 250, x + side * 1000, Lamp + 250, x, Lamp + 44));
        }
        var weather = chance.Range(0, 3);
        if (weather == 0)
            foreach (var (starX, starY) in new[] { (-0.86f, 70f), (-0.4f, 60f), (0.4f, 60f), (0.86f, 70f), (-0.5f, 560f), (0.36f, 540f) })
                board.Paint(scheme.Light, Star(x + starX * (starX > 0 ? Width - x : x), starY, 4, 42, 17));
        else if (weather == 1)
            foreach (var (gullX, gullY) in new[] { (x - 230, 560f), (x + 190, 520f) })
                foreach (var side in new[] { 1, -1 }) board.Paint(scheme.Light, Petal(gullX, gullY, side * 66, 92, 32, 0.4f, 0.4f));
        else
            foreach (var (cloudX, cloudY, wide) in new[] { (x - 320, 600f, 190f), (x + 130, 560f, 180f) }) board.Paint(scheme.Light, Cloud(cloudX, cloudY, wide, chance));
    }

    private static void PaintRock(DrawingBoard board, Scheme scheme, float x, float foot)
    {
        board.Paint(scheme.Far[2], Closed(x - 380, 1120, x - 330, foot + 50, x - 220, foot + 6, x - 100, foot - 24, x + 100, foot - 24, x + 220, foot + 6, x + 330, foot + 50, x + 380, 1120));
        board.Paint(scheme.Far[1], Polygon(x - 210, foot + 40, x - 60, foot + 30, x - 110, 1120, x - 290, 1120));
        board.Paint(scheme.Far[1], Polygon(x + 60, foot + 50, x + 190, foot + 40, x + 270, 1120, x + 90, 1120));
    }

    private static void PaintCottage(DrawingBoard board, Scheme scheme, float x, float foot, SKColor[] colors)
    {
        board.Paint(scheme.Dark, Box(x + 20, foot - 210, 34, 80));
        board.Paint(scheme.Light, Box(x - 76, foot - 120, 152, 150));
        board.Paint(colors[1], Polygon(x - 96, foot - 108, x - 60, foot - 188, x + 60, foot - 188, x + 96, foot - 108));
        board.Paint(colors[3], Box(x - 56, foot - 80, 44, 48, 6));
        board.Paint(colors[2], Box(x + 10, foot - 76, 46, 106, 6));
    }

    private static void PaintTower(DrawingBoard board, Chance chance, Scheme scheme, float x, float foot, SKColor[] colors)
    {
        // Drawn as the tall one, whose foot is at 900; the other is the same, smaller.
        var size = (foot - Lamp) / (900 - Lamp);
        var shrink = SKMatrix.CreateScale(size, size, x, Lamp);
        void Paint(SKColor color, SKPath shape) => board.PaintAt(shrink, color, shape);

        using var tower = Polygon(x - 66, 340, x + 66, 340, x + 112, 900, x - 112, 900);
        Paint(scheme.Light, tower);
        switch (chance.Range(0, 3))
        {
            case 0: // Bands.
                for (var i = 0; i < 3; i++) Paint(colors[0], Cut(tower, Box(0, 400 + i * 180, Width, 90)));
                break;
            case 1: // A band that winds upwards.
                for (var i = 0; i < 4; i++) Paint(colors[0], Cut(tower, Polygon(x - 120, 427 + i * 170, x + 120, 327 + i * 170, x + 120, 413 + i * 170, x - 120, 513 + i * 170)));
                break;
            default: // Squares.
                for (var i = 0; i < 5; i++) Paint(colors[0], Cut(tower, Box(i % 2 == 0 ? x : x - 200, 345 + i * 125, 200, 125)));
                break;
        }
        Paint(scheme.Dark, Join(Circle(x, 830, 36), Box(x - 36, 830, 72, 80)));
        foreach (var y in new[] { 470f, 650f })
        {
            Paint(scheme.Dark, Join(Circle(x, y, 36), Box(x - 36, y, 72, 56)));
            Paint(colors[3], Join(Circle(x, y + 2, 17), Box(x - 17, y, 34, 36)));
        }

        // Gallery, lamp and roof.
        Paint(scheme.Dark, Box(x - 100, 318, 200, 34, 10));
        Paint(scheme.Dark, Box(x - 62, 206, 124, 120));
        Paint(scheme.Light, Box(x - 44, 216, 88, 92));
        Paint(colors[3], Circle(x, Lamp, 30));
        Paint(colors[0], Closed(x - 84, 212, x - 60, 150, x, 112, x + 60, 150, x + 84, 212));
        Paint(scheme.Dark, Circle(x, 104, 18));
    }

    private static void PaintWaves(DrawingBoard board, Chance chance, Scheme scheme)
    {
        if (chance.IsHeads())
        {
            // Long swell with a crest of foam.
            for (var row = 0; row < 4; row++)
            {
                var points = Enumerable.Range(-2, 11).Select(i => new SKPoint(i * 125 + row * 50, 1000 + row * 66 + (i % 2 == 0 ? 26 : -26))).ToArray();
                board.Paint(scheme.Light, Below(Height + 60, points));
                board.Paint(scheme.Water[row % 2 == 0 ? 2 : row / 2], Below(Height + 60, [.. points.Select(point => new SKPoint(point.X, point.Y + 24))]));
            }
            return;
        }

        // Rows of scales, each before the one behind it.
        var shift = chance.IsHeads() ? 0 : 100;
        for (var row = 0; row < 3; row++)
        {
            float y = 1086 + row * 84;
            for (var i = -1; i < 6; i++)
            {
                float wave = i * 200 + (row % 2 == 0 ? shift : 100 - shift);
                board.Paint(scheme.Light, Circle(wave, y + 30, 112));
                board.Paint(scheme.Water[row % 2 == 0 ? 2 : 1], Circle(wave, y + 38, 90));
                board.Paint(scheme.Water[0], Circle(wave, y + 50, 50));
            }
        }
    }

    private static void PaintBoat(DrawingBoard board, Scheme scheme, float x, float y, SKColor[] colors)
    {
        board.Paint(scheme.Dark, Box(x - 9, y - 240, 18, 240));
        board.Paint(scheme.Light, Polygon(x + 9, y - 230, x + 110, y - 50, x + 9, y - 50));
        board.Paint(colors[2], Polygon(x - 9, y - 190, x - 90, y - 50, x - 9, y - 50));
        board.Paint(colors[1], Closed(x - 120, y - 34, x, y - 26, x + 130, y - 34, x + 86, y + 30, x - 80, y + 30));
    }

    private static void PaintWhale(DrawingBoard board, Scheme scheme, float x, float y, int free)
    {
        // Breath, tail and body.
        for (var i = -1; i < 2; i++) board.Paint(scheme.Light, Petal(x - free * 30, y - 74, i * 38, i == 0 ? 96 : 124, 56, 0.7f, 1));
        foreach (var side in new[] { 1, -1 }) board.Paint(scheme.Dark, Petal(x + free * 104, y - 30, free * 10 + side * 44, 92, 50, 0.6f, 0.6f));
        board.Paint(scheme.Dark, Closed(x - free * 120, y + 20, x - free * 104, y - 66, x - free * 30, y - 92, x + free * 40, y - 40, x + free * 92, y - 50, x + free * 120, y - 36, x + free * 80, y + 40, x, y + 60));
        board.Paint(scheme.Light, Circle(x - free * 66, y - 30, 14));
    }

    private static void PaintSteamer(DrawingBoard board, Scheme scheme, float x, float y, int free, SKColor[] colors)
    {
        foreach (var (smoke, high, size) in new[] { (0f, 176f, 24f), (30f, 214f, 32f), (76f, 246f, 40f) }) board.Paint(scheme.Light, Circle(x + free * smoke, y - high, size));
        board.Paint(colors[0], Box(x - 22, y - 160, 44, 80));
        board.Paint(scheme.Light, Box(x - 76, y - 94, 152, 70, 8));
        foreach (var i in new[] { -1, 0, 1 }) board.Paint(colors[3], Circle(x + i * 46, y - 62, 13));
        board.Paint(colors[1], Polygon(x - 130, y - 36, x + 130, y - 36, x + 96, y + 30, x - 96, y + 30));
    }
}
