using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A cat from behind, who looks out of the window between two pots.</summary>
internal static class WindowCat
{
    public const int Width = 1000, Height = 1240;
    private const float Sill = 900;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];

        // The wall, and below the sill its boards.
        board.Paint(scheme.Far[1], Box(0, 0, Width, Height));
        for (var i = 0; i < 5; i++) board.Paint(scheme.Far[2], Box(i * 200 + 100, Sill, 100, Height - Sill));
        board.Paint(scheme.Light, Box(38, 40, 924, Sill - 20, 24));
        using var glass = Box(74, 78, 852, Sill - 60);
        // The sun keeps away from the bird.
        var guest = chance.IsHeads() ? 292 : 708;
        PaintView(board, chance, scheme, glass, guest < 500 ? chance.Range(520, 600) : chance.Range(400, 480));
        board.Paint(scheme.Light, Box(74, 250, 852, 28));

        PaintGuest(board, scheme, guest, colors);
        PaintCurtains(board, scheme, colors);
        board.Paint(scheme.Dark, Box(0, Sill + 44, Width, 26));
        board.Paint(scheme.Light, Box(0, Sill, Width, 50));

        // One time in three a kitten has taken the place of a pot.
        var kitten = chance.Range(0, 6);
        for (var side = 0; side < 2; side++)
        {
            if (kitten == side) PaintCat(board, chance, scheme, side == 0 ? 262 : 776, 0.58f, [.. colors.Skip(1), colors[0]]);
            else PaintPot(board, scheme, chance.Range(0, 4), side == 0 ? 222 : 778, colors[2 + side], colors[3 - 2 * side], colors[2 * side]);
        }
        PaintCat(board, chance, scheme, 500, 1, colors);
        return board.Drawing;
    }

    private static void PaintView(DrawingBoard board, Chance chance, Scheme scheme, SKPath glass, float sun)
    {
        board.Paint(scheme.Sky[1], glass);
        var view = chance.Range(0, 3);
        if (view != 2) board.Paint(scheme.Sky[2], Cut(glass, Below(Height, new(0, 372), new(400, 350), new(1000, 392))));
        board.Paint(scheme.Sky[3], Cut(glass, Below(Height, new(0, 450), new(500, 400), new(1000, 460))));
        board.Paint(scheme.Accent[2], Circle(sun, 154, 56));
        board.Paint(scheme.Light, Circle(sun, 154, 34));
        switch (view)
        {
            case 0: // Hills.
                board.Paint(scheme.Far[0], Cut(glass, Below(Height, new(0, 470), new(250, 392), new(560, 490), new(790, 400), new(1000, 464))));
                board.Paint(scheme.Ground[0], Cut(glass, Below(Height, new(0, 528), new(300, 502), new(700, 530), new(1000, 504))));
                break;
            case 1: // The sea.
                board.Paint(scheme.Water[1], Cut(glass, Box(0, 446, Width, Height)));
                foreach (var x in new[] { 300f, 700f })
                {
                    board.Paint(scheme.Light, Polygon(x, 352, x, 486, x - 74, 486));
                    board.Paint(scheme.Accent[0], Polygon(x, 372, x, 486, x + 58, 486));
                    board.Paint(scheme.Dark, Polygon(x - 84, 484, x + 72, 484, x + 48, 520, x - 58, 520));
                }
                break;
            default: // Roofs.
                board.Paint(scheme.Far[0], Cut(glass, Below(Height, new(0, 506), new(250, 462), new(750, 462), new(1000, 506))));
                foreach (var x in new[] { 330f, 670f })
                {
                    board.Paint(x < 500 ? scheme.Accent[1] : scheme.Light, Box(x - 100, 428, 200, 250));
                    board.Paint(scheme.Accent[0], Polygon(x - 126, 432, x, 322, x + 126, 432));
                    board.Paint(scheme.Light, Circle(x, 394, 19));
                }
                board.Paint(scheme.Ground[1], Cut(glass, Below(Height, new(0, 520), new(500, 500), new(1000, 520))));
                break;
        }
    }

    /// <summary>A bird sits on the bar and looks in.</summary>
    private static void PaintGuest(DrawingBoard board, Scheme scheme, float x, SKColor[] colors)
    {
        var look = x < 500 ? 1 : -1;
        board.Paint(colors[1], Petal(x - look * 20, 212, -look * 112, 104, 40, 0.7f, 1));
        board.Paint(colors[3], Ellipse(x, 202, 54, 48));
        board.Paint(colors[3], Circle(x + look * 34, 156, 36));
        board.Paint(colors[1], Petal(x + look * 26, 190, -look * 108, 78, 46, 0.6f, 0.6f));
        board.Paint(colors[2], Polygon(x + look * 60, 138, x + look * 104, 158, x + look * 60, 176));
        board.Paint(scheme.Dark, Circle(x + look * 32, 150, 11));
    }

    private static void PaintCurtains(DrawingBoard board, Scheme scheme, SKColor[] colors)
    {
        board.Paint(scheme.Dark, Box(0, 22, Width, 30));
        foreach (var side in new[] { 1, -1 })
        {
            float X(float at) => 500 + side * at;
            // Each fold repeats the edge of the curtain, further out.
            for (var fold = 0; fold < 4; fold++)
            {
                using var edge = Curve(new(X(300 + fold * 56), 20), new(X(340 + fold * 50), 240), new(X(404 + fold * 40), 470), new(X(520 + fold * 30), 650));
                using var path = new SKPathBuilder(edge);
                path.LineTo(X(700), 650);
                path.LineTo(X(700), 20);
                path.Close();
                board.Paint(colors[fold % 2], path.Detach());
            }
        }
    }

    private static void PaintPot(DrawingBoard board, Scheme scheme, int kind, float x, SKColor pot, SKColor band, SKColor flower)
    {
        switch (kind)
        {
            case 0: // Cactus.
                board.Paint(scheme.Leaf[1], Box(x - 46, 560, 92, 320, 44));
                board.Paint(scheme.Leaf[2], Box(x - 12, 600, 24, 240, 12));
                foreach (var i in new[] { -1, 1, 0 }) board.Paint(i == 0 ? flower : band, Petal(x, 588, i * 48, 84, 56, 0.6f, 0.6f));
                break;
            case 1: // Sword leaves.
                foreach (var i in new[] { -2, 2, -1, 1, 0 }) board.PaintLeaf(x + i * 12, 810, i * 14, 290 - Math.Abs(i) * 34, 78, scheme.Leaf[Math.Abs(i) % 2], scheme.Leaf[Math.Abs(i) % 2 + 1]);
                break;
            case 2: // Tulips.
                foreach (var i in new[] { -1, 1, 0 })
                {
                    var head = Around(x, 810, i * 22, i == 0 ? 196 : 166);
                    board.Paint(scheme.Leaf[1], Stroke(16, new(x, 810), head));
                    if (i != 0) board.PaintLeaf(x, 820, i * 58, 150, 60, scheme.Leaf[0], scheme.Leaf[2]);
                    foreach (var side in new[] { 1, -1 }) board.Paint(band, Petal(head.X, head.Y + 24, i * 22 + side * 26, 100, 62, 0.5f, 0.4f));
                    board.Paint(flower, Petal(head.X, head.Y + 24, i * 22, 98, 62, 0.5f, 0.4f));
                }
                foreach (var side in new[] { 1, -1 }) board.Paint(scheme.Leaf[side == 1 ? 0 : 2], Petal(x + side * 16, 830, side * 8, 146, 72, 0.5f, 0.3f));
                break;
            default: // A round bush with blossoms.
                board.Paint(scheme.Leaf[1], Join(Circle(x, 690, 108), Box(x - 84, 690, 168, 100)));
                foreach (var (dx, dy) in new[] { (-48, -36), (44, -48), (0, 26), (66, 30), (-70, 34) }) { board.Paint(flower, Star(x + dx, 690 + dy, 5, 36, 26, dx)); board.Paint(scheme.Light, Circle(x + dx, 690 + dy, 12)); }
                break;
        }
        board.Paint(pot, Polygon(x - 90, 790, x + 90, 790, x + 66, Sill + 10, x - 66, Sill + 10));
        board.Paint(band, Box(x - 108, 776, 216, 42, 8));
    }

    private static void PaintCat(DrawingBoard board, Chance chance, Scheme scheme, float x, float size, SKColor[] colors)
    {
        // Everything is drawn as for the great cat; the kitten is the same, smaller.
        var shrink = SKMatrix.CreateScale(size, size, x, Sill + 46);
        void Paint(SKColor color, SKPath shape) => board.PaintAt(shrink, color, shape);

        var coat = chance.Range(0, 4);
        SKColor fur = coat switch { 0 => scheme.Dark, 1 => new SKColor(0xe8, 0x94, 0x4a), 2 => new SKColor(0xfb, 0xf3, 0xe6), _ => new SKColor(0x8d, 0x8f, 0xa3) };
        SKColor mark = coat switch { 0 => new SKColor(0x4a, 0x46, 0x66), 1 => new SKColor(0xb9, 0x5f, 0x2c), 2 => new SKColor(0xd9, 0x86, 0x44), _ => new SKColor(0x5b, 0x5c, 0x78) };

        // The tail hangs down from the sill.
        using var tail = Stroke(54, new(x + 60, 890), new(x + 150, 960), new(x + 158, 1070), new(x + 80, 1136), new(x - 6, 1100));
        Paint(fur, tail);
        Paint(mark, Cut(tail, Box(x - 60, 1040, 102, 140)));

        using var body = Twofold(x, x, 440, x + 76, 470, x + 118, 580, x + 168, 740, x + 172, 860, x + 120, 918, x, 922);
        Paint(fur, body);
        if (coat is 1 or 3)
            for (var i = 0; i < 4; i++)
                foreach (var side in new[] { 1, -1 })
                    Paint(mark, Cut(body, Petal(x + side * 52, 620 + i * 76, side * 78, 160, 46, 0.6f, 1)));
        else if (coat == 0)
        {
            using var shade = Moved(body, SKMatrix.CreateTranslation(-60, 14));
            Paint(mark, Without(body, shade));
        }
        else
        {
            Paint(mark, Cut(body, Circle(x + 100, 640, 96)));
            Paint(scheme.Dark, Cut(body, Circle(x - 120, 820, 100)));
        }

        foreach (var side in new[] { 1, -1 })
        {
            Paint(fur, Closed(x + side * 28, 330, x + side * 104, 232, x + side * 118, 400));
            Paint(mark, Closed(x + side * 60, 326, x + side * 96, 272, x + side * 100, 350));
        }
        Paint(fur, Ellipse(x, 412, 128, 106));
        if (coat is 1 or 3)
            for (var i = -1; i < 2; i++) Paint(mark, Petal(x + i * 44, 410, i * 10, 88 - Math.Abs(i) * 14, 32, 0.5f, 0.6f));

        // A collar with a bow.
        Paint(colors[1], Box(x - 82, 492, 164, 30, 14));
        Paint(colors[2], Petal(x, 508, 68, 84, 60, 0.7f, 1));
        Paint(colors[2], Petal(x, 508, -68, 84, 60, 0.7f, 1));
        Paint(colors[1], Circle(x, 508, 20));
    }
}
