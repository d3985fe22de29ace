using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A brook runs from the hills past a cabin, below a rainbow, the stars or falling snow.</summary>
internal static class Valley
{
    public const int Width = 1000, Height = 1240;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        var isSnowy = scheme.Name == "winter";
        PaintSky(board, chance, scheme);

        // Hills from both sides, which the brook winds through.
        SKColor[] meadows = scheme.Ground;
        board.Paint(scheme.Far[0], Below(Height, new(-10, 520), new(200, 430), new(460, 540), new(740, 420), new(1010, 510)));
        board.Paint(scheme.Far[1], Below(Height, new(-10, 560), new(300, 600), new(620, 540), new(860, 500), new(1010, 560)));
        board.Paint(meadows[0], Below(Height, new(-10, 660), new(260, 600), new(480, 710), new(1010, 820)));
        board.Paint(meadows[1], Below(Height, new(-10, 790), new(240, 730), new(480, 690), new(720, 660), new(1010, 600)));

        var bend = chance.Range(-20, 21);
        board.Paint(scheme.Water[1], Closed(520, 660, 560, 660, 660 + bend, 760, 560, 880, 640, 1010, 900, 1280, 300, 1280, 330, 1080, 380, 900, 520 + bend, 770));
        board.Paint(scheme.Water[0], Closed(540, 700, 590 + bend, 770, 480, 890, 500, 1040, 600, 1280, 440, 1280, 410, 1060, 430, 900, 550 + bend, 776));
        Landscape.PaintPine(board, scheme, 300, 830, 0.72f);
        PaintCabin(board, chance, scheme, isSnowy);
        PaintBridge(board, scheme);

        board.Paint(meadows[2], Closed(-60, 1000, 120, 960, 280, 1040, 330, 1150, 300, 1300, -60, 1300));
        board.Paint(meadows[2], Closed(1060, 980, 880, 990, 760, 1080, 790, 1190, 900, 1300, 1060, 1300));
        Landscape.PaintPine(board, scheme, 116, 1010, 1.15f);
        PaintFlowers(board, scheme, isSnowy);
        return board.Drawing;
    }

    private static void PaintSky(DrawingBoard board, Chance chance, Scheme scheme)
    {
        board.Paint(scheme.Sky[0], Box(0, 0, Width, Height));
        board.Paint(scheme.Sky[1], Below(Height, new(-10, 190), new(300, 150), new(700, 230), new(1010, 180)));
        board.Paint(scheme.Sky[2], Below(Height, new(-10, 360), new(300, 390), new(700, 340), new(1010, 380)));
        if (scheme.Name is "winter" or "night")
        {
            for (var i = 0; i < 14; i++)
            {
                float x = 60 + i % 5 * 200 + i / 5 * 40, y = 60 + i / 5 * 130 + chance.Range(-24, 25);
                board.Paint(scheme.Light, scheme.Name == "night" ? Star(x, y, 4, 34, 14) : Circle(x, y, 20));
            }
            return;
        }

        SKColor[] bow = [scheme.Accent[0], scheme.Accent[1], scheme.Accent[2], scheme.Light, scheme.Accent[3], scheme.Sky[1]];
        var middle = chance.Range(400, 601);
        for (var i = 0; i < bow.Length; i++) board.Paint(bow[i], Circle(middle, 590, 480 - i * 44));
        foreach (var x in new[] { middle - 450, middle + 230 }) board.Paint(scheme.Light, Cloud(x, 500, 240, chance));
    }

    private static void PaintBridge(DrawingBoard board, Scheme scheme)
    {
        for (var i = -1; i < 2; i++) board.Paint(scheme.Dark, Box(480 + i * 156 - 10, 900 + i * i * 52, 20, 90));
        board.Paint(scheme.Accent[1], Stroke(26, new(290, 970), new(396, 912), new(480, 896), new(564, 912), new(670, 970)));
        board.Paint(scheme.Dark, Stroke(54, new(270, 1060), new(390, 994), new(480, 980), new(570, 994), new(690, 1060)));
    }

    private static void PaintCabin(DrawingBoard board, Chance chance, Scheme scheme, bool isSnowy)
    {
        const float X = 800, Y = 890;
        foreach (var (dx, dy, size) in new[] { (0f, 0f, 22f), (20f, -44f, 30f), (56f, -92f, 38f) }) board.Paint(scheme.Light, Circle(X + 66 + dx, Y - 300 + dy, size));
        board.Paint(scheme.Dark, Box(X + 44, Y - 276, 44, 100));
        board.Paint(scheme.Accent[chance.IsHeads() ? 1 : 3], Box(X - 120, Y - 130, 240, 150));
        board.Paint(isSnowy ? scheme.Ground[0] : scheme.Accent[0], Polygon(X - 160, Y - 110, X, Y - 260, X + 160, Y - 110));
        board.Paint(scheme.Dark, Box(X - 30, Y - 76, 60, 96, 10));
        foreach (var side in new[] { 1, -1 }) board.Paint(scheme.Accent[2], Box(X + side * 78 - 24, Y - 80, 48, 48, 6));
        board.Paint(scheme.Light, Circle(X, Y - 160, 26));
    }

    private static void PaintFlowers(DrawingBoard board, Scheme scheme, bool isSnowy)
    {
        foreach (var (x, y, i) in new[] { (70f, 1150f, 0), (200f, 1180f, 1), (870f, 1110f, 2), (950f, 1190f, 0) })
        {
            if (isSnowy) board.Paint(scheme.Water[0], Ellipse(x, y, 52, 18));
            else board.PaintBlossom(x, y, 46, 5, 0, scheme.Accent[i], scheme.Light, scheme.Dark);
        }
    }
}
