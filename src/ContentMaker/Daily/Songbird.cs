using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A plump bird on a blossoming branch before the sun.</summary>
internal static class Songbird
{
    public const int Width = 1000, Height = 1240;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        // The last one is green in some schemes: a bird may be, but no blossom.
        var flower = scheme.Accent[chance.Range(0, 3)];
        SKColor[] colors = [.. scheme.Accent.Where(color => color != flower).OrderBy(_ => chance.Next())];
        var heart = scheme.Accent[flower == scheme.Accent[2] ? 0 : 2];
        board.Paint(scheme.Sky[1], Box(0, 0, Width, Height));
        board.Paint(scheme.Sky[2], Below(Height, new(-10, 380), new(300, 330), new(700, 420), new(1010, 350)));
        float sun = chance.Range(470, 530);
        board.Paint(scheme.Sky[3], Circle(sun, 520, 390));
        board.Paint(scheme.Light, Circle(sun, 520, 300));

        // Far hills, and the branch with its twigs.
        board.Paint(scheme.Far[0], Below(Height, new(-10, 1085), new(220, 1020), new(520, 1100), new(800, 1030), new(1010, 1075)));
        board.Paint(scheme.Far[1], Below(Height, new(-10, 1165), new(300, 1130), new(640, 1175), new(1010, 1125)));
        var wood = scheme.Dark;
        board.Paint(wood, Stroke(26, new(770, 880), new(880, 800), new(898, 680), new(898, 540)));
        board.Paint(wood, Stroke(24, new(190, 945), new(124, 860), new(106, 760)));
        board.Paint(wood, Stroke(46, new(-40, 985), new(220, 925), new(500, 905), new(780, 880), new(1040, 800)));

        foreach (var (x, y, angle) in new[] { (898f, 690f, -46f), (892f, 770f, 52f), (140f, 876f, 52f), (640f, 905f, 128f), (335f, 925f, 166f), (768f, 892f, 190f) })
            board.PaintLeaf(x, y, angle, 130, 74, scheme.Leaf[0], scheme.Leaf[1]);

        var petals = chance.Range(5, 7);
        foreach (var (x, y, radius) in new[] { (894f, 500f, 90f), (900f, 934f, 80f), (108f, 706f, 88f), (200f, 990f, 86f), (556f, 978f, 64f) })
            board.PaintBlossom(x, y, radius, petals, chance.Range(0, 70), flower, scheme.Light, heart);

        // A second twig looks in from above.
        board.Paint(wood, Stroke(26, new(-20, 96), new(150, 122), new(300, 104), new(400, 128)));
        foreach (var (x, y, angle) in new[] { (240f, 112f, 150f), (110f, 122f, 200f), (420f, 128f, 64f) }) board.PaintLeaf(x, y, angle, 122, 72, scheme.Leaf[0], scheme.Leaf[1]);
        foreach (var (x, y, radius) in new[] { (62f, 100f, 84f), (414f, 132f, 62f), (240f, 108f, 58f) })
            board.PaintBlossom(x, y, radius, petals, chance.Range(0, 70), flower, scheme.Light, heart);
        foreach (var (x, y) in new[] { (760f, 96f), (902f, 238f), (96f, 420f) })
            board.Paint(flower, Petal(x + chance.Range(-20, 21), y + chance.Range(-20, 21), chance.Range(0, 360), 58, 40, 0.6f, 1));

        PaintBird(board, chance, scheme, colors);
        return board.Drawing;
    }

    private static void PaintBird(DrawingBoard board, Chance chance, Scheme scheme, SKColor[] colors)
    {
        SKColor back = colors[0], breast = colors[1], detail = colors[2];
        // Tail, legs, body.
        board.Paint(scheme.Dark, Petal(650, 690, 120, 212, 92, 0.7f, 1));
        board.Paint(detail, Petal(650, 672, 109, 214, 74, 0.7f, 1));
        foreach (var x in new[] { 455f, 535f }) board.Paint(scheme.Accent[1], Stroke(18, new(x, 820), new(x - 6, 900)));
        using var body = Closed(330, 372, 420, 330, 512, 360, 560, 450, 640, 560, 720, 690, 640, 780, 500, 846, 352, 808, 252, 720, 222, 596, 262, 474);
        board.Paint(back, body);
        board.Paint(breast, Cut(body, Ellipse(330, 690, 220, 220)));
        switch (chance.Range(0, 3))
        {
            case 0: // A cap and a white cheek.
                board.Paint(scheme.Dark, Cut(body, Ellipse(400, 330, 200, 96)));
                board.Paint(scheme.Light, Ellipse(400, 478, 62, 42));
                break;
            case 1: // A bib.
                board.Paint(scheme.Light, Cut(body, Ellipse(250, 500, 130, 70)));
                board.Paint(detail, Cut(body, Ellipse(250, 590, 150, 60)));
                break;
            default: // Spots on the breast.
                foreach (var (x, y) in new[] { (320f, 600f), (390f, 650f), (312f, 690f), (380f, 745f), (458f, 782f) }) board.Paint(scheme.Light, Circle(x, y, 18));
                break;
        }
        board.Paint(scheme.Accent[1], Closed(284, 430, 190, 462, 280, 490));
        board.Paint(scheme.Light, Circle(362, 428, 32));
        board.Paint(scheme.Dark, Circle(358, 428, 19));

        // The wing lies over the tail; its long feathers end in a fan.
        using var wing = Closed(470, 560, 560, 530, 660, 620, 786, 792, 706, 788, 610, 738, 520, 690, 456, 625);
        board.Paint(scheme.Dark, wing);
        for (var i = 0; i < 3; i++) board.Paint(i % 2 == 0 ? detail : scheme.Light, Petal(500 + i * 10, 600 + i * 26, 126 + i * 2, 250 - i * 50, 62, 0.65f, 0.6f));
        board.Paint(detail, Ellipse(520, 600, 62, 46));
    }
}
