using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A butterfly from the side, who has found a flower; two others are on their way.</summary>
internal static class Visit
{
    public const int Width = 1000, Height = 1240;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        board.Paint(scheme.Sky[2], Box(0, 0, Width, Height));
        board.Paint(scheme.Sky[3], Below(Height, new(-10, 620), new(260, 540), new(600, 660), new(1010, 560)));
        board.Paint(scheme.Far[0], Below(Height, new(-10, 930), new(300, 880), new(700, 950), new(1010, 890)));
        PaintFlower(board, scheme, colors[3], colors[2]);
        // Buds or open blossoms stand beside it.
        var isOpen = chance.IsHeads();
        foreach (var (x, y) in new[] { (110f, 1040f), (924f, 1090f) })
        {
            board.Paint(scheme.Leaf[1], Stroke(20, new(x, y), new(x + (x < 500 ? 14 : -14), 1130), new(x, 1300)));
            if (isOpen) board.PaintBlossom(x, y, 84, 6, chance.Range(0, 60), colors[0], scheme.Light, colors[1]);
            else
            {
                foreach (var side in new[] { 1, -1 }) board.Paint(colors[0], Petal(x, y + 50, side * 24, 150, 92, 0.5f, 0.4f));
                board.Paint(colors[1], Petal(x, y + 50, 0, 150, 84, 0.5f, 0.4f));
            }
        }

        // Her wings are folded: the hind one lies before the other.
        PaintWing(board, scheme, colors[0], colors[1], new(540, 690), [-30, -16, -2], Closed(548, 694, 612, 520, 616, 330, 560, 170, 452, 66, 366, 74, 300, 150, 318, 250, 276, 350, 330, 470, 420, 590));
        PaintWing(board, scheme, colors[1], colors[0], new(540, 690), [-92, -76, -60], Closed(548, 700, 470, 540, 350, 440, 214, 404, 104, 440, 122, 520, 60, 582, 112, 650, 90, 730, 190, 744, 270, 790, 400, 750));
        PaintBody(board, scheme);
        PaintSmall(board, scheme, chance.Range(820, 861), chance.Range(170, 221), chance.Range(10, 40), colors[2]);
        PaintSmall(board, scheme, 870, 440, chance.Range(-40, -10), colors[0]);
        return board.Drawing;
    }

    /// <summary>Bands that repeat the edge of the wing, with veins across, all of it drawn together towards the root.</summary>
    private static void PaintWing(DrawingBoard board, Scheme scheme, SKColor color, SKColor inner, SKPoint root, float[] veins, SKPath wing)
    {
        SKPath Smaller(float size) => Moved(wing, SKMatrix.CreateScale(size, size, root.X, root.Y));

        board.Paint(scheme.Dark, wing);
        // Smaller from its own middle, so that the dark edge is equally wide all round.
        using var inside = Without(wing, Rim(wing, 52));
        board.Paint(color, inside);
        board.Paint(scheme.Light, Cut(inside, Smaller(0.7f)));
        board.Paint(inner, Cut(inside, Smaller(0.45f)));
        foreach (var angle in veins) board.Paint(scheme.Dark, Cut(wing, Stroke(16, root, Around(root.X, root.Y, angle, 900))));
        for (var i = 0; i + 1 < veins.Length; i++)
        {
            // A dot between two veins, in the outermost band.
            var angle = (veins[i] + veins[i + 1]) / 2;
            var reach = 900f;
            while (reach > 0 && !Covers(inside, Around(root.X, root.Y, angle, reach))) reach -= 4;
            var dot = Around(root.X, root.Y, angle, reach - 44);
            board.Paint(scheme.Light, Circle(dot.X, dot.Y, 19));
        }
    }

    private static void PaintBody(DrawingBoard board, Scheme scheme)
    {
        foreach (var (x, y) in new[] { (738f, 478f), (800f, 540f) })
        {
            board.Paint(scheme.Dark, Stroke(17, new(640, 664), new(690, 590), new(x, y)));
            board.Paint(scheme.Dark, Circle(x, y, 19));
        }
        board.Paint(scheme.Dark, Stroke(58, new(396, 752), new(500, 724), new(596, 690)));
        board.Paint(scheme.Dark, Stroke(84, new(560, 692), new(584, 686), new(636, 668)));
        board.Paint(scheme.Light, Circle(654, 656, 15));
    }

    /// <summary>A cone that is full of honey, and petals that hang down around it.</summary>
    private static void PaintFlower(DrawingBoard board, Scheme scheme, SKColor petal, SKColor heart)
    {
        board.Paint(scheme.Leaf[2], Stroke(36, new(560, 860), new(548, 1060), new(560, 1300)));
        foreach (var (y, angle) in new[] { (1250f, -62f), (1250f, 58f) }) board.PaintLeaf(556, y, angle, 330, 140, scheme.Leaf[0], scheme.Leaf[1]);
        foreach (var i in new[] { -3, 3, -2, 2, -1, 1, 0 })
            board.Paint(i % 2 == 0 ? petal : scheme.Light, Petal(560 + i * 34, 850, 180 - i * 25, 290 - Math.Abs(i) * 8, 122, 0.6f, 0.7f));
        using var cone = Closed(370, 860, 410, 770, 560, 728, 710, 770, 750, 860, 560, 906);
        board.Paint(heart, cone);
        for (var i = -2; i < 3; i++) board.Paint(scheme.Dark, Circle(560 + i * 66, 836 - (i % 2 == 0 ? 0 : 34), 17));
    }

    private static void PaintSmall(DrawingBoard board, Scheme scheme, float x, float y, float turn, SKColor color)
    {
        foreach (var side in new[] { 1, -1 })
        {
            board.Paint(color, Petal(x, y, turn + side * 128, 82, 66, 0.6f, 0.7f));
            board.Paint(color, Petal(x, y, turn + side * 54, 116, 92, 0.62f, 0.7f));
            var dot = Around(x, y, turn + side * 54, 72);
            board.Paint(scheme.Light, Circle(dot.X, dot.Y, 18));
        }
        SKPoint head = Around(x, y, turn, 48), tail = Around(x, y, turn, -52);
        board.Paint(scheme.Dark, Stroke(22, head, tail));
    }
}
