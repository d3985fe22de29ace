using Orvane.ContentMaker.Drawings;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Flowers in a painted vase on a table by the window.</summary>
internal static class Bouquet
{
    public const int Width = 1000, Height = 1300;
    private const float Neck = 830;

    public static FlatDrawing Draw(Random random, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        PaintRoom(board, random, scheme);

        // Heads from the back to the front; every stem ends in the vase.
        var heads = new (float X, float Y, float Size)[] { (300, 330, 1), (690, 290, 1.05f), (495, 210, 0.95f), (160, 540, 0.85f), (845, 520, 0.9f), (365, 560, 1.1f), (640, 545, 1.15f) };
        foreach (var (x, y, _) in heads)
            board.Paint(scheme.Leaf[1], Stroke(17, new SKPoint(x, y), new SKPoint((x + 500) / 2 + (x - 500) * 0.12f, (y + Neck) / 2), new SKPoint(500 + (x - 500) * 0.1f, Neck + 40)));
        for (var i = 0; i < 8; i++)
        {
            var angle = -84 + i * 24 + random.Next(-6, 7);
            float length = random.Next(250, 340), width = random.Next(78, 104);
            board.Paint(scheme.Leaf[i % 2 == 0 ? 1 : 0], Petal(500 + angle * 0.5f, Neck, angle, length, width));
            board.Paint(scheme.Leaf[2], HalfPetal(500 + angle * 0.5f, Neck, angle, length, width));
        }

        var kinds = Enumerable.Range(0, 4).OrderBy(_ => random.Next()).ToArray();
        for (var i = 0; i < heads.Length; i++)
        {
            var (x, y, size) = heads[i];
            x += random.Next(-18, 19);
            y += random.Next(-18, 19);
            SKColor color = scheme.Accent[i % 4], second = scheme.Accent[(i + 1) % 4];
            switch (kinds[i % 3])
            {
                case 0: PaintDaisy(board, scheme, x, y, size * 118, color, second); break;
                case 1: PaintRose(board, scheme, x, y, size * 104, color, second); break;
                case 2: PaintTulip(board, scheme, x, y + 30, size * 180, color, second, (x - 500) / 12); break;
                default: PaintPoppy(board, scheme, x, y, size * 112, color, second); break;
            }
        }
        PaintVase(board, random, scheme);
        return board.Drawing;
    }

    private static void PaintRoom(DrawingBoard board, Random random, Scheme scheme)
    {
        board.Paint(scheme.Sky[1], Box(0, 0, Width, Height));
        if (random.Next(2) == 0)
        {
            // A window with a view.
            board.Paint(scheme.Light, Box(110, 60, 780, 880, 14));
            for (var pane = 0; pane < 4; pane++)
            {
                using var glass = Box(145 + pane % 2 * 370, 95 + pane / 2 * 420, 340, 390);
                board.Paint(scheme.Sky[^1], Box(145 + pane % 2 * 370, 95 + pane / 2 * 420, 340, 390));
                board.Paint(scheme.Sky[^2], Cut(glass, Below(Height, new(0, 330), new(350, 290), new(700, 350), new(1000, 300))));
                board.Paint(scheme.Far[0], Cut(glass, Below(Height, new(0, 640), new(300, 560), new(650, 660), new(1000, 570))));
                board.Paint(scheme.Ground[0], Cut(glass, Below(Height, new(0, 790), new(400, 740), new(1000, 800))));
            }
        }
        else
        {
            for (var i = 0; i < 10; i += 2) board.Paint(scheme.Sky[2], Box(i * 100, 0, 100, Height));
            board.Paint(scheme.Sky[^1], Circle(500, 420, 400));
        }

        board.Paint(scheme.Accent[3], Box(0, 1000, Width, 300));
        for (var i = 0; i < 9; i += 2)
            board.Paint(scheme.Light, Polygon(500 + (i - 4.5f) * 118, 1000, 500 + (i - 3.5f) * 118, 1000, 500 + (i - 3.5f) * 210, Height, 500 + (i - 4.5f) * 210, Height));
        board.Paint(scheme.Dark, Ellipse(530, 1212, 235, 34));
    }

    private static void PaintVase(DrawingBoard board, Random random, Scheme scheme)
    {
        using var outline = new SKPathBuilder();
        var belly = random.Next(150, 200);
        outline.MoveTo(500 - 92, Neck);
        outline.CubicTo(500 - 62, Neck + 70, 500 - belly - 40, Neck + 130, 500 - belly, Neck + 240);
        outline.CubicTo(500 - belly + 16, Neck + 330, 500 - 110, Neck + 350, 500 - 92, 1215);
        outline.LineTo(500 + 92, 1215);
        outline.CubicTo(500 + 110, Neck + 350, 500 + belly - 16, Neck + 330, 500 + belly, Neck + 240);
        outline.CubicTo(500 + belly + 40, Neck + 130, 500 + 62, Neck + 70, 500 + 92, Neck);
        outline.Close();

        using var vase = outline.Detach();
        board.Paint(scheme.Water[0], vase);
        board.Paint(scheme.Water[2], Cut(vase, Box(0, Neck + 128, Width, 26)));
        board.Paint(scheme.Water[2], Cut(vase, Box(0, Neck + 316, Width, 26)));
        if (random.Next(2) == 0)
            for (var i = 0; i < 5; i++) board.Paint(i % 2 == 0 ? scheme.Accent[1] : scheme.Water[2], Cut(vase, Petal(356 + i * 72, Neck + 300, 0, 130, 52)));
        else
            for (var i = 0; i < 4; i++) board.Paint(scheme.Accent[i % 2], Cut(vase, Polygon(392 + i * 72, Neck + 172, 424 + i * 72, Neck + 235, 392 + i * 72, Neck + 298, 360 + i * 72, Neck + 235)));
        board.Paint(scheme.Light, Box(500 - 104, Neck - 12, 208, 28, 12));
    }

    private static void PaintDaisy(DrawingBoard board, Scheme scheme, float x, float y, float size, SKColor color, SKColor second)
    {
        for (var i = 0; i < 12; i++) board.Paint(i % 2 == 0 ? color : scheme.Light, Petal(x, y, i * 30, size, size * 0.48f, 0.6f, 0.8f));
        board.Paint(scheme.Dark, Circle(x, y, size * 0.34f));
        board.Paint(second, Circle(x, y, size * 0.2f));
    }

    private static void PaintRose(DrawingBoard board, Scheme scheme, float x, float y, float size, SKColor color, SKColor second)
    {
        for (var i = 0; i < 5; i++)
        {
            var petal = Around(x, y, i * 72, size * 0.52f);
            board.Paint(i % 2 == 0 ? color : second, Circle(petal.X, petal.Y, size * 0.55f));
        }
        board.Paint(scheme.Light, Circle(x, y, size * 0.6f));
        board.Paint(second, Circle(x + size * 0.06f, y + size * 0.05f, size * 0.46f));
        board.Paint(color, Circle(x - size * 0.04f, y - size * 0.03f, size * 0.3f));
        board.Paint(scheme.Light, Circle(x, y, size * 0.13f));
    }

    private static void PaintTulip(DrawingBoard board, Scheme scheme, float x, float y, float size, SKColor color, SKColor second, float lean)
    {
        var foot = Around(x, y, lean, -size * 0.35f);
        board.Paint(second, Petal(foot.X, foot.Y, lean - 16, size, size * 0.6f, 0.5f, 0.3f));
        board.Paint(second, Petal(foot.X, foot.Y, lean + 16, size, size * 0.6f, 0.5f, 0.3f));
        board.Paint(color, Petal(foot.X, foot.Y, lean, size * 0.94f, size * 0.56f, 0.5f, 0.3f));
        board.Paint(scheme.Light, Petal(foot.X, foot.Y, lean, size * 0.6f, size * 0.2f));
    }

    private static void PaintPoppy(DrawingBoard board, Scheme scheme, float x, float y, float size, SKColor color, SKColor second)
    {
        for (var i = 0; i < 6; i++) board.Paint(i % 2 == 0 ? color : second, Petal(x, y, i * 60 + 15, size, size * 0.95f, 0.65f, 1));
        for (var i = 0; i < 6; i++) board.Paint(scheme.Dark, Petal(x, y, i * 60 + 15, size * 0.52f, size * 0.24f, 0.6f, 1));
        board.Paint(scheme.Light, Circle(x, y, size * 0.2f));
    }
}
