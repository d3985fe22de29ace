using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A quilt of nine squares: a star in the middle, something that grows from it to each side, and a fan in each corner.</summary>
internal static class Medallion
{
    public const int Width = 1000;
    private const float Middle = 500, Border = 92, Field = (Width - 2 * Border) / 3;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Width);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        var isDark = chance.IsHeads();
        SKColor ground = isDark ? scheme.Dark : scheme.Light, other = isDark ? scheme.Water[2] : scheme.Sky[^1], light = isDark ? scheme.Light : scheme.Dark;

        // What is drawn for one side is the same on all four.
        void Paint(SKColor color, SKPath shape)
        {
            for (var side = 0; side < 4; side++) board.PaintAt(SKMatrix.CreateRotationDegrees(side * 90, Middle, Middle), color, shape);
        }

        PaintBorder(board, Paint, chance.IsHeads(), colors, scheme.Light);
        board.Paint(ground, Box(Border, Border, Width - 2 * Border, Width - 2 * Border));
        Paint(other, Box(Border + Field, Border, Field, Field));

        PaintFlower(Paint, chance.Range(0, 3), scheme, colors);
        PaintFan(Paint, chance.IsHeads(), colors, scheme, light);
        PaintStar(board, colors[chance.Range(0, 2)], colors, ground, light);
        return board.Drawing;
    }

    private static void PaintBorder(DrawingBoard board, Action<SKColor, SKPath> paint, bool isScalloped, SKColor[] colors, SKColor light)
    {
        board.Paint(colors[0], Box(0, 0, Width, Width));
        const float Step = (Width - 2 * Border) / 6;
        for (var i = 0; i < 6; i++)
        {
            float x = Border + i * Step;
            paint(i % 2 == 0 ? light : colors[1], isScalloped ? Circle(x + Step / 2, Border, Step / 2 - 9) : Polygon(x, Border, x + Step / 2, 16, x + Step, Border));
        }
        paint(colors[1], Circle(Border / 2, Border / 2, 30));
    }

    /// <summary>A tulip, a daisy or a heart between two leaves, its foot below the star.</summary>
    private static void PaintFlower(Action<SKColor, SKPath> paint, int kind, Scheme scheme, SKColor[] colors)
    {
        paint(scheme.Leaf[1], Box(Middle - 12, 240, 24, 160));
        foreach (var side in new[] { 1, -1 }) paint(scheme.Leaf[side == 1 ? 1 : 2], Petal(Middle, 372, side * 44, 168, 72, 0.55f, 0.4f));
        switch (kind)
        {
            case 0:
                foreach (var side in new[] { 1, -1 }) paint(colors[0], Petal(Middle, 276, side * 26, 156, 84, 0.5f, 0.4f));
                paint(colors[2], Petal(Middle, 276, 0, 152, 84, 0.5f, 0.4f));
                break;
            case 1:
                for (var i = 0; i < 6; i++) paint(i % 2 == 0 ? colors[0] : colors[2], Petal(Middle, 196, i * 60, 86, 78, 0.6f, 0.7f));
                paint(colors[3], Circle(Middle, 196, 30));
                break;
            default:
                foreach (var (size, color) in new[] { (1f, colors[0]), (0.52f, colors[2]) })
                    paint(color, Twofold(Middle, Middle, 196 - 34 * size, Middle + 34 * size, 196 - 72 * size, Middle + 80 * size, 196 - 46 * size, Middle + 70 * size, 196 + 18 * size, Middle, 196 + 96 * size));
                break;
        }
    }

    private static void PaintFan(Action<SKColor, SKPath> paint, bool isInwards, SKColor[] colors, Scheme scheme, SKColor rim)
    {
        // The fan opens from the outer corner towards the middle, or the other way round.
        float x = isInwards ? Border : Border + Field, y = x, turn = isInwards ? 90 : 270;
        SKColor[] wedges = [colors[1], colors[2], colors[3], colors[1]];
        using var square = Box(Border, Border, Field, Field);
        paint(rim, Cut(square, Circle(x, y, Field - 16)));
        using var fan = Cut(square, Circle(x, y, Field - 46));
        for (var i = 0; i < 4; i++)
        {
            SKPoint from = Around(x, y, turn + i * 22.5f, 500), to = Around(x, y, turn + (i + 1) * 22.5f, 500);
            paint(wedges[i], Cut(fan, Polygon(x, y, from.X, from.Y, to.X, to.Y)));
        }
        paint(scheme.Light, Cut(square, Circle(x, y, 96)));
        paint(colors[0], Cut(square, Circle(x, y, 60)));
    }

    private static void PaintStar(DrawingBoard board, SKColor shade, SKColor[] colors, SKColor ground, SKColor heart)
    {
        // Each point has a lit half and one in the shade.
        for (var i = 0; i < 8; i++)
        {
            SKPoint tip = Around(Middle, Middle, i * 45, i % 2 == 0 ? 196 : 180);
            foreach (var side in new[] { -1, 1 })
            {
                var valley = Around(Middle, Middle, i * 45 + side * 22.5f, 108);
                board.Paint(side == 1 ? colors[2] : shade, Polygon(Middle, Middle, tip.X, tip.Y, valley.X, valley.Y));
            }
        }
        board.Paint(ground, Circle(Middle, Middle, 88));
        for (var i = 0; i < 6; i++) board.Paint(colors[3], Petal(Middle, Middle, i * 60, 74, 62, 0.6f, 0.7f));
        board.Paint(heart, Circle(Middle, Middle, 22));
    }
}
