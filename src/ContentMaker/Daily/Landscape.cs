using Orvane.ContentMaker.Drawings;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A wide view: sky and sun, mountains, a lake or fields, and somebody's place in front.</summary>
internal static class Landscape
{
    public const int Width = 1000, Height = 1300;

    public static FlatDrawing Draw(Random random, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        var horizon = random.Next(640, 760);
        PaintSky(board, random, scheme, horizon);
        var sun = PaintSun(board, random, scheme, horizon);
        for (var i = random.Next(1, 4); i > 0; i--)
            board.Paint(scheme.Light, Cloud(random.Next(-80, 800), random.Next(110, horizon - 260), random.Next(180, 320), random));

        PaintMountains(board, random, scheme, horizon);
        if (random.Next(2) == 0) PaintBalloon(board, scheme, sun.X > 500 ? random.Next(150, 330) : random.Next(670, 850), random.Next(190, 330), random.Next(85, 115) / 100f);
        if (random.Next(3) > 0) PaintLake(board, random, scheme, horizon, sun);
        else PaintFields(board, random, scheme, horizon);
        PaintShore(board, random, scheme);
        return board.Drawing;
    }

    private static void PaintSky(DrawingBoard board, Random random, Scheme scheme, float horizon)
    {
        board.Paint(scheme.Sky[0], Box(0, 0, Width, Height));
        for (var band = 1; band < scheme.Sky.Length; band++)
        {
            var top = horizon * band / scheme.Sky.Length - 40;
            board.Paint(scheme.Sky[band], Wave(random, top, 30, 4));
        }
    }

    private static SKPoint PaintSun(DrawingBoard board, Random random, Scheme scheme, float horizon)
    {
        var sun = new SKPoint(random.Next(250, 750), random.Next(230, (int)horizon - 230));
        var radius = random.Next(62, 92);
        board.Paint(scheme.Sky[^1], Circle(sun.X, sun.Y, radius * 1.8f));
        board.Paint(scheme.Accent[2], Circle(sun.X, sun.Y, radius * 1.35f));
        board.Paint(scheme.Light, Circle(sun.X, sun.Y, radius));
        return sun;
    }

    private static void PaintMountains(DrawingBoard board, Random random, Scheme scheme, float horizon)
    {
        board.Paint(scheme.Far[0], Wave(random, horizon - 150, 50, 5));
        for (var peak = random.Next(3, 5); peak > 0; peak--)
        {
            float x = Width * (peak - 0.5f) / 4 + random.Next(-70, 70), height = random.Next(210, 340), half = height * random.Next(75, 100) / 100f;
            float top = horizon - height, lean = random.Next(-35, 35);
            board.Paint(scheme.Far[1], Polygon(x - half, horizon, x, top, x + half, horizon));
            // The side in the shade begins at the summit and runs down in a jagged line.
            board.Paint(scheme.Far[2], Polygon(x, top, x + half, horizon, x + lean, horizon, x + lean * 0.4f - 28, top + height * 0.6f, x + lean * 0.3f + 22, top + height * 0.34f));
            var snow = height * 0.32f;
            var slope = half / height;
            board.Paint(scheme.Light, Polygon(x, top, x + snow * slope, top + snow, x + snow * slope * 0.45f, top + snow * 0.72f, x, top + snow * 1.15f, x - snow * slope * 0.5f, top + snow * 0.75f, x - snow * slope, top + snow));
        }
        for (var x = -20f; x < Width + 40; x += random.Next(52, 74))
        {
            float tall = random.Next(70, 125), half = random.Next(27, 36);
            board.Paint(scheme.Leaf[2], Polygon(x - half, horizon + 10, x, horizon - tall, x + half, horizon + 10));
        }
        board.Paint(scheme.Leaf[2], Box(0, horizon - 26, Width, 50));
    }

    private static void PaintBalloon(DrawingBoard board, Scheme scheme, float x, float y, float size)
    {
        using var outline = new SKPathBuilder();
        outline.MoveTo(x - 26 * size, y + 130 * size);
        outline.CubicTo(x - 60 * size, y + 70 * size, x - 105 * size, y + 40 * size, x - 105 * size, y - 20 * size);
        outline.CubicTo(x - 105 * size, y - 150 * size, x + 105 * size, y - 150 * size, x + 105 * size, y - 20 * size);
        outline.CubicTo(x + 105 * size, y + 40 * size, x + 60 * size, y + 70 * size, x + 26 * size, y + 130 * size);
        outline.Close();
        using var envelope = outline.Detach();
        board.Paint(scheme.Accent[0], envelope);
        board.Paint(scheme.Light, Cut(envelope, Ellipse(x, y, 68 * size, 190 * size)));
        board.Paint(scheme.Accent[1], Cut(envelope, Ellipse(x, y, 26 * size, 190 * size)));
        board.Paint(scheme.Accent[3], Cut(envelope, Box(x - 120 * size, y - 8 * size, 240 * size, 34 * size)));
        board.Paint(scheme.Dark, Box(x - 24 * size, y + 152 * size, 48 * size, 40 * size, 8));
    }

    private static void PaintLake(DrawingBoard board, Random random, Scheme scheme, float horizon, SKPoint sun)
    {
        for (var band = 0; band < scheme.Water.Length; band++)
            board.Paint(scheme.Water[band], band == 0 ? Box(0, horizon, Width, Height) : Wave(random, horizon + band * 165, 14, 5));

        for (var i = 0; i < 6; i++)
        {
            var width = 165 - i * 14 + random.Next(-20, 20);
            board.Paint(i % 2 == 0 ? scheme.Accent[2] : scheme.Light, Lens(sun.X + random.Next(-16, 16), horizon + 42 + i * 42, width, 24));
        }
        for (var i = 0; i < 5; i++) board.Paint(scheme.Water[random.Next(2)], Lens(random.Next(80, 920), horizon + 190 + i * 46, random.Next(130, 210), 24));
        PaintBoat(board, scheme, random.Next(240, 760), horizon + random.Next(150, 235));
    }

    private static void PaintBoat(DrawingBoard board, Scheme scheme, float x, float y)
    {
        board.Paint(scheme.Water[2], Lens(x, y + 34, 240, 30));
        board.Paint(scheme.Dark, Box(x - 8, y - 200, 16, 210));
        board.Paint(scheme.Accent[0], Polygon(x + 12, y - 190, x + 112, y - 22, x + 12, y - 22));
        board.Paint(scheme.Light, Polygon(x - 12, y - 170, x - 12, y - 22, x - 84, y - 22));
        board.Paint(scheme.Accent[1], Polygon(x - 110, y - 6, x + 118, y - 6, x + 78, y + 42, x - 76, y + 42));
        board.Paint(scheme.Accent[0], Polygon(x - 98, y + 14, x + 101, y + 14, x + 78, y + 42, x - 76, y + 42));
    }

    private static void PaintFields(DrawingBoard board, Random random, Scheme scheme, float horizon)
    {
        board.Paint(scheme.Ground[0], Box(0, horizon, Width, Height));
        float vanish = random.Next(300, 700), stripes = 13;
        for (var i = 0; i < stripes; i += 2)
        {
            float left = vanish + (i / stripes - 0.5f) * 3000, right = vanish + ((i + 1) / stripes - 0.5f) * 3000;
            board.Paint(i % 4 == 0 ? scheme.Accent[1] : scheme.Ground[1], Polygon(vanish + (i / stripes - 0.5f) * 900, horizon, vanish + ((i + 1) / stripes - 0.5f) * 900, horizon, right, Height, left, Height));
        }
        PaintHouse(board, scheme, random.Next(180, 720), horizon + 70, scheme.Accent[0]);
    }

    private static void PaintHouse(DrawingBoard board, Scheme scheme, float x, float y, SKColor roof)
    {
        board.Paint(scheme.Leaf[1], Circle(x - 118, y - 46, 62));
        board.Paint(scheme.Leaf[2], Circle(x + 170, y - 30, 50));
        board.Paint(scheme.Light, Box(x - 80, y - 96, 110, 106));
        board.Paint(scheme.Sky[^1], Box(x + 30, y - 96, 108, 106));
        board.Paint(roof, Polygon(x - 96, y - 90, x - 25, y - 172, x + 40, y - 90));
        board.Paint(scheme.Accent[3], Polygon(x - 25, y - 172, x + 100, y - 172, x + 154, y - 90, x + 40, y - 90));
        board.Paint(scheme.Dark, Box(x - 42, y - 50, 34, 60));
        board.Paint(scheme.Accent[2], Box(x + 58, y - 62, 40, 36));
    }

    private static void PaintShore(DrawingBoard board, Random random, Scheme scheme)
    {
        var isLeft = random.Next(2) == 0;
        float Side(float x) => isLeft ? x : Width - x;

        board.Paint(scheme.Ground[1], Below(Height, [.. new[] { new SKPoint(Side(-10), 1085), new(Side(330), 1120), new(Side(680), 1215), new(Side(1010), 1200) }.OrderBy(point => point.X)]));
        board.Paint(scheme.Ground[2], Below(Height, [.. new[] { new SKPoint(Side(-10), 1190), new(Side(400), 1215), new(Side(1010), 1270) }.OrderBy(point => point.X)]));

        foreach (var (x, y, size) in new[] { (70, 1130, 1f), (215, 1165, 0.72f) })
        {
            if (random.Next(2) == 0) PaintPine(board, scheme, Side(x), y, size * random.Next(90, 115) / 100f);
            else PaintRoundTree(board, scheme, Side(x), y, size);
        }
        if (random.Next(3) == 0) PaintStones(board, random, scheme, Side);
        else for (var i = 0; i < 4; i++) PaintFlower(board, scheme, Side(430 + i * 145 + random.Next(-35, 36)), random.Next(1150, 1230), scheme.Accent[i]);
    }

    private static void PaintStones(DrawingBoard board, Random random, Scheme scheme, Func<float, float> side)
    {
        for (var i = 0; i < 4; i++)
        {
            float x = side(480 + i * 140 + random.Next(-25, 26)), y = 1240 + random.Next(-20, 21), size = random.Next(42, 74);
            board.Paint(scheme.Far[1], Cut(Ellipse(x, y, size * 1.3f, size), Box(0, 0, Width, y + size * 0.45f)));
            board.Paint(scheme.Far[0], Ellipse(x - size * 0.3f, y - size * 0.4f, size * 0.66f, size * 0.36f));
            board.Paint(scheme.Leaf[0], Petal(x + size * 1.5f, y + 40, 12, 96, 30));
            board.Paint(scheme.Leaf[1], Petal(x + size * 1.5f, y + 40, -18, 84, 30));
        }
    }

    private static void PaintPine(DrawingBoard board, Scheme scheme, float x, float y, float size)
    {
        board.Paint(scheme.Dark, Box(x - 14 * size, y - 40 * size, 28 * size, 70 * size));
        for (var tier = 0; tier < 4; tier++)
        {
            float bottom = y - (30 + tier * 92) * size, half = (122 - tier * 22) * size, top = bottom - 165 * size;
            board.Paint(scheme.Leaf[1], Polygon(x - half, bottom, x, top, x + half, bottom));
            board.Paint(scheme.Leaf[2], Polygon(x, top, x + half, bottom, x + half * 0.1f, bottom));
        }
    }

    private static void PaintRoundTree(DrawingBoard board, Scheme scheme, float x, float y, float size)
    {
        board.Paint(scheme.Dark, Box(x - 15 * size, y - 190 * size, 30 * size, 215 * size));
        board.Paint(scheme.Leaf[2], Circle(x + 12 * size, y - 270 * size, 128 * size));
        board.Paint(scheme.Leaf[1], Circle(x - 12 * size, y - 285 * size, 104 * size));
        board.Paint(scheme.Leaf[0], Circle(x - 34 * size, y - 312 * size, 52 * size));
    }

    private static void PaintFlower(DrawingBoard board, Scheme scheme, float x, float y, SKColor color)
    {
        board.Paint(scheme.Leaf[0], Box(x - 8, y, 16, 110));
        board.Paint(scheme.Leaf[0], Petal(x, y + 78, 62, 66, 28));
        board.Paint(scheme.Leaf[0], Petal(x, y + 92, -62, 66, 28));
        for (var petal = 0; petal < 5; petal++) board.Paint(color, Petal(x, y, petal * 72, 50, 42, 0.6f, 1));
        board.Paint(scheme.Light, Circle(x, y, 14));
    }

    private static SKPath Wave(Random random, float y, float swing, int bends) =>
        Below(Height, [.. Enumerable.Range(0, bends + 1).Select(i => new SKPoint(-20 + (Width + 40f) * i / bends, y + random.Next((int)-swing, (int)swing)))]);

    private static SKPath Lens(float x, float y, float width, float height)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(x - width / 2, y);
        path.QuadTo(x, y - height, x + width / 2, y);
        path.QuadTo(x, y + height, x - width / 2, y);
        path.Close();
        return path.Detach();
    }
}
