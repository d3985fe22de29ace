using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>One great fish with patterned scales, and small ones that swim along.</summary>
internal static class GreatFish
{
    public const int Width = 1000, Height = 1240;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        PaintSea(board, chance, scheme, colors);
        PaintFish(board, chance, scheme, colors);
        PaintShoal(board, scheme, isAbove: chance.IsHeads());
        return board.Drawing;
    }

    private static void PaintSea(DrawingBoard board, Chance chance, Scheme scheme, SKColor[] colors)
    {
        board.Paint(scheme.Water[2], Box(0, 0, Width, Height));
        // Waves at the top, one before the other.
        for (var row = 0; row < 2; row++)
            for (var i = 0; i < 6; i++)
            {
                float x = i * 200 + row * 100, y = 60 - row * 66;
                board.Paint(scheme.Light, Circle(x, y, 112));
                board.Paint(scheme.Water[row], Circle(x, y, 84));
            }
        board.Paint(Scheme.Mix(scheme.Water[1], scheme.Water[2], 0.5f), Below(Height, new(-10, 880), new(250, 860), new(520, 950), new(780, 850), new(1010, 880)));

        // Weed and corals on the ground.
        foreach (var (x, lean) in new[] { (70f, 8f), (930f, -8f) })
        {
            for (var i = 0; i < 4; i++)
                foreach (var side in new[] { 1, -1 }) board.PaintLeaf(x + lean * i, 1130 - i * 66, side * 52 + lean, 106, 52, scheme.Leaf[0], scheme.Leaf[1]);
            board.PaintLeaf(x + lean * 4, 900, lean, 120, 56, scheme.Leaf[0], scheme.Leaf[1]);
        }
        foreach (var (x, color) in new[] { (280f, colors[3]), (720f, colors[2]) })
            for (var i = -2; i < 3; i++) board.Paint(color, Stroke(40, new(x, 1220), new(x + i * 34, 1120), new(x + i * 46, 1060 + Math.Abs(i) * 26)));
        board.Paint(scheme.Ground[0], Below(Height, new(-10, 1130), new(260, 1172), new(560, 1130), new(800, 1170), new(1010, 1130)));
        board.Paint(colors[1], Star(500 + chance.Range(-30, 31), 1184, 5, 44, 22, chance.Range(0, 40)));
    }

    private static void PaintFish(DrawingBoard board, Chance chance, Scheme scheme, SKColor[] colors)
    {
        SKColor scale = colors[0], second = colors[1], fin = colors[2];
        // Fins with broad rays.
        void PaintFan(float x, float y, float angle, float spread, float length, int rays)
        {
            for (var i = 0; i < rays; i++)
                board.Paint(i % 2 == 0 ? fin : scheme.Light, Petal(x, y, angle + (i - (rays - 1) / 2f) * spread, length - Math.Abs(i - (rays - 1) / 2f) * 12, length * 0.42f, 0.6f, 0.6f));
        }

        PaintFan(770, 580, 90, 24, 236, 5);
        PaintFan(470, 420, 20, 20, 210, 5);
        PaintFan(500, 770, 156, 30, 170, 2);
        using var body = Closed(70, 590, 130, 470, 270, 360, 450, 328, 620, 400, 750, 520, 830, 580, 750, 650, 620, 770, 450, 836, 270, 800, 130, 706);
        board.Paint(scale, body);

        // Rows of scales from the tail to the head, each before the one behind it.
        var isRinged = chance.IsHeads();
        for (var column = 7; column >= 0; column--)
            for (var row = -3; row < 4; row++)
            {
                float x = 330 + column * 62, y = 582 + row * 104 + (column % 2 == 0 ? 0 : 52);
                board.Paint(column % 2 == 0 ? scale : second, Cut(body, Circle(x, y, 64)));
                // The fin at the side lies on plain scales.
                if ((isRinged || column % 2 == 1) && (Math.Abs(x - 480) > 110 || Math.Abs(y - 680) > 90)) board.Paint(scheme.Light, Cut(body, Circle(x + 18, y, 24)));
            }

        // The head, with a friendly eye and a smile.
        using var head = Cut(body, Ellipse(120, 585, 250, 330));
        using var gill = Cut(body, Ellipse(120, 585, 290, 360));
        board.Paint(scheme.Light, gill);
        board.Paint(second, head);
        board.Paint(scheme.Light, Circle(236, 520, 58));
        board.Paint(scheme.Dark, Circle(228, 524, 36));
        board.Paint(scheme.Light, Circle(216, 510, 13));
        board.Paint(fin, Circle(286, 640, 34));
        board.Paint(scheme.Dark, Cut(body, Stroke(18, new(60, 640), new(120, 652), new(170, 626))));
        PaintFan(420, 640, 110, 24, 164, 3);
    }

    private static void PaintShoal(DrawingBoard board, Scheme scheme, bool isAbove)
    {
        foreach (var (x, y) in isAbove ? new[] { (190f, 280f), (820f, 300f), (690f, 940f) } : [(300f, 950f), (690f, 940f), (820f, 300f)])
        {
            board.Paint(scheme.Accent[0], Polygon(x + 40, y, x + 104, y - 46, x + 104, y + 46));
            using var body = Ellipse(x, y, 74, 44);
            board.Paint(scheme.Accent[2], body);
            board.Paint(scheme.Light, Cut(body, Box(x + 2, y - 60, 30, 120)));
            board.Paint(scheme.Dark, Circle(x - 38, y - 8, 13));
        }
    }
}
