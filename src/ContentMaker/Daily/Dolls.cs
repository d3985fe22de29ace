using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Three wooden dolls that fit into each other, on a shelf with a lace edge. Each wears another flower.</summary>
internal static class Dolls
{
    public const int Width = 1000, Height = 1240;
    private const float Shelf = 1060;

    private static readonly SKColor Skin = new(0xfb, 0xdd, 0xbd), Blush = new(0xf0, 0x97, 0x82), Lips = new(0xc8, 0x4a, 0x48);

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];

        board.Paint(scheme.Sky[2], Box(0, 0, Width, Height));
        for (var i = 0; i < 4; i++) board.Paint(scheme.Sky[3], Box(i * 240 + 80, 0, 120, Shelf));
        board.Paint(scheme.Far[2], Box(0, Shelf, Width, 70));
        board.Paint(colors[0], Box(0, Shelf + 70, Width, Height));
        for (var i = 0; i < 6; i++)
        {
            board.Paint(scheme.Light, Cut(Circle(100 + (i - 0.5f) * 200, Shelf + 70, 92), Box(-200, Shelf + 70, 1400, 200)));
            board.Paint(colors[1], Circle(100 + (i - 0.5f) * 200, Shelf + 106, 27));
        }

        // The tall one stands in the middle, behind; sizes go down to one side or the other.
        int[] kinds = [.. Enumerable.Range(0, 4).OrderBy(_ => chance.Next())];
        var isLeft = chance.IsHeads();
        PaintDoll(board, scheme, isLeft ? 548 : 452, 10, 1.16f, colors, 0, kinds[0]);
        PaintDoll(board, scheme, isLeft ? 214 : 786, 34, 0.86f, colors, 1, kinds[1]);
        PaintDoll(board, scheme, isLeft ? 800 : 200, 44, 0.66f, colors, 2, kinds[2]);
        return board.Drawing;
    }

    private static void PaintDoll(DrawingBoard board, Scheme scheme, float x, float foot, float size, SKColor[] colors, int turn, int kind)
    {
        SKColor dress = colors[turn], scarf = colors[(turn + 1) % 4], trim = colors[(turn + 2) % 4], flower = colors[(turn + 3) % 4];
        float X(float at) => x + at * size;
        float Y(float at) => Shelf + foot + (at - 800) * size;
        SKPath Twofold(params float[] right) => Shapes.Twofold(x, [.. right.Select((value, i) => i % 2 == 0 ? X(value) : Y(value))]);

        using var body = Twofold(0, 0, 96, 18, 156, 90, 160, 190, 140, 268, 196, 360, 226, 490, 222, 640, 202, 756, 150, 798, 0, 802);
        board.Paint(dress, body);
        board.Paint(trim, Cut(body, Box(0, Y(690), Width, Shelf)));
        for (var i = -1; i < 2; i++) board.Paint(scheme.Light, Circle(X(i * 92), Y(746), 25 * size));
        // The apron with its flower.
        board.Paint(scheme.Light, Twofold(0, 330, 110, 350, 160, 470, 140, 610, 0, 660));
        PaintFlower(board, scheme, kind, X(0), Y(480), size, flower, trim, dress);

        // The scarf covers head and shoulders and is tied below the chin.
        board.Paint(scarf, Cut(body, Box(0, 0, Width, Y(262))));
        board.Paint(scarf, Cut(body, Ellipse(X(0), Y(270), 190 * size, 84 * size)));
        using var face = Ellipse(X(0), Y(158), 108 * size, 112 * size);
        board.Paint(Skin, face);
        foreach (var side in new[] { 1, -1 })
            board.Paint(scheme.Dark, Cut(face, Closed(X(side * -6), Y(20), X(side * -4), Y(74), X(side * 44), Y(120), X(side * 96), Y(176), X(side * 150), Y(130), X(side * 100), Y(20))));
        foreach (var side in new[] { 1, -1 })
        {
            board.Paint(scheme.Dark, Circle(X(side * 42), Y(160), 6 + 10 * size));
            board.Paint(Blush, Circle(X(side * 64), Y(208), 6 + 14 * size));
            board.Paint(trim, Petal(X(0), Y(300), side * 104, 104 * size, 62 * size, 0.65f, 1));
        }
        board.Paint(Lips, Ellipse(X(0), Y(226), 5 + 14 * size, 5 + 8 * size));
        board.Paint(trim, Circle(X(0), Y(300), 26 * size));
    }

    private static void PaintFlower(DrawingBoard board, Scheme scheme, int kind, float x, float y, float size, SKColor color, SKColor second, SKColor heart)
    {
        foreach (var side in new[] { 1, -1 })
        {
            board.PaintLeaf(x, y + 76 * size, side * 118, 140 * size, 66 * size, scheme.Leaf[0], scheme.Leaf[1]);
        }
        switch (kind)
        {
            case 0: board.PaintBlossom(x, y, 92 * size, 6, 0, color, second, heart); break;
            case 1:
                foreach (var side in new[] { 1, -1 }) board.Paint(second, Petal(x, y + 96 * size, side * 24, 186 * size, 96 * size, 0.5f, 0.4f));
                board.Paint(color, Petal(x, y + 96 * size, 0, 194 * size, 104 * size, 0.5f, 0.4f));
                board.Paint(scheme.Leaf[1], Circle(x, y + 86 * size, 32 * size));
                break;
            case 2:
                board.Paint(color, Circle(x, y, 88 * size));
                board.Paint(second, Circle(x + 8 * size, y + 8 * size, 62 * size));
                board.Paint(color, Circle(x, y + 4 * size, 38 * size));
                break;
            default:
                for (var i = 0; i < 8; i++) board.Paint(i % 2 == 0 ? color : second, Petal(x, y, i * 45, 94 * size, 76 * size, 0.62f, 1));
                board.Paint(heart, Circle(x, y, 30 * size));
                break;
        }
    }
}
