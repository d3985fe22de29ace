using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A wide view: sky and sun, mountains, a lake or fields, and somebody's place in front.</summary>
internal static class Landscape
{
    public const int Width = 1000, Height = 1300;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        var horizon = chance.Range(640, 760);
        // The trees in front stand on one side, and leave room for sun and boat on the other.
        var isLeft = chance.IsHeads();
        float Side(float x) => isLeft ? x : Width - x;
        var isSunFarther = chance.IsHeads();
        float sun = isSunFarther ? chance.Range(790, 825) : chance.Range(505, 545), boat = isSunFarther ? chance.Range(540, 550) : chance.Range(785, 850);

        PaintSky(board, chance, scheme, horizon);
        var sky = new Places();
        PaintSun(board, chance, scheme, Side(sun), sky);
        if (chance.IsHeads()) PaintBalloon(board, scheme, Side(isSunFarther ? chance.Range(230, 400) : chance.Range(130, 190)), chance.Range(160, 200), chance.Range(80, 100) / 100f, sky);
        for (var i = 0; i < 12; i++)
        {
            float x = chance.Range(100, 900), y = chance.Range(90, 330), width = chance.Range(180, 280);
            if (sky.TryTake(x, y, width / 2, width * 0.2f)) board.Paint(scheme.Light, Cloud(x - width / 2, y + width * 0.2f, width, chance));
        }

        PaintMountains(board, chance, scheme, horizon);
        if (chance.Range(0, 3) > 0) PaintLake(board, chance, scheme, horizon, Side, sun, boat);
        else PaintFields(board, chance, scheme, horizon, Side);
        PaintShore(board, chance, scheme, Side);
        return board.Drawing;
    }

    private static void PaintSky(DrawingBoard board, Chance chance, Scheme scheme, float horizon)
    {
        board.Paint(scheme.Sky[0], Box(0, 0, Width, Height));
        for (var band = 1; band < scheme.Sky.Length; band++)
        {
            var top = horizon * band / scheme.Sky.Length - 40;
            board.Paint(scheme.Sky[band], Wave(chance, top, 30, 4));
        }
    }

    private static void PaintSun(DrawingBoard board, Chance chance, Scheme scheme, float x, Places sky)
    {
        float y = chance.Range(230, 330), radius = chance.Range(62, 84);
        sky.Take(x - radius * 1.8f, y - radius * 1.8f, x + radius * 1.8f, y + radius * 1.8f);
        board.Paint(scheme.Sky[^1], Circle(x, y, radius * 1.8f));
        board.Paint(scheme.Accent[2], Circle(x, y, radius * 1.35f));
        board.Paint(scheme.Light, Circle(x, y, radius));
    }

    private static void PaintMountains(DrawingBoard board, Chance chance, Scheme scheme, float horizon)
    {
        board.Paint(scheme.Far[0], Wave(chance, horizon - 150, 50, 5));
        for (var peak = chance.Range(3, 5); peak > 0; peak--)
        {
            float x = Width * (peak - 0.5f) / 4 + chance.Range(-70, 70), height = chance.Range(210, 340), half = height * chance.Range(75, 100) / 100f;
            float top = horizon - height, lean = chance.Range(-35, 35);
            board.Paint(scheme.Far[1], Polygon(x - half, horizon, x, top, x + half, horizon));
            // The side in the shade begins at the summit and runs down in a jagged line.
            board.Paint(scheme.Far[2], Polygon(x, top, x + half, horizon, x + lean, horizon, x + lean * 0.4f - 28, top + height * 0.6f, x + lean * 0.3f + 22, top + height * 0.34f));
            var snow = height * 0.32f;
            var slope = half / height;
            board.Paint(scheme.Light, Polygon(x, top, x + snow * slope, top + snow, x + snow * slope * 0.45f, top + snow * 0.72f, x, top + snow * 1.15f, x - snow * slope * 0.5f, top + snow * 0.75f, x - snow * slope, top + snow));
        }
        for (var x = -20f; x < Width + 40; x += chance.Range(52, 74))
        {
            float tall = chance.Range(70, 125), half = chance.Range(27, 36);
            board.Paint(scheme.Leaf[2], Polygon(x - half, horizon + 10, x, horizon - tall, x + half, horizon + 10));
        }
        board.Paint(scheme.Leaf[2], Box(0, horizon - 26, Width, 50));
    }

    private static void PaintBalloon(DrawingBoard board, Scheme scheme, float x, float y, float size, Places sky)
    {
        if (!sky.TryTake(x, y + 40 * size, 105 * size, 160 * size)) return;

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

    private static void PaintLake(DrawingBoard board, Chance chance, Scheme scheme, float horizon, Func<float, float> side, float sun, float boat)
    {
        // What floats lies between the lines where the water changes its colour.
        for (var band = 0; band < scheme.Water.Length; band++)
            board.Paint(scheme.Water[band], band == 0 ? Box(0, horizon, Width, Height) : Wave(chance, horizon + band * 165, 12, 5));

        var water = new Places();
        water.Take(side(0) - 400, horizon, side(0) + 400, Height);
        water.Take(side(sun) - 100, horizon, side(sun) + 100, horizon + 310);
        water.Take(side(boat) - 140, horizon, side(boat) + 140, horizon + 310);
        for (var i = 0; i < 6; i++)
            board.Paint(i % 2 == 0 ? scheme.Accent[2] : scheme.Light, Lens(side(sun) + chance.Range(-12, 12), horizon + 50 + i * 41 + i / 3 * 38, 165 - i * 12 + chance.Range(-12, 12), 24));
        for (var i = 0; i < 16; i++)
        {
            float x = chance.Range(80, 920), y = horizon + (i % 4) switch { 0 => 60, 1 => 120, 2 => 220, _ => 280 }, width = chance.Range(130, 200);
            if (water.TryTake(x, y, width / 2, 12)) board.Paint(scheme.Water[y < horizon + 165 ? 1 : 0], Lens(x, y, width, 24));
        }
        PaintBoat(board, scheme, side(boat), horizon + 225);
    }

    private static void PaintBoat(DrawingBoard board, Scheme scheme, float x, float y)
    {
        board.Paint(scheme.Water[2], Lens(x, y + 40, 270, 56));
        board.Paint(scheme.Dark, Box(x - 8, y - 185, 16, 185));
        board.Paint(scheme.Accent[0], Polygon(x + 8, y - 170, x + 112, y - 6, x + 8, y - 6));
        board.Paint(scheme.Light, Polygon(x - 8, y - 150, x - 8, y - 6, x - 84, y - 6));
        using var hull = Polygon(x - 110, y - 6, x + 118, y - 6, x + 78, y + 42, x - 76, y + 42);
        board.Paint(scheme.Accent[1], hull);
        board.Paint(scheme.Accent[0], Cut(hull, Box(0, y + 17, Width, 40)));
    }

    private static void PaintFields(DrawingBoard board, Chance chance, Scheme scheme, float horizon, Func<float, float> side)
    {
        board.Paint(scheme.Ground[0], Box(0, horizon, Width, Height));
        float vanish = chance.Range(300, 700), stripes = 13;
        for (var i = 0; i < stripes; i += 2)
        {
            float left = vanish + (i / stripes - 0.5f) * 3000, right = vanish + ((i + 1) / stripes - 0.5f) * 3000;
            board.Paint(i % 4 == 0 ? scheme.Accent[1] : scheme.Ground[1], Polygon(vanish + (i / stripes - 0.5f) * 900, horizon, vanish + ((i + 1) / stripes - 0.5f) * 900, horizon, right, Height, left, Height));
        }
        PaintHouse(board, scheme, side(chance.Range(560, 740)), horizon + 165, scheme.Accent[0]);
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

    private static void PaintShore(DrawingBoard board, Chance chance, Scheme scheme, Func<float, float> side)
    {
        board.Paint(scheme.Ground[1], Shore((-10, 1085), (330, 1108), (680, 1130), (1010, 1120)));
        foreach (var (x, y, size) in new[] { (137, 1130, 0.9f), (335, 1165, 0.56f) })
        {
            if (chance.IsHeads()) PaintPine(board, scheme, side(x), y, size * chance.Range(92, 106) / 100f);
            else PaintRoundTree(board, scheme, side(x), y, size);
        }

        board.Paint(scheme.Ground[2], Shore((-10, 1195), (400, 1240), (1010, 1250)));
        if (chance.Range(0, 3) == 0) PaintStones(board, chance, scheme, side);
        else for (var i = 0; i < 4; i++) PaintFlower(board, scheme, side(430 + i * 150 + chance.Range(-10, 11)), 1184 + chance.Range(-6, 7), scheme.Accent[i]);

        SKPath Shore(params (float X, float Y)[] points) => Below(Height, [.. points.Select(point => new SKPoint(side(point.X), point.Y)).OrderBy(point => point.X)]);
    }

    private static void PaintStones(DrawingBoard board, Chance chance, Scheme scheme, Func<float, float> side)
    {
        for (var i = 0; i < 3; i++)
        {
            float x = side(470 + i * 195 + chance.Range(-12, 13)), y = 1225, size = chance.Range(44, 58);
            board.Paint(scheme.Leaf[i % 2], Petal(x + size * 1.3f, Height, 10, 120, 40));
            board.Paint(scheme.Far[1], Cut(Ellipse(x, y, size * 1.3f, size), Box(0, 0, Width, y + size * 0.45f)));
            board.Paint(scheme.Far[0], Ellipse(x - size * 0.25f, y - size * 0.3f, size * 0.66f, size * 0.36f));
        }
    }

    public static void PaintPine(DrawingBoard board, Scheme scheme, float x, float y, float size)
    {
        board.Paint(scheme.Dark, Box(x - 14 * size, y - 40 * size, 28 * size, 140 * size));
        for (var tier = 0; tier < 4; tier++)
        {
            float bottom = y - (30 + tier * 92) * size, half = (122 - tier * 22) * size, top = bottom - 165 * size;
            board.Paint(scheme.Leaf[1], Polygon(x - half, bottom, x, top, x + half, bottom));
            board.Paint(scheme.Leaf[2], Polygon(x, top, x + half, bottom, x + half * 0.1f, bottom));
        }
    }

    private static void PaintRoundTree(DrawingBoard board, Scheme scheme, float x, float y, float size)
    {
        board.Paint(scheme.Dark, Box(x - 15 * size, y - 190 * size, 30 * size, 290 * size));
        board.Paint(scheme.Leaf[2], Circle(x + 12 * size, y - 270 * size, 128 * size));
        board.Paint(scheme.Leaf[1], Circle(x - 12 * size, y - 285 * size, 104 * size));
        board.Paint(scheme.Leaf[0], Circle(x - 34 * size, y - 312 * size, 52 * size));
    }

    private static void PaintFlower(DrawingBoard board, Scheme scheme, float x, float y, SKColor color)
    {
        board.Paint(scheme.Leaf[0], Box(x - 8, y, 16, Height - y));
        board.Paint(scheme.Leaf[0], Petal(x, Height + 6, 52, 70, 30));
        board.Paint(scheme.Leaf[0], Petal(x, Height + 6, -52, 70, 30));
        for (var petal = 0; petal < 5; petal++) board.Paint(color, Petal(x, y, petal * 72, 50, 42, 0.6f, 1));
        board.Paint(scheme.Light, Circle(x, y, 14));
    }

    private static SKPath Wave(Chance chance, float y, float swing, int bends) =>
        Below(Height, [.. Enumerable.Range(0, bends + 1).Select(i => new SKPoint(-20 + (Width + 40f) * i / bends, y + chance.Range((int)-swing, (int)swing)))]);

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
