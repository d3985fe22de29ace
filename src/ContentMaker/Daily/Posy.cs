using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Flowers from near by: in a tall jug, or in a wide bowl.</summary>
internal static class Posy
{
    public const int Width = 1000, Height = 1240;

    public static FlatDrawing DrawJug(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        // The fruit on the cloth must be seen.
        var cloth = colors[3] == scheme.Accent[2] ? colors[1] : colors[3];
        (float X, float Y, float Size)[] heads = [(500, 190, 1.25f), (245, 300, 1.2f), (755, 290, 1.25f), (360, 500, 1.3f), (650, 510, 1.3f)];
        PaintRoom(board, scheme, heads, cloth);
        PaintGreen(board, scheme, heads, 720);
        PaintHeads(board, chance, scheme, heads, colors);

        // Spout, handle and belly.
        board.Paint(colors[0], Without(Ellipse(690, 900, 116, 130), Ellipse(690, 900, 66, 80)));
        using var jug = Closed(330, 690, 420, 712, 500, 716, 630, 694, 622, 780, 672, 900, 690, 1060, 640, 1150, 500, 1162, 360, 1150, 310, 1060, 328, 900, 380, 780, 356, 730);
        board.Paint(scheme.Light, jug);
        board.Paint(colors[0], Cut(jug, Box(0, 640, Width, 100)));
        board.Paint(colors[0], Cut(jug, Box(0, 1104, Width, 100)));
        if (chance.IsHeads()) board.PaintBlossom(500, 950, 104, 7, 0, colors[1], colors[2], scheme.Dark);
        else
            foreach (var (y, color) in new[] { (850f, colors[1]), (930f, colors[2]), (1010f, colors[1]) }) board.Paint(color, Cut(jug, Box(0, y, Width, 46)));
        PaintLemons(board, scheme, 850);
        return board.Drawing;
    }

    public static FlatDrawing DrawBowl(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        // The fruit on the cloth must be seen.
        var cloth = colors[3] == scheme.Accent[2] ? colors[1] : colors[3];
        (float X, float Y, float Size)[] heads = [(500, 200, 1.2f), (270, 310, 1.15f), (730, 310, 1.15f), (500, 470, 1.3f), (130, 520, 1.05f), (870, 520, 1.05f), (310, 640, 1.2f), (690, 640, 1.2f)];
        PaintRoom(board, scheme, heads, cloth);
        PaintGreen(board, scheme, heads, 780);
        PaintHeads(board, chance, scheme, heads, colors);

        board.Paint(scheme.Dark, Ellipse(500, 1136, 250, 34));
        board.Paint(colors[1], Box(390, 1040, 220, 96, 20));
        using var bowl = Closed(130, 780, 320, 796, 500, 800, 680, 796, 870, 780, 850, 920, 740, 1040, 500, 1080, 260, 1040, 150, 920);
        board.Paint(scheme.Light, bowl);
        board.Paint(colors[1], Cut(bowl, Box(0, 740, Width, 92)));
        // A row of leaves or of scallops around it.
        var isLeafy = chance.IsHeads();
        for (var i = -3; i < 4; i++)
        {
            var shape = isLeafy ? Petal(500 + i * 100, 1000 - Math.Abs(i) * 10, i * 5, 140, 66, 0.5f, 0.3f) : Circle(500 + i * 100, 832, 43);
            board.Paint(colors[i % 2 == 0 ? 2 : 0], Cut(bowl, isLeafy ? shape : Cut(shape, Box(0, 832, Width, 100))));
        }
        return board.Drawing;
    }

    /// <summary>A table before a spotted wall, without the spots that would peep out behind something.</summary>
    private static void PaintRoom(DrawingBoard board, Scheme scheme, (float X, float Y, float Size)[] heads, SKColor cloth)
    {
        board.Paint(scheme.Sky[3], Box(0, 0, Width, Height));
        for (var i = 0; i < 70; i++)
        {
            float x = 50 + i % 10 * 100, y = 50 + i / 10 * 100 + i % 2 * 50;
            if (y < 560 && !heads.Any(head => float.Hypot(x - head.X, y - head.Y) < head.Size * 130 + 44) && Math.Abs(x - 500) > 260) board.Paint(scheme.Sky[2], Circle(x, y, 24));
        }
        board.Paint(cloth, Box(0, 1000, Width, 300));
        for (var i = 0; i < 6; i++) board.Paint(scheme.Light, Circle(i * 200, Height, 70));
    }

    private static void PaintGreen(DrawingBoard board, Scheme scheme, (float X, float Y, float Size)[] heads, float neck)
    {
        foreach (var (x, y, _) in heads) board.Paint(scheme.Leaf[1], Stroke(20, new(x, y), new(500 + (x - 500) * 0.5f, neck)));
        foreach (var angle in new[] { -78, 78 }) board.PaintLeaf(500 + angle, neck + 20, angle, 400, 130, scheme.Leaf[0], scheme.Leaf[1]);
        // Between the flowers in front one looks into the green, and not through stems and leaves.
        board.Paint(scheme.Leaf[2], Twofold(500, 500, neck - 420, 640, neck - 390, 740, neck - 240, 700, neck - 70, 590, neck + 30, 500, neck + 40));
        foreach (var angle in new[] { -46, 46, 0 }) board.PaintLeaf(500 + angle * 1.4f, neck + 60, angle, 250, 130, scheme.Leaf[0], scheme.Leaf[1]);
    }

    private static void PaintHeads(DrawingBoard board, Chance chance, Scheme scheme, (float X, float Y, float Size)[] heads, SKColor[] colors)
    {
        var kinds = Enumerable.Range(0, 4).OrderBy(_ => chance.Next()).ToArray();
        for (var i = 0; i < heads.Length; i++)
        {
            float x = heads[i].X + chance.Range(-12, 13), y = heads[i].Y + chance.Range(-12, 13), size = heads[i].Size;
            SKColor color = colors[i % 4], second = colors[(i + 1) % 4];
            switch (kinds[i % 3])
            {
                case 0: board.PaintBlossom(x, y, size * 124, 8, 0, color, scheme.Light, second); break;
                case 1: Bouquet.PaintRose(board, scheme, x, y, size * 106, color, second); break;
                case 2: Bouquet.PaintTulip(board, scheme, x, y + 40, size * 200, color, second, (x - 500) / 14); break;
                default: board.PaintBlossom(x, y, size * 124, 6, 12, color, second, scheme.Dark); break;
            }
        }
    }

    private static void PaintLemons(DrawingBoard board, Scheme scheme, float x)
    {
        foreach (var (dx, y) in new[] { (56f, 1090f), (-20f, 1120f) })
        {
            board.Paint(scheme.Accent[2], Ellipse(x + dx, y, 74, 52));
            board.Paint(scheme.Light, Circle(x + dx - 26, y - 14, 16));
        }
    }
}
