using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A family of mushrooms in a clearing, and somebody who is at home there.</summary>
internal static class Mushrooms
{
    public const int Width = 1000, Height = 1240;

    // The largest comes last: where each stands, the rim of its cap and half the width of it.
    private static readonly (float X, float Foot, float Rim, float Half)[][] Families =
    [
        [(165, 1010, 745, 140), (860, 1010, 705, 134), (290, 1090, 930, 92), (758, 1100, 934, 78), (500, 1060, 540, 300)],
        [(735, 1000, 400, 200), (862, 1060, 800, 122), (122, 1090, 930, 90), (585, 1090, 910, 80), (330, 1060, 600, 282)],
        [(245, 1000, 694, 180), (104, 1090, 920, 80), (908, 1080, 880, 84), (420, 1090, 860, 112), (640, 1060, 492, 284)],
    ];

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        // Lamps and windows shine in one colour, which no cap has.
        var glow = scheme.Accent[scheme.Name == "night" ? 0 : 2];
        SKColor[] colors = [.. scheme.Accent.Where(color => color != glow).OrderBy(_ => chance.Next()), glow];
        PaintWood(board, chance, scheme);

        var family = Families[chance.Range(0, Families.Length)];
        int pattern = chance.Range(0, 3), shape = chance.Range(0, 3);
        for (var i = 0; i < family.Length; i++)
        {
            var (x, foot, rim, half) = family[i];
            var isLargest = i == family.Length - 1;
            PaintMushroom(board, scheme, x, foot, rim, half, isLargest ? 0 : (shape + i) % 3, isLargest ? pattern : half > 180 ? (pattern + 1) % 3 : 0, colors[isLargest ? 0 : 1 + i % 2], glow);
        }

        var home = family[^1];
        PaintGround(board, scheme, colors);
        switch (chance.Range(0, 3))
        {
            case 0: PaintDoor(board, scheme, home.X, colors); break;
            case 1: PaintSnail(board, scheme, home.X - 50, colors); break;
            default: PaintLadybird(board, scheme, home.X, colors); break;
        }
        return board.Drawing;
    }

    private static void PaintWood(DrawingBoard board, Chance chance, Scheme scheme)
    {
        board.Paint(scheme.Sky[3], Box(0, 0, Width, Height));
        var shift = chance.Range(-24, 25);
        foreach (var (x, half) in new[] { (110f, 46f), (385f, 32f), (600f, 38f), (890f, 50f) })
            board.Paint(scheme.Far[0], Closed(x + shift - half, -60, x + shift + half, -60, x + shift + half * 0.8f, 400, x + shift + half * 1.3f, 900, x + shift - half * 1.3f, 900, x + shift - half * 0.8f, 400));
        // Mist hides the feet of the trees; before it grow broad leaves.
        board.Paint(scheme.Sky[2], Below(Height, new(-10, 520), new(250, 476), new(500, 496), new(750, 476), new(1010, 520)));
        foreach (var x in new[] { 170f, 830f })
            for (var i = x < 500 ? -3 : -2; i < (x < 500 ? 3 : 4); i++) board.Paint(scheme.Leaf[1], Petal(x, 1220, i * 13, 680 - Math.Abs(i) * 80, 220, 0.5f, 0.3f));
        // The leaves of the trees hang down in an arch.
        board.Paint(scheme.Leaf[2], Box(0, 0, Width, 70));
        for (var i = -3; i < 4; i++) board.Paint(scheme.Leaf[2], Petal(500 + i * 166, -60, 180 - i * 7, 190 + Math.Abs(i) * 62, 196, 0.6f, 0.7f));
        for (var i = -3; i < 3; i++) board.PaintLeaf(583 + i * 166, -130, 180 - (i + 0.5f) * 7, 210 + MathF.Abs(i + 0.5f) * 62, 150, scheme.Leaf[0], scheme.Leaf[1]);
    }

    private static void PaintMushroom(DrawingBoard board, Scheme scheme, float x, float foot, float rim, float half, int shape, int pattern, SKColor color, SKColor second)
    {
        // Snow is too pale for a shade.
        var shades = scheme.Name == "winter" ? scheme.Ground[1..] : scheme.Ground;
        // Stem with its side in the shade.
        float top = half * 0.19f + 14, end = half * 0.27f + 18;
        using var stem = Closed(x - top, rim, x + top, rim, x + top, (rim + foot) / 2, x + end, foot, x + end, foot + 140, x - end, foot + 140, x - end, foot, x - top, (rim + foot) / 2);
        board.Paint(scheme.Light, stem);
        using var lit = Moved(stem, SKMatrix.CreateTranslation(-top * 0.75f, 0));
        board.Paint(shades[0], Without(stem, lit));

        // Gills as wide wedges.
        using var below = Ellipse(x, rim + half * 0.04f, half * 0.92f, half * 0.25f);
        using var gills = Without(below, stem);
        board.Paint(shades[0], below);
        if (half > 240)
            foreach (var side in new[] { 1, -1 })
                board.Paint(shades[1], Cut(gills, Polygon(x + side * half * 0.42f, rim - half * 0.2f, x + side * half * 0.58f, rim - half * 0.2f, x + side * half * 0.78f, rim + half * 0.4f, x + side * half * 0.52f, rim + half * 0.4f)));
        if (half > 240)
        {
            // The skirt around its neck.
            var neck = rim + half * 0.19f;
            board.Paint(shades[1], Twofold(x, x, neck, x + top * 1.2f, neck + 4, x + top * 1.65f, neck + 48, x + top * 1.85f, neck + 106, x + top, neck + 112, x, neck + 124));
        }

        var high = half * (shape switch { 0 => 0.86f, 1 => 1.1f, _ => 0.66f });
        using var cap = shape == 1
            ? Twofold(x, x, rim - high, x + half * 0.3f, rim - high * 0.8f, x + half * 0.62f, rim - high * 0.4f, x + half, rim + 2, x + half * 0.86f, rim + half * 0.13f, x + half * 0.4f, rim + 2, x, rim - half * 0.03f)
            : Twofold(x, x, rim - high, x + half * 0.52f, rim - high * 0.86f, x + half * 0.9f, rim - high * 0.42f, x + half, rim + 2, x + half * 0.86f, rim + half * 0.13f, x + half * 0.4f, rim + 2, x, rim - half * 0.03f);
        board.Paint(color, cap);
        (float X, float Y, float Size)[] spots = half > 240
            ? [(-0.08f, -0.66f, 0.17f), (0.42f, -0.5f, 0.15f), (-0.5f, -0.38f, 0.16f), (0.08f, -0.25f, 0.15f), (0.72f, -0.14f, 0.12f), (-0.84f, -0.06f, 0.12f)]
            : [(0, -0.52f, 0.2f), (-0.44f, -0.2f, 0.19f), (0.44f, -0.2f, 0.19f)];
        if (pattern == 2)
        {
            // A bright crown, and drops along the rim.
            board.Paint(second, Cut(cap, Ellipse(x, rim - high, half * 0.62f, high * 0.46f)));
            var count = half > 240 ? 3 : 1;
            for (var i = -count; i <= count; i++) board.Paint(scheme.Light, Petal(x + i * half * 0.72f / count, rim - half * 0.06f + Math.Abs(i) * half * 0.05f / count, i * 20f / count, high * 0.38f, half * (half > 240 ? 0.17f : 0.34f), 0.5f, 1));
            return;
        }
        foreach (var (dx, dy, size) in spots)
        {
            float spotX = x + dx * half, spotY = rim + dy * high / 0.86f * (shape == 1 ? 0.86f : 1);
            board.Paint(scheme.Light, Cut(cap, Circle(spotX, spotY, size * half)));
            if (pattern == 1 && half > 240) board.Paint(second, Cut(cap, Circle(spotX, spotY, size * half * 0.5f)));
        }
    }

    private static void PaintGround(DrawingBoard board, Scheme scheme, SKColor[] colors)
    {
        board.Paint(scheme.Leaf[1], Below(Height, new(-10, 1060), new(250, 1090), new(500, 1070), new(750, 1094), new(1010, 1056)));
        board.Paint(scheme.Leaf[2], Below(Height, new(-10, 1170), new(250, 1196), new(500, 1200), new(750, 1196), new(1010, 1170)));
        foreach (var side in new[] { 1, -1 })
        {
            for (var i = -1; i < 2; i++) board.PaintLeaf(500 + side * 430, 1250, side * i * 34, 170 - Math.Abs(i) * 20, 76, scheme.Leaf[0], scheme.Leaf[1]);
            for (var i = 0; i < 5; i++) board.Paint(scheme.Light, Petal(500 + side * 270, 1182, i * 72, 56, 44, 0.6f, 1));
            board.Paint(colors[3], Circle(500 + side * 270, 1182, 18));
        }
    }

    private static void PaintDoor(DrawingBoard board, Scheme scheme, float x, SKColor[] colors)
    {
        board.Paint(scheme.Dark, Join(Circle(x, 940, 64), Box(x - 64, 940, 128, 160)));
        board.Paint(colors[1], Join(Circle(x, 940, 44), Box(x - 44, 940, 88, 150)));
        board.Paint(colors[3], Circle(x, 946, 24));
        board.Paint(scheme.Dark, Circle(x + 22, 1020, 11));
        board.Paint(scheme.Ground[0], Box(x - 86, 1086, 172, 38, 16));
        // A lamp on a post beside the way.
        board.Paint(scheme.Dark, Box(x + 116, 1000, 20, 140));
        board.Paint(colors[3], Box(x + 100, 946, 52, 70, 10));
        board.Paint(scheme.Dark, Polygon(x + 88, 954, x + 126, 904, x + 164, 954));
    }

    private static void PaintSnail(DrawingBoard board, Scheme scheme, float x, SKColor[] colors)
    {
        foreach (var lean in new[] { 6, 34 }) { var eye = Around(x + 96, 1080, lean, 84); board.Paint(colors[3], Stroke(18, new(x + 96, 1080), eye)); board.Paint(scheme.Dark, Circle(eye.X, eye.Y, 14)); }
        board.Paint(colors[3], Closed(x - 150, 1136, x - 60, 1096, x + 40, 1070, x + 72, 1040, x + 124, 1052, x + 130, 1100, x + 90, 1140, x - 40, 1146));
        board.Paint(colors[1], Circle(x - 20, 1046, 84));
        board.Paint(scheme.Light, Circle(x - 12, 1054, 58));
        board.Paint(colors[1], Circle(x - 8, 1048, 32));
    }

    private static void PaintLadybird(DrawingBoard board, Scheme scheme, float x, SKColor[] colors)
    {
        board.Paint(scheme.Dark, Circle(x + 86, 1084, 44));
        board.Paint(scheme.Light, Circle(x + 106, 1070, 13));
        using var back = Cut(Circle(x, 1116, 92), Box(x - 100, 1000, 200, 120));
        board.Paint(scheme.Accent[0], back);
        foreach (var (dx, dy) in new[] { (-46, 1086), (6, 1058), (34, 1100) }) board.Paint(scheme.Dark, Circle(x + dx, dy, 17));
        board.Paint(scheme.Dark, Box(x - 92, 1112, 176, 24, 12));
    }
}
