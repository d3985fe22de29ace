using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Three tall cacti and a low one, which all flower in the same night.</summary>
internal static class Cactus
{
    public const int Width = 1000, Height = 1240;
    private const float Rib = 26;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        // Green in autumn too.
        SKColor[] greens = [.. scheme.Leaf.Select(leaf => Scheme.Mix(leaf, new SKColor(0x4f, 0xa0, 0x70), 0.45f))];
        PaintDesert(board, chance, scheme);

        Action<DrawingBoard, SKColor[], float, float, SKColor, SKColor>[] kinds = [PaintCandelabra, PaintPipes, PaintPear, PaintColumn];
        kinds = [.. kinds.OrderBy(_ => chance.Next())];
        // The middle one stands a little behind the others.
        kinds[1](board, greens, 500, 980, colors[1], colors[2]);
        kinds[0](board, greens, 172, 1080, colors[0], colors[1]);
        kinds[2](board, greens, 828, 1080, colors[2], colors[0]);

        board.Paint(Scheme.Mix(scheme.Ground[2], scheme.Dark, 0.3f), Below(Height, new(-10, 1080), new(260, 1050), new(560, 1074), new(1010, 1040)));
        var isLeft = chance.IsHeads();
        PaintBarrel(board, greens, isLeft ? 336 : 664, 1170, colors[3], scheme.Light);
        PaintGuest(board, scheme, isLeft ? 636 : 364, 1196, isFox: chance.IsHeads());
        return board.Drawing;
    }

    private static void PaintDesert(DrawingBoard board, Chance chance, Scheme scheme)
    {
        // Nights are blue, whatever the colours of the day.
        board.Paint(Scheme.Mix(new SKColor(0x14, 0x1c, 0x48), scheme.Water[2], 0.4f), Box(0, 0, Width, Height));
        foreach (var (x, y) in new[] { (84f, 84f), (330f, 90f), (908f, 84f), (60f, 240f), (954f, 224f) })
        {
            var size = chance.IsHeads() ? 38 : 30;
            board.Paint(scheme.Light, Star(x, y, 4, size, size * 0.4f));
        }
        board.Paint(scheme.Accent[2], Without(Circle(684, 110, 66), Circle(650, 94, 58)));

        // Dunes, which meet the cacti where those stand upright.
        board.Paint(scheme.Far[1], Below(Height, new(-10, 594), new(260, 574), new(540, 600), new(800, 576), new(1010, 596)));
        board.Paint(scheme.Far[0], Below(Height, new(-10, 806), new(300, 796), new(700, 810), new(1010, 796)));
        board.Paint(Scheme.Mix(scheme.Ground[1], scheme.Dark, 0.3f), Below(Height, new(-10, 872), new(300, 862), new(700, 870), new(1010, 858)));
    }

    private static void PaintFlower(DrawingBoard board, float x, float y, float angle, float size, SKColor color, SKColor inner)
    {
        foreach (var i in new[] { -1, 1 }) board.Paint(color, Petal(x, y, angle + i * 40, size, size * 0.62f, 0.6f, 0.6f));
        board.Paint(inner, Petal(x, y, angle, size * 1.1f, size * 0.62f, 0.6f, 0.6f));
    }

    /// <summary>A stem with one rib along its middle.</summary>
    private static void PaintStem(DrawingBoard board, SKColor[] greens, float width, params SKPoint[] way)
    {
        board.Paint(greens[1], Stroke(width, way));
        board.Paint(greens[0], Stroke(Rib, way));
    }

    private static void PaintColumn(DrawingBoard board, SKColor[] greens, float x, float ground, SKColor flower, SKColor inner)
    {
        foreach (var (side, low, high) in new[] { (-1, 360f, 600f), (1, 460f, 700f) })
        {
            PaintFlower(board, x + side * 116, ground - high - 16, 0, 66, flower, inner);
            PaintStem(board, greens, 68, new(x, ground - low + 74), new(x + side * 80, ground - low + 56), new(x + side * 116, ground - low - 20), new(x + side * 116, ground - high));
        }
        PaintFlower(board, x, ground - 790, 0, 100, flower, inner);
        board.Paint(greens[1], Box(x - 65, ground - 810, 130, 1000, 65));
        foreach (var i in new[] { -1, 1 }) board.Paint(greens[0], Box(x + i * 27 - 13, ground - 756, Rib, 1000, 13));
    }

    private static void PaintCandelabra(DrawingBoard board, SKColor[] greens, float x, float ground, SKColor flower, SKColor inner)
    {
        foreach (var side in new[] { -1, 1 })
        {
            PaintFlower(board, x + side * 112, ground - 606, 0, 70, flower, inner);
            PaintStem(board, greens, 72, new(x, ground - 290), new(x + side * 78, ground - 316), new(x + side * 112, ground - 400), new(x + side * 112, ground - 590));
        }
        PaintFlower(board, x, ground - 740, 0, 88, flower, inner);
        PaintStem(board, greens, 92, new(x, ground + 120), new(x, ground - 716));
    }

    private static void PaintPipes(DrawingBoard board, SKColor[] greens, float x, float ground, SKColor flower, SKColor inner)
    {
        foreach (var (off, high) in new[] { (-112f, 440f), (112f, 520f), (-56f, 600f), (56f, 700f), (0f, 480f) })
        {
            // Buds no wider than their stem, or the next one cuts them.
            board.Paint(off == 0 ? inner : flower, Petal(x + off, ground - high - 10, 0, 96, 66, 0.6f, 0.6f));
            PaintStem(board, greens, 76, new(x + off * 0.5f, ground + 60), new(x + off * 0.9f, ground - 110), new(x + off, ground - 240), new(x + off, ground - high));
        }
    }

    private static void PaintPear(DrawingBoard board, SKColor[] greens, float x, float ground, SKColor flower, SKColor inner)
    {
        // From the top down, so that each pad covers the root of the next.
        foreach (var (fromX, fromY, angle, length, shade) in new[]
                 {
                     (-102f, 424f, 3f, 230f, 1), (100f, 420f, -4f, 190f, 0), (-34f, 225f, -20f, 240f, 0), (34f, 225f, 20f, 240f, 1), (0f, -60f, 0f, 350f, 0),
                 })
        {
            if (fromY > 400)
            {
                var end = Around(x + fromX, ground - fromY, angle, length - 16);
                PaintFlower(board, end.X, end.Y, angle, 74, flower, inner);
            }
            // A late one fills the fork.
            if (fromX == 0) PaintFlower(board, x, ground - 262, 0, 130, flower, inner);
            board.Paint(greens[shade], Petal(x + fromX, ground - fromY, angle, length, length * 0.6f, 0.6f, 1));
            foreach (var part in fromY == 225 ? new[] { 0.74f } : [0.42f, 0.7f])
            {
                var at = Around(x + fromX, ground - fromY, angle, length * part);
                board.Paint(greens[1 - shade], Circle(at.X, at.Y, 16));
            }
        }
    }

    private static void PaintBarrel(DrawingBoard board, SKColor[] greens, float x, float ground, SKColor flower, SKColor inner)
    {
        foreach (var i in new[] { -2, 2, -1, 1, 0 }) board.Paint(i % 2 == 0 ? flower : inner, Petal(x, ground - 130, i * 24, 144, 66, 0.6f, 0.6f));
        for (var i = 0; i < 4; i++) board.Paint(greens[i % 2 == 0 ? 1 : 0], Ellipse(x, ground - 80, 124 - i * 34, 100));
    }

    /// <summary>A fox or a hare, who has come to look.</summary>
    private static void PaintGuest(DrawingBoard board, Scheme scheme, float x, float ground, bool isFox)
    {
        SKColor fur = isFox ? new(0xe8, 0x7f, 0x3c) : new(0xc9, 0xa0, 0x7c), white = new(0xff, 0xf3, 0xe2), dark = scheme.Dark;
        if (isFox)
        {
            using var tail = Stroke(66, new(x + 30, ground - 34), new(x + 116, ground - 40), new(x + 138, ground - 130));
            board.Paint(fur, tail);
            board.Paint(white, Cut(tail, Box(x + 80, ground - 200, 120, 84)));
        }
        else board.Paint(white, Circle(x + 82, ground - 36, 34));
        board.Paint(fur, Twofold(x, x, ground - 190, x + 70, ground - 180, x + 86, ground - 80, x + 72, ground, x, ground + 4));
        board.Paint(white, Twofold(x, x, ground - 116, x + 34, ground - 100, x + 30, ground - 50, x, ground - 24));
        foreach (var side in new[] { 1, -1 })
        {
            if (isFox)
            {
                board.Paint(fur, Polygon(x + side * 20, ground - 270, x + side * 92, ground - 370, x + side * 100, ground - 240));
                board.Paint(dark, Polygon(x + side * 52, ground - 314, x + side * 92, ground - 370, x + side * 95.5f, ground - 314));
            }
            else
            {
                board.Paint(fur, Petal(x + side * 34, ground - 250, side * 12, 210, 76, 0.6f, 1));
                board.Paint(scheme.Accent[0], Petal(x + side * 38, ground - 270, side * 12, 160, 34, 0.6f, 1));
            }
        }
        using var head = isFox
            ? Twofold(x, x, ground - 296, x + 64, ground - 286, x + 112, ground - 214, x + 50, ground - 164, x, ground - 140)
            : Ellipse(x, ground - 212, 82, 74);
        board.Paint(fur, head);
        foreach (var side in new[] { 1, -1 }) board.Paint(white, Cut(head, Ellipse(x + side * (isFox ? 58 : 28), ground - 168, isFox ? 70 : 40, 40)));
        foreach (var side in new[] { 1, -1 }) board.Paint(dark, Circle(x + side * 42, ground - 234, 14));
        board.Paint(dark, Ellipse(x, ground - 184, 18, 15));
    }
}
