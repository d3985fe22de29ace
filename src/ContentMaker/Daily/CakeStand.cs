using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Three tiers of small cakes under a garland, and a mouse who has found them.</summary>
internal static class CakeStand
{
    public const int Width = 1000, Height = 1240;
    private const float Middle = 500;
    private static readonly SKColor Biscuit = new(0xe0, 0xa4, 0x62), Chocolate = new(0x7a, 0x48, 0x36);

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        PaintRoom(board, chance, scheme, colors);

        // The stand: a rod, a foot and three plates.
        board.Paint(scheme.Dark, Box(Middle - 14, 270, 28, 840));
        board.Paint(colors[3], Circle(Middle, 262, 34));
        board.Paint(scheme.Dark, Twofold(Middle, Middle, 1010, Middle + 40, 1020, Middle + 60, 1070, Middle + 170, 1112, Middle, 1116));
        int[] cakes = [.. Enumerable.Range(0, 6).OrderBy(_ => chance.Next())];
        (float Y, float Half, int Count)[] tiers = [(1000, 390, 4), (710, 300, 3), (430, 200, 2)];
        var guest = chance.Range(0, 9);
        var place = 0;
        foreach (var (y, half, count) in tiers)
        {
            for (var i = 0; i < count; i++, place++)
            {
                var x = Middle + (i - (count - 1) / 2f) * 190;
                // Beside the rod there is a little more room.
                if (count % 2 == 0) x += x < Middle ? -12 : 12;
                if (place == guest) PaintMouse(board, scheme, x, y);
                else PaintCake(board, scheme, cakes[place % 6], x, y, colors[place % 4], colors[(place + 1) % 4]);
            }
            using var below = Box(0, y + 10, Width, 100);
            for (var i = 0; i <= count; i++) board.Paint(i % 2 == 0 ? colors[0] : colors[2], Cut(below, Circle(Middle + (i - count / 2f) * half * 1.8f / (count + 1), y + 10, half * 0.9f / (count + 1))));
            board.Paint(scheme.Light, Box(Middle - half, y - 4, half * 2, 34, 17));
        }
        return board.Drawing;
    }

    private static void PaintRoom(DrawingBoard board, Chance chance, Scheme scheme, SKColor[] colors)
    {
        board.Paint(scheme.Sky[2], Box(0, 0, Width, Height));
        foreach (var x in new[] { 0f, 400f, 800f }) board.Paint(scheme.Sky[3], Box(x, 0, 200, Height));
        // Garland.
        float Rope(float x) => 40 + 60 * MathF.Sin((x - 62) / 876 * MathF.PI);
        var isForked = chance.IsHeads();
        for (var i = 0; i < 7; i++)
        {
            float x = 62 + i * 146, left = Rope(x - 52), right = Rope(x + 52), low = Rope(x) + 124;
            board.Paint(colors[i % 4], isForked ? Polygon(x - 52, left, x + 52, right, x + 52, low, x, low - 40, x - 52, low) : Polygon(x - 52, left, x + 52, right, x, low));
        }
        board.Paint(scheme.Dark, Stroke(24, [.. Enumerable.Range(-1, 9).Select(i => new SKPoint(62 + i * 146, Rope(62 + i * 146)))]));
        // Table.
        board.Paint(colors[1], Box(0, 1100, Width, 140));
        for (var i = 0; i < 8; i++) board.Paint(scheme.Light, Circle(i * 143, 1240, 60));
    }

    private static void PaintCake(DrawingBoard board, Scheme scheme, int kind, float x, float y, SKColor color, SKColor second)
    {
        switch (kind)
        {
            case 0: // In a paper cup.
                board.Paint(second, Polygon(x - 60, y - 80, x + 60, y - 80, x + 42, y, x - 42, y));
                board.Paint(scheme.Light, Polygon(x - 14, y - 80, x + 14, y - 80, x + 10, y, x - 10, y));
                board.Paint(color, Ellipse(x, y - 90, 74, 34));
                board.Paint(scheme.Light, Ellipse(x, y - 122, 54, 28));
                board.Paint(color, Ellipse(x, y - 150, 32, 24));
                break;
            case 1: // Layers.
                board.Paint(Biscuit, Box(x - 68, y - 130, 136, 130, 8));
                board.Paint(scheme.Light, Box(x - 68, y - 62, 136, 24));
                board.Paint(color, Join(Box(x - 74, y - 146, 148, 40, 16), Join(Circle(x - 44, y - 104, 22), Circle(x + 36, y - 100, 26))));
                board.Paint(second, Circle(x, y - 160, 24));
                break;
            case 2: // A ring.
                board.Paint(Biscuit, Circle(x, y - 74, 76));
                board.Paint(color, Star(x, y - 74, 9, 66, 56));
                board.Paint(scheme.Light, Circle(x, y - 74, 24));
                break;
            case 3: // Two shells with cream, twice.
                for (var i = 0; i < 2; i++)
                {
                    board.Paint(i == 0 ? color : second, Box(x - 66, y - 76 - i * 76, 132, 76, 30));
                    board.Paint(scheme.Light, Box(x - 72, y - 48 - i * 76, 144, 22, 10));
                }
                break;
            case 4: // Berries in a crust.
                foreach (var i in new[] { -1, 1, 0 }) board.Paint(i == 0 ? second : color, Circle(x + i * 40, y - 88 - (i == 0 ? 18 : 0), 36));
                board.Paint(Biscuit, Polygon(x - 78, y - 80, x + 78, y - 80, x + 56, y, x - 56, y));
                break;
            default: // Chocolate with a candle.
                board.Paint(second, Box(x - 11, y - 170, 22, 80));
                board.Paint(scheme.Accent[2], Petal(x, y - 160, 0, 56, 36, 0.4f, 0.4f));
                board.Paint(Chocolate, Twofold(x, x, y - 110, x + 50, y - 96, x + 68, y - 40, x + 66, y, x, y));
                board.Paint(scheme.Light, Cut(Twofold(x, x, y - 110, x + 50, y - 96, x + 68, y - 40, x + 66, y, x, y), Ellipse(x, y - 108, 56, 46)));
                break;
        }
    }

    private static void PaintMouse(DrawingBoard board, Scheme scheme, float x, float y)
    {
        SKColor fur = new(0x9a, 0x96, 0xa8), inner = new(0xf2, 0xb8, 0xb4);
        board.Paint(fur, Twofold(x, x, y - 110, x + 46, y - 80, x + 62, y - 20, x + 50, y + 4, x, y + 4));
        foreach (var side in new[] { 1, -1 })
        {
            board.Paint(fur, Circle(x + side * 44, y - 150, 34));
            board.Paint(inner, Circle(x + side * 44, y - 150, 19));
        }
        board.Paint(fur, Ellipse(x, y - 108, 54, 46));
        foreach (var side in new[] { 1, -1 }) board.Paint(scheme.Dark, Circle(x + side * 22, y - 114, 11));
        board.Paint(inner, Circle(x, y - 86, 13));
        board.Paint(Biscuit, Circle(x, y - 38, 28));
    }
}
