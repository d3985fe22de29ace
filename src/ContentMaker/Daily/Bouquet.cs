using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Flowers in a painted vase on a table by the window.</summary>
internal static class Bouquet
{
    public const int Width = 1000, Height = 1300;
    private const float Neck = 830;

    // Heads from the back to the front; every stem ends in the vase.
    private static readonly (float X, float Y, float Size)[] Heads = [(290, 320, 1), (718, 300, 1.05f), (495, 215, 0.85f), (140, 520, 0.8f), (862, 505, 0.82f), (362, 560, 1), (632, 560, 1)];

    // The stems that lean most lie behind two of them.
    private static readonly float[] Leaves = [-74, -46, -28, -9.5f, 9.5f, 28, 46, 74];

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        PaintRoom(board, chance, scheme);

        foreach (var (x, y, _) in Heads)
            board.Paint(scheme.Leaf[1], Stroke(17, new SKPoint(x, y), new SKPoint(500 + (x - 500) * 0.08f, Neck + 20)));
        // Between the flowers in front one looks into the green, and not through stems and leaves.
        for (var i = -1; i < 2; i++) board.Paint(scheme.Leaf[2], Petal(500, Neck, i * 38, i == 0 ? 395 : 330, 190, 0.6f));
        foreach (var i in Enumerable.Range(0, 8).OrderBy(i => Math.Abs(i - 3.5f)))
        {
            var angle = Leaves[i] + chance.Range(-2, 3);
            float length = Math.Abs(i - 3.5f) switch { > 3 => chance.Range(300, 340), > 2 => chance.Range(220, 250), _ => chance.Range(145, 165) }, width = length * 0.14f + chance.Range(44, 56);
            board.Paint(scheme.Leaf[i % 2 == 0 ? 1 : 0], Petal(500 + angle * 0.5f, Neck, angle, length, width));
            if (length > 200) board.Paint(scheme.Leaf[2], HalfPetal(500 + angle * 0.5f, Neck, angle, length, width));
        }
        board.Paint(scheme.Leaf[1], Cut(Ellipse(500, Neck, 96, 84), Box(0, 0, Width, Neck)));

        var kinds = Enumerable.Range(0, 4).OrderBy(_ => chance.Next()).ToArray();
        for (var i = 0; i < Heads.Length; i++)
        {
            var (x, y, size) = Heads[i];
            x += chance.Range(-6, 7);
            y += chance.Range(-6, 7);
            SKColor color = scheme.Accent[i % 4], second = scheme.Accent[(i + 1) % 4];
            switch (kinds[i % 3])
            {
                case 0: PaintDaisy(board, scheme, x, y, size * 118, color, second); break;
                case 1: PaintRose(board, scheme, x, y, size * 104, color, second); break;
                case 2: PaintTulip(board, scheme, x, y + 30, size * 180, color, second, (x - 500) / 12); break;
                default: PaintPoppy(board, scheme, x, y, size * 112, color, second); break;
            }
        }
        PaintVase(board, chance, scheme);
        return board.Drawing;
    }

    private static void PaintRoom(DrawingBoard board, Chance chance, Scheme scheme)
    {
        board.Paint(scheme.Sky[1], Box(0, 0, Width, Height));
        if (chance.IsHeads())
        {
            // A window with a view.
            board.Paint(scheme.Light, Box(110, 60, 780, 880, 14));
            using var glass = Box(145, 95, 710, 810);
            board.Paint(scheme.Sky[^1], glass);
            board.Paint(scheme.Sky[^2], Cut(glass, Below(Height, new(0, 330), new(350, 290), new(700, 350), new(1000, 300))));
            board.Paint(scheme.Far[0], Cut(glass, Below(Height, new(0, 640), new(300, 560), new(650, 660), new(1000, 570))));
            board.Paint(scheme.Ground[0], Cut(glass, Below(Height, new(0, 850), new(400, 820), new(1000, 860))));
        }
        else
        {
            // Spotted wallpaper, but for the spots that would peep out behind something.
            for (var i = 0; i < 100; i++)
            {
                float x = 50 + i % 10 * 100, y = 50 + i / 10 * 100 + i % 2 * 50;
                if (y > 950 || y > 640 && Math.Abs(x - 500) < 410 || IsNear(500, 400, 302) || Heads.Any(head => IsNear(head.X, head.Y, head.Size * 122))) continue;
                board.Paint(scheme.Sky[2], Circle(x, y, 24));

                bool IsNear(float toX, float toY, float radius) => float.Hypot(x - toX, y - toY) < radius + 44;
            }
            board.Paint(scheme.Sky[^1], Circle(500, 400, 302));
        }

        board.Paint(scheme.Accent[3], Box(0, 1000, Width, 300));
        for (var i = 0; i < 9; i += 2)
            board.Paint(scheme.Light, Polygon(500 + (i - 4.5f) * 118, 1000, 500 + (i - 3.5f) * 118, 1000, 500 + (i - 3.5f) * 210, Height, 500 + (i - 4.5f) * 210, Height));
        board.Paint(scheme.Dark, Ellipse(530, 1212, 235, 34));
    }

    private static void PaintVase(DrawingBoard board, Chance chance, Scheme scheme)
    {
        using var outline = new SKPathBuilder();
        var belly = chance.Range(150, 200);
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
        if (chance.IsHeads())
            for (var i = 0; i < 5; i++) board.Paint(i % 2 == 0 ? scheme.Accent[1] : scheme.Water[2], Cut(vase, Petal(356 + i * 72, Neck + 300, 0, 130, 52)));
        else
            for (var i = 0; i < 4; i++) board.Paint(scheme.Accent[i % 2], Cut(vase, Polygon(392 + i * 72, Neck + 172, 424 + i * 72, Neck + 235, 392 + i * 72, Neck + 298, 360 + i * 72, Neck + 235)));
        board.Paint(scheme.Light, Box(500 - 104, Neck - 12, 208, 28, 12));
    }

    private static void PaintDaisy(DrawingBoard board, Scheme scheme, float x, float y, float size, SKColor color, SKColor second)
    {
        foreach (var i in Alternately(10)) board.Paint(i % 2 == 0 ? color : scheme.Light, Petal(x, y, i * 36, size, size * 0.48f, 0.6f, 0.8f));
        board.Paint(scheme.Dark, Circle(x, y, size * 0.37f));
        board.Paint(second, Circle(x, y, size * 0.2f));
    }

    public static void PaintRose(DrawingBoard board, Scheme scheme, float x, float y, float size, SKColor color, SKColor second)
    {
        foreach (var i in Alternately(6))
        {
            var petal = Around(x, y, i * 60, size * 0.52f);
            board.Paint(i % 2 == 0 ? color : second, Circle(petal.X, petal.Y, size * 0.5f));
        }
        board.Paint(scheme.Light, Circle(x, y, size * 0.66f));
        board.Paint(second, Circle(x + size * 0.04f, y + size * 0.04f, size * 0.46f));
        board.Paint(color, Circle(x - size * 0.01f, y, size * 0.31f));
        board.Paint(scheme.Light, Circle(x, y, size * 0.15f));
    }

    public static void PaintTulip(DrawingBoard board, Scheme scheme, float x, float y, float size, SKColor color, SKColor second, float lean)
    {
        var foot = Around(x, y, lean, -size * 0.35f);
        board.Paint(second, Petal(foot.X, foot.Y, lean - 16, size, size * 0.6f, 0.5f, 0.3f));
        board.Paint(second, Petal(foot.X, foot.Y, lean + 16, size, size * 0.6f, 0.5f, 0.3f));
        board.Paint(color, Petal(foot.X, foot.Y, lean, size * 0.94f, size * 0.56f, 0.5f, 0.3f));
        board.Paint(scheme.Light, Petal(foot.X, foot.Y, lean, size * 0.6f, size * 0.2f));
    }

    private static void PaintPoppy(DrawingBoard board, Scheme scheme, float x, float y, float size, SKColor color, SKColor second)
    {
        foreach (var i in Alternately(6)) board.Paint(i % 2 == 0 ? color : second, Petal(x, y, i * 60 + 15, size, size * 0.95f, 0.65f, 1));
        for (var i = 0; i < 6; i++) board.Paint(scheme.Dark, Petal(x, y, i * 60 + 15, size * 0.58f, size * 0.26f, 0.6f, 1));
        board.Paint(scheme.Light, Circle(x, y, size * 0.2f));
    }

    /// <summary>Every other petal first and those between them after, so that none lies half below its neighbour.</summary>
    private static IEnumerable<int> Alternately(int count) => Enumerable.Range(0, count).OrderBy(i => i % 2);
}
