using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A dog sits for a portrait before large leaves. Ears, coat, muzzle and scarf make it another breed each time.</summary>
internal static class GoodDog
{
    public const int Width = 1000, Height = 1240;
    private const float Middle = 500;

    private static readonly SKColor Pink = new(0xee, 0x82, 0x80), Night = new(0x2a, 0x1f, 0x2b), Cream = new(0xff, 0xf4, 0xe2);

    private static readonly (SKColor Fur, SKColor Mark)[] Coats =
    [
        (new(0xec, 0xad, 0x62), new(0xbd, 0x71, 0x38)),
        (new(0xf6, 0xe3, 0xc6), new(0xc9, 0x80, 0x45)),
        (new(0xa3, 0xa9, 0xbe), new(0x62, 0x68, 0x86)),
        (new(0xb8, 0x75, 0x48), new(0x78, 0x44, 0x2d)),
        (new(0xf3, 0xea, 0xdf), new(0x58, 0x55, 0x6c)),
    ];

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        PaintLeaves(board, scheme, chance.Range(0, 3), colors);

        var coat = chance.Range(0, Coats.Length);
        PaintDog(board, chance, scheme, SKMatrix.Identity, coat, chance.Range(0, 3), chance.Range(0, 3), colors);
        // One time in three there is a puppy, of another coat.
        var puppy = chance.Range(0, 6);
        if (puppy < 2) PaintDog(board, chance, scheme, SKMatrix.CreateScale(0.58f, 0.58f, puppy == 0 ? 1160 : -160, 1560), (coat + 1 + chance.Range(0, 4)) % 5, 3, 3, [.. colors.Reverse()]);
        return board.Drawing;
    }

    private static void PaintLeaves(DrawingBoard board, Scheme scheme, int kind, SKColor[] colors)
    {
        board.Paint(scheme.Sky[1], Box(0, 0, Width, Height));
        foreach (var side in new[] { 1, -1 })
        {
            float X(float at) => Middle + side * at;
            switch (kind)
            {
                case 0: // Broad leaves that spread from behind the dog.
                    foreach (var (angle, length, row) in new[] { (14f, 860f, 1), (78f, 760f, 1), (46f, 860f, 0), (112f, 700f, 0) })
                        board.PaintLeaf(X(40), 820, side * angle, length, 290, scheme.Leaf[row], scheme.Leaf[row + 1]);
                    break;
                case 1: // Fans of a palm.
                    foreach (var (x, y, turn, size) in new[] { (180f, 520f, 10f, 640f), (270f, 1040f, 44f, 450f) })
                        for (var i = 0; i < 5; i++)
                            board.Paint(scheme.Leaf[i % 2 + 1], Petal(X(x), y, side * (turn + (i - 1) * 27), size, size * 0.6f, 0.6f, 0.2f));
                    break;
                default: // Split leaves.
                    foreach (var (x, y, turn) in new[] { (90f, 500f, 30f), (120f, 800f, 76f), (190f, 1110f, 98f) })
                        PaintSplitLeaf(board, scheme, X(x), y, side * turn);
                    break;
            }
            foreach (var (x, y, turn) in new[] { (406f, 96f, 0f), (412f, 690f, 20f), (408f, 1144f, 40f) })
                board.PaintBlossom(X(x), y, 72, 5, side * turn, colors[y > 600 ? 0 : 2], scheme.Light, colors[3]);
        }
    }

    private static void PaintSplitLeaf(DrawingBoard board, Scheme scheme, float x, float y, float angle)
    {
        var leaf = Petal(x, y, angle, 600, 440, 0.45f, 0.6f);
        foreach (var side in new[] { 1, -1 })
            for (var i = 0; i < 2; i++)
            {
                SKPoint root = Around(x, y, angle, 200 + i * 120), from = Around(root.X, root.Y, angle + side * 58, 84), to = Around(root.X, root.Y, angle + side * 58, 400);
                leaf = Without(leaf, Stroke(34, from, to));
            }
        board.Paint(scheme.Leaf[1], leaf);
        board.Paint(scheme.Leaf[2], Petal(x, y, angle, 520, 36, 0.4f));
    }

    private static void PaintDog(DrawingBoard board, Chance chance, Scheme scheme, SKMatrix place, int coat, int scarf, int guest, SKColor[] colors)
    {
        // Now and then the head is on one side: he listens.
        var tilt = place.PreConcat(SKMatrix.CreateRotationDegrees(chance.Range(-1, 2) * 7, Middle, 780));
        void Paint(SKColor color, SKPath shape) => board.PaintAt(place, color, shape);
        void PaintHigh(SKColor color, SKPath shape) => board.PaintAt(tilt, color, shape);

        var (fur, mark) = Coats[coat];
        Paint(fur, Twofold(Middle, 500, 640, 640, 680, 700, 800, 762, 930, 804, 1080, 816, 1300, 500, 1320));
        Paint(Cream, Twofold(Middle, 500, 800, 600, 830, 654, 960, 636, 1090, 584, 1180, 570, 1300, 500, 1320));
        PaintScarf(Paint, scheme, scarf, colors);
        PaintHead(PaintHigh, chance, fur, mark);
        PaintGuest(PaintHigh, scheme, guest, colors);
    }

    private static void PaintScarf(Action<SKColor, SKPath> paint, Scheme scheme, int kind, SKColor[] colors)
    {
        using var band = Closed(330, 790, 500, 800, 670, 790, 710, 876, 500, 946, 290, 876);
        switch (kind)
        {
            case 0: // A dotted neckerchief.
                paint(colors[0], Closed(310, 850, 500, 880, 690, 850, 640, 980, 512, 1120, 488, 1120, 360, 980));
                foreach (var (x, y) in new[] { (-92f, 972f), (0f, 980f), (92f, 972f), (-46f, 1040f), (46f, 1040f) }) paint(scheme.Light, Circle(Middle + x, y, 18));
                paint(colors[1], band);
                break;
            case 1: // A knitted scarf.
                using (var end = Box(566, 880, 120, 270, 14))
                {
                    paint(colors[0], end);
                    for (var i = 0; i < 2; i++) paint(colors[1], Cut(end, Box(500, 980 + i * 80, 300, 40)));
                }
                paint(colors[0], band);
                foreach (var side in new[] { 1, -1 }) paint(colors[1], Cut(band, Polygon(500 + side * 50, 780, 500 + side * 104, 780, 500 + side * 124, 980, 500 + side * 66, 980)));
                break;
            case 2: // A bow.
                paint(colors[0], band);
                foreach (var side in new[] { 1, -1 })
                {
                    paint(colors[1], Petal(Middle, 920, side * 84, 190, 150, 0.72f, 1));
                    paint(colors[2], Petal(Middle, 920, side * 84, 124, 60, 0.7f, 1));
                }
                paint(colors[0], Circle(Middle, 920, 38));
                break;
            default: // A collar with a tag.
                paint(colors[0], band);
                paint(colors[1], Circle(Middle, 950, 50));
                break;
        }
    }

    private static void PaintHead(Action<SKColor, SKPath> paint, Chance chance, SKColor fur, SKColor mark)
    {
        // Both hang, both stand, one of each, or their tips fold over.
        int ears = chance.Range(0, 4), face = chance.Range(0, 4);
        bool IsUpright(int side) => ears == 1 || (ears == 2 && side == 1);
        SKPath Side(int side, params float[] points) => Closed([.. points.Select((value, i) => i % 2 == 0 ? Middle + side * value : value)]);

        using var head = Twofold(Middle, 500, 254, 596, 266, 686, 322, 732, 430, 746, 580, 712, 716, 630, 806, 500, 836);
        foreach (var side in new[] { 1, -1 }.Where(IsUpright))
        {
            paint(mark, Side(side, 60, 360, 112, 214, 226, 96, 268, 250, 236, 460));
            paint(Pink, Side(side, 124, 330, 156, 236, 208, 176, 226, 262, 206, 400));
        }
        paint(fur, head);
        if (face == 0) paint(mark, Cut(head, Ellipse(Middle + 158, 476, 142, 150)));
        foreach (var side in new[] { 1, -1 })
        {
            if (face == 1) paint(mark, Cut(head, Side(side, 40, 200, 52, 420, 90, 590, 200, 640, 300, 540, 260, 200)));
            if (face == 3) paint(mark, Ellipse(Middle + side * 104, 410, 38, 22));
        }
        if (face is 1 or 2) paint(Cream, Twofold(Middle, 500, 300, 530, 350, 524, 470, 566, 610, 500, 680));

        PaintMuzzle(paint, chance, face == 3 ? mark : Cream);
        foreach (var side in new[] { 1, -1 })
        {
            paint(Night, Ellipse(Middle + side * 118, 506, 46, 50));
            paint(Cream, Circle(Middle + side * 118 + 13, 490, 21));
            if (ears == 3) paint(mark, Side(side, 84, 276, 190, 200, 300, 270, 340, 440, 250, 420, 160, 362));
            else if (!IsUpright(side)) paint(mark, Side(side, 112, 276, 214, 266, 310, 400, 342, 600, 290, 712, 226, 630, 196, 440));
        }
    }

    private static void PaintMuzzle(Action<SKColor, SKPath> paint, Chance chance, SKColor color)
    {
        var isBearded = chance.Range(0, 3) == 0;
        paint(color, isBearded ? Twofold(Middle, 500, 700, 592, 700, 584, 800, 544, 856, 500, 890) : Ellipse(Middle, 770, 98, 68));
        paint(Night, Ellipse(Middle, 746, 76, 56));
        if (chance.Range(0, 3) == 0) paint(Pink, Box(Middle - 36, 730, 72, 108, 36));
        foreach (var side in new[] { 1, -1 })
            paint(color, isBearded ? Closed(Middle - side * 10, 620, Middle + side * 90, 628, Middle + side * 164, 720, Middle + side * 178, 800, Middle + side * 100, 782, Middle - side * 4, 744) : Ellipse(Middle + side * 68, 688, 94, 72));
        paint(Night, Twofold(Middle, 500, 584, 566, 596, 560, 642, 500, 678));
        paint(Night, Box(Middle - 10, 660, 20, 90));
    }

    /// <summary>Somebody small visits him.</summary>
    private static void PaintGuest(Action<SKColor, SKPath> paint, Scheme scheme, int kind, SKColor[] colors)
    {
        switch (kind)
        {
            case 0: // A bird on his head.
                paint(colors[3], Petal(Middle - 16, 240, -104, 128, 56, 0.7f, 1));
                paint(colors[1], Ellipse(Middle, 214, 62, 56));
                paint(colors[1], Circle(Middle + 38, 158, 42));
                paint(colors[3], Petal(Middle + 28, 200, -104, 82, 52, 0.6f, 0.6f));
                paint(colors[2], Polygon(Middle + 68, 134, Middle + 122, 160, Middle + 68, 184));
                paint(scheme.Dark, Circle(Middle + 42, 150, 13));
                break;
            case 1: // A butterfly above it.
                foreach (var side in new[] { 1, -1 })
                {
                    paint(colors[3], Petal(Middle, 142, side * 118, 102, 76, 0.66f, 1));
                    paint(colors[1], Petal(Middle, 150, side * 52, 138, 104, 0.66f, 1));
                    paint(scheme.Light, Circle(Middle + side * 70, 96, 19));
                }
                paint(scheme.Dark, Ellipse(Middle, 140, 16, 64));
                break;
        }
    }
}
