using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A tree as it is painted on old chests: great flowers at the ends of its branches, and two birds below.</summary>
internal static class FolkTree
{
    public const int Width = 1000, Height = 1240;
    private const float Middle = 500;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        var isDark = scheme.Name == "night" || chance.IsHeads();
        SKColor ground = isDark ? scheme.Dark : scheme.Light, contrast = isDark ? scheme.Light : scheme.Dark;
        PaintBorder(board, scheme, colors, ground);

        // Branches first, then what grows on them.
        var wood = isDark ? scheme.Leaf[1] : scheme.Leaf[2];
        board.Paint(wood, Stroke(26, new(Middle, 1080), new(Middle, 300)));
        board.PaintBoth(Middle, wood, Stroke(20, new(500, 560), new(590, 520), new(660, 420), new(735, 330)));
        board.PaintBoth(Middle, wood, Stroke(20, new(500, 800), new(610, 790), new(700, 720), new(770, 640)));

        foreach (var (x, y, angle, length) in new[]
                 {
                     (500f, 478f, 40f, 120f), (634f, 462f, 100f, 104f), (500f, 690f, 48f, 140f), (662f, 756f, 128f, 130f), (500f, 925f, 52f, 150f),
                 })
        {
            board.PaintBoth(Middle, scheme.Leaf[0], Petal(x, y, angle, length, 66, 0.5f, 0.3f));
            board.PaintBoth(Middle, scheme.Leaf[1] == wood ? scheme.Leaf[2] : scheme.Leaf[1], HalfPetal(x, y, angle, length, 66, 0.5f, 0.3f));
        }

        int[] kinds = [.. Enumerable.Range(0, 4).OrderBy(_ => chance.Next())];
        PaintFlower(board, kinds[0], Middle, 225, 128, 0, colors[0], colors[3], colors[2], contrast);
        PaintFlower(board, kinds[1], 775, 285, 112, 22, colors[1], colors[2], colors[3], contrast);
        PaintFlower(board, kinds[2], 790, 590, 108, 30, colors[2], colors[3], colors[0], contrast);
        PaintBird(board, colors, contrast);
        PaintFoot(board, chance, colors, contrast);
        return board.Drawing;
    }

    private static void PaintBorder(DrawingBoard board, Scheme scheme, SKColor[] colors, SKColor ground)
    {
        board.Paint(colors[0], Box(0, 0, Width, Height));
        for (var side = 0; side < 2; side++)
        {
            for (var i = 0; i < 6; i++) PaintDiamond(board, scheme, 500 + (i - 2.5f) * 150, side == 0 ? 30 : Height - 30, 56, 17);
            for (var i = 0; i < 7; i++) PaintDiamond(board, scheme, side == 0 ? 30 : Width - 30, Height / 2 + (i - 3) * 156, 17, 56);
        }
        board.Paint(ground, Box(62, 62, Width - 124, Height - 124, 26));
    }

    private static void PaintDiamond(DrawingBoard board, Scheme scheme, float x, float y, float halfWidth, float halfHeight) =>
        board.Paint(scheme.Light, Polygon(x - halfWidth, y, x, y - halfHeight, x + halfWidth, y, x, y + halfHeight));

    private static void PaintFlower(DrawingBoard board, int kind, float x, float y, float size, float lean, SKColor color, SKColor second, SKColor heart, SKColor contrast)
    {
        void Both(SKColor paint, SKPath shape)
        {
            if (x == Middle) board.Paint(paint, shape);
            else board.PaintBoth(Middle, paint, shape);
        }

        SKPoint foot = Around(x, y, lean, -size * 0.8f);
        switch (kind)
        {
            case 0: // A rosette.
                for (var i = 0; i < 8; i++) Both(i % 2 == 0 ? color : second, Petal(x, y, lean + i * 45, size, size * 0.86f, 0.62f, 1));
                Both(contrast, Circle(x, y, size * 0.46f));
                Both(heart, Circle(x, y, size * 0.3f));
                break;
            case 1: // A tulip.
                foreach (var side in new[] { 1, -1 }) Both(second, Petal(foot.X, foot.Y, lean + side * 32, size * 1.7f, size * 0.9f, 0.5f, 0.4f));
                Both(color, Petal(foot.X, foot.Y, lean, size * 1.85f, size * 1.05f, 0.5f, 0.4f));
                Both(heart, Petal(foot.X, foot.Y, lean, size * 1.15f, size * 0.5f, 0.5f, 0.4f));
                break;
            case 2: // A pomegranate.
                foreach (var side in new[] { 1, 0, -1 }) { var top = Around(x, y, lean, size * 0.6f); Both(second, Petal(top.X, top.Y, lean + side * 34, size * 0.66f, size * 0.4f)); }
                Both(color, Circle(x, y, size * 0.84f));
                Both(contrast, Petal(Around(x, y, lean, -size * 0.66f).X, Around(x, y, lean, -size * 0.66f).Y, lean, size * 1.3f, size * 0.94f, 0.5f, 0.3f));
                Both(heart, Petal(Around(x, y, lean, -size * 0.46f).X, Around(x, y, lean, -size * 0.46f).Y, lean, size * 0.92f, size * 0.52f, 0.5f, 0.3f));
                break;
            default: // A fan of petals.
                for (var i = -3; i < 4; i++) Both(i % 2 == 0 ? color : second, Petal(foot.X, foot.Y, lean + i * 25, size * 1.62f, size * 0.66f, 0.7f, 1));
                Both(heart, Circle(foot.X, foot.Y, size * 0.5f));
                Both(contrast, Circle(foot.X, foot.Y, size * 0.24f));
                break;
        }
    }

    private static void PaintBird(DrawingBoard board, SKColor[] colors, SKColor contrast)
    {
        // Looks at the trunk, with its tail towards the edge.
        for (var i = 0; i < 3; i++) board.PaintBoth(Middle, i == 1 ? colors[3] : colors[2], Petal(770, 985, 62 + i * 24, 150, 60, 0.7f, 1));
        using var body = Closed(655, 868, 700, 852, 738, 880, 760, 930, 812, 985, 780, 1040, 700, 1052, 640, 1010, 628, 940);
        board.PaintBoth(Middle, colors[1], body);
        board.PaintBoth(Middle, contrast, Petal(690, 950, 116, 130, 78, 0.5f, 0.5f));
        board.PaintBoth(Middle, colors[0], Petal(702, 956, 116, 88, 42, 0.5f, 0.5f));
        board.PaintBoth(Middle, colors[3], Polygon(642, 882, 594, 908, 634, 926));
        board.PaintBoth(Middle, contrast, Circle(682, 896, 15));
    }

    private static void PaintFoot(DrawingBoard board, Chance chance, SKColor[] colors, SKColor contrast)
    {
        if (chance.IsHeads())
        {
            using var heart = Closed(500, 1160, 400, 1070, 392, 990, 450, 966, 500, 1004, 550, 966, 608, 990, 600, 1070);
            board.Paint(colors[0], heart);
            board.PaintBlossom(500, 1062, 56, 6, 0, contrast, colors[2], colors[1]);
        }
        else
        {
            using var vase = Twofold(500, 500, 1000, 560, 1000, 548, 1030, 612, 1080, 590, 1140, 540, 1166, 500, 1166);
            board.Paint(colors[0], vase);
            board.Paint(contrast, Cut(vase, Box(0, 1064, Width, 36)));
            board.Paint(colors[2], Box(430, 984, 140, 26, 10));
        }
    }
}
