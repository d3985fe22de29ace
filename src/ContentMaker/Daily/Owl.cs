using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>An owl in her best feathers on a branch before the moon. What is on the left has its twin on the right.</summary>
internal static class Owl
{
    public const int Width = 1000, Height = 1240;
    private const float Middle = 500;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        PaintSky(board, chance, scheme);

        // Branch and the leaves that grow from it.
        // Half way to the darkest colour: in some schemes the far hills alone are as pale as the sky.
        SKColor far = scheme.Far[2], dark = scheme.Dark;
        var wood = new SKColor((byte)((far.Red + dark.Red) / 2), (byte)((far.Green + dark.Green) / 2), (byte)((far.Blue + dark.Blue) / 2));
        for (var i = -1; i < 2; i++) board.Paint(i == 0 ? colors[0] : scheme.Dark, Petal(Middle + i * 50, 940, 180 - i * 8, i == 0 ? 200 : 180, 104, 0.62f, 1));
        foreach (var (x, y, angle) in new[] { (822f, 1000f, 22f), (866f, 1010f, 146f) })
            foreach (var side in new[] { 1, -1 })
                board.PaintLeaf(Middle + side * (x - Middle), y, side * angle, 142, 84, scheme.Leaf[0], scheme.Leaf[1]);
        board.Paint(wood, Below(1052, new(-10, 962), new(250, 1000), new(500, 1008), new(750, 1000), new(1010, 962)));
        PaintBush(board, chance, scheme);

        // Body and wings; the tail hangs behind the branch.
        using var body = Twofold(Middle, 500, 286, 610, 284, 690, 330, 742, 430, 748, 600, 735, 780, 674, 940, 580, 1018, 500, 1030);
        board.Paint(colors[0], body);
        using var belly = Twofold(Middle, 500, 500, 600, 530, 640, 640, 632, 790, 580, 920, 500, 966);
        board.Paint(scheme.Light, belly);
        PaintBelly(board, chance, scheme, colors);
        foreach (var side in new[] { 1, -1 })
        {
            SKPoint At(float x, float y) => new(Middle + side * x, y);
            using var wing = Closed(
                At(160, 560).X, 560, At(232, 540).X, 540, At(286, 660).X, 660, At(280, 820).X, 820, At(190, 992).X, 992, At(146, 900).X, 900, At(132, 740).X, 740);
            board.Paint(scheme.Dark, wing);
            for (var row = 2; row >= 0; row--)
                board.Paint(row % 2 == 0 ? colors[1] : colors[2], Cut(wing, Ellipse(At(222, 0).X, 560 + row * 92, 110, 118)));
        }

        // The face.
        foreach (var side in new[] { 1, -1 })
        {
            board.Paint(colors[2], Petal(Middle + side * 16, 440, side * 46, 344, 160, 0.56f));
            board.Paint(scheme.Light, Circle(Middle + side * 112, 430, 128));
        }
        for (var i = 0; i < 10; i++)
            foreach (var side in new[] { 1, -1 })
                board.Paint(i % 2 == 0 ? colors[1] : colors[3], Petal(Middle + side * 112, 430, side * (i * 36 + 18), 116, 64, 0.7f, 1));
        foreach (var side in new[] { 1, -1 })
        {
            board.Paint(scheme.Dark, Circle(Middle + side * 112, 430, 76));
            board.Paint(scheme.Name == "night" ? scheme.Accent[0] : scheme.Accent[2], Circle(Middle + side * 112, 430, 58));
            board.Paint(scheme.Dark, Circle(Middle + side * 106, 430, 34));
            board.Paint(scheme.Light, Circle(Middle + side * 106 + 10, 418, 12));
        }
        board.Paint(scheme.Dark, Petal(Middle, 556, 0, 150, 80, 0.5f));
        // Feet of another colour than the body that they stand before.
        var horn = colors[0] == scheme.Accent[1] ? scheme.Accent[2] : scheme.Accent[1];
        board.Paint(horn, Petal(Middle, 548, 0, 108, 52, 0.5f));

        foreach (var side in new[] { 1, -1 })
            for (var toe = 0; toe < 2; toe++)
                board.Paint(horn, Ellipse(Middle + side * (46 + toe * 66), 1022, 22, 34));
        return board.Drawing;
    }

    private static void PaintSky(DrawingBoard board, Chance chance, Scheme scheme)
    {
        board.Paint(scheme.Sky[0], Box(0, 0, Width, Height));
        board.Paint(scheme.Sky[1], Circle(Middle, 470, 438));
        board.Paint(scheme.Sky[2], Circle(Middle, 470, 366));
        board.Paint(scheme.Sky[3], Circle(Middle, 470, 294));
        foreach (var (x, y) in new[] { (72f, 72f), (214f, 56f), (60f, 226f) })
        {
            var isLarge = chance.IsHeads();
            board.PaintBoth(Middle, scheme.Light, Star(x, y, 4, isLarge ? 44 : 34, isLarge ? 17 : 14));
        }
    }

    private static void PaintBelly(DrawingBoard board, Chance chance, Scheme scheme, SKColor[] colors)
    {
        var kind = chance.Range(0, 3);
        for (var row = 0; row < 5; row++)
        {
            var count = row % 2 == 0 ? 3 : 2;
            if (row == 4) count = 1;
            for (var i = 0; i < count; i++)
            {
                float x = Middle + (i - (count - 1) / 2f) * 84, y = 610 + row * 72;
                var color = colors[row % 2 == 0 ? 1 : 3];
                switch (kind)
                {
                    case 0: board.Paint(color, Petal(x, y + 38, 0, 76, 56, 0.4f, 1)); break;
                    case 1: board.Paint(color, Polygon(x - 32, y - 22, x, y + 2, x + 32, y - 22, x + 32, y + 10, x, y + 36, x - 32, y + 10)); break;
                    default: board.Paint(color, Circle(x, y, 29)); if (row % 2 == 0) board.Paint(scheme.Light, Circle(x, y, 12)); break;
                }
            }
        }
    }

    private static void PaintBush(DrawingBoard board, Chance chance, Scheme scheme)
    {
        var isTall = chance.IsHeads();
        board.Paint(scheme.Leaf[2], Box(0, 1196, Width, 44));
        foreach (var side in new[] { 1, -1 })
            foreach (var (x, length) in new[] { (390f, 206f), (234f, isTall ? 232f : 204f), (78f, 196f) })
                board.Paint(scheme.Leaf[1], Petal(Middle + side * x, 1310, 0, length, 150, 0.5f, 0.2f));
        for (var i = -3; i < 4; i++) board.PaintLeaf(Middle + i * 156, 1306, 0, 152, 148, scheme.Leaf[0], scheme.Leaf[1]);
    }
}
