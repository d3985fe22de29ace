using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>An arched window of coloured panes. All the lead between them is one area.</summary>
internal static class ColouredGlass
{
    public const int Width = 1000, Height = 1240;
    private const float Middle = 500, Lead = 16, Left = 56, Right = 944, Top = 44, Bottom = 1196;

    private delegate void Pane(SKColor color, SKPath shape, SKPath? within = null);

    public static FlatDrawing DrawLily(Chance chance, Scheme scheme) => Draw(chance, scheme, 1320, PaintLily);

    public static FlatDrawing DrawShip(Chance chance, Scheme scheme) => Draw(chance, scheme, 700, PaintShip);

    public static FlatDrawing DrawParrot(Chance chance, Scheme scheme) => Draw(chance, scheme, 1320, PaintParrot);

    /// <param name="source">How far down the rays of the background come from.</param>
    private static FlatDrawing Draw(Chance chance, Scheme scheme, float source, Action<Pane, Scheme, SKColor[], SKPath> paintSubject)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];

        // The arch is round, or more and more pointed: its sides are parts of circles that grow.
        float bow = new[] { 444f, 540f, 660f }[chance.Range(0, 3)], reach = Right - Middle, spring = Top + MathF.Sqrt(bow * bow - (bow - reach) * (bow - reach));
        SKPath Arch(float inset)
        {
            using var sides = Box(Left + inset, spring - 1, Right - Left - 2 * inset, Bottom - spring + 1 - inset);
            using var head = Cut(Cut(Circle(Left + bow, spring, bow - inset), Circle(Right - bow, spring, bow - inset)), Box(0, 0, Width, spring));
            return Join(sides, head);
        }

        void Pane(SKColor color, SKPath shape, SKPath? within = null)
        {
            board.Paint(color, within is null ? shape : Cut(shape, within));
            board.Paint(scheme.Dark, within is null ? Rim(shape, Lead) : Cut(Rim(shape, Lead), within));
            if (within is not null) board.Paint(scheme.Dark, Rim(within, Lead));
        }

        PaintWall(board, scheme, colors);
        using var window = Arch(0);
        using var glass = Arch(92);
        board.Paint(scheme.Dark, Arch(-20));
        PaintBorder(Pane, scheme, colors, window, bow, spring);

        board.Paint(scheme.Sky[1], glass);
        PaintRays(Pane, scheme, glass, source);
        paintSubject(Pane, scheme, colors, glass);
        return board.Drawing;
    }

    private static void PaintWall(DrawingBoard board, Scheme scheme, SKColor[] colors)
    {
        board.Paint(scheme.Far[1], Box(0, 0, Width, Height));
        foreach (var side in new[] { 1, -1 })
        {
            board.Paint(scheme.Dark, Circle(Middle + side * 406, 94, 70));
            for (var i = 0; i < 4; i++) board.Paint(colors[i % 2 + 1], Petal(Middle + side * 406, 94, 45 + i * 90, 58, 50, 0.6f, 1));
        }
    }

    private static void PaintBorder(Pane pane, Scheme scheme, SKColor[] colors, SKPath window, float bow, float spring)
    {
        // Straight panes at the sides, then those of the arch, each as a wedge from the middle of its circle, up to the keystone.
        var rows = (int)MathF.Round((Bottom - spring) / 130);
        var high = (Bottom - spring) / rows;
        for (var i = 0; i < rows; i++) pane(colors[i % 2], Box(0, Bottom - (i + 1) * high, Width, high), window);
        for (var i = 0; i < 5; i++) pane(colors[(i + 1) % 2], Box(Left + 92 + i * 140.8f, Bottom - 92, 140.8f, 92), window);
        var end = (MathF.Acos((bow - (Right - Middle)) / bow) - 62 / bow) * 180 / MathF.PI;
        var count = (int)MathF.Round(end * bow * MathF.PI / 180 / 130);
        foreach (var side in new[] { 1, -1 })
        {
            using var half = Cut(window, side == 1 ? Box(Middle, 0, Middle, spring) : Box(0, 0, Middle, spring));
            for (var i = 0; i < count; i++)
            {
                var x = side == 1 ? Right - bow : Left + bow;
                SKPoint from = Around(x, spring, side * (90 - i * end / count), bow * 1.4f), to = Around(x, spring, side * (90 - (i + 1) * end / count), bow * 1.4f);
                pane(colors[(rows + i) % 2], Polygon(x, spring, from.X, from.Y, to.X, to.Y), half);
            }
        }
        pane(scheme.Light, Polygon(Middle - 74, 0, Middle + 74, 0, Middle + 48, 240, Middle - 48, 240), window);
    }

    private static void PaintRays(Pane pane, Scheme scheme, SKPath glass, float y)
    {
        for (var i = -4; i < 5; i++)
        {
            SKPoint from = Around(Middle, y, i * 20 - 10, 1400), to = Around(Middle, y, i * 20 + 10, 1400);
            pane(scheme.Sky[i % 2 == 0 ? 3 : 2], Polygon(Middle, y, from.X, from.Y, to.X, to.Y), glass);
        }
    }

    private static void PaintLily(Pane pane, Scheme scheme, SKColor[] colors, SKPath glass)
    {
        pane(scheme.Water[1], Box(0, 1000, Width, Height), glass);
        foreach (var side in new[] { 1, -1 })
        {
            pane(scheme.Dark, Stroke(4, new(Middle, 1060), new(Middle + side * 150, 960), new(Middle + side * 226, 840)));
            pane(colors[2], Petal(Middle + side * 222, 900, side * 10, 176, 120, 0.5f, 0.4f));
            pane(scheme.Leaf[1], Petal(Middle + side * 222, 910, side * 10, 84, 92, 0.5f, 0.4f));
        }
        pane(scheme.Leaf[2], Box(Middle - 20, 600, 40, 480), glass);
        foreach (var side in new[] { 1, -1 })
        {
            pane(scheme.Leaf[1], Petal(Middle, 1110, side * 24, 300, 110, 0.5f), glass);
            pane(scheme.Leaf[0], Petal(Middle, 1120, side * 66, 340, 130, 0.5f), glass);
        }
        foreach (var i in new[] { -2, 2, -1, 1, 0 }) pane(i == 0 ? scheme.Light : colors[Math.Abs(i) + 1], Petal(Middle, 650, i * 36, 440 - Math.Abs(i) * 50, 180, 0.56f, 0.2f));
        pane(scheme.Leaf[1], Petal(Middle, 700, 0, 170, 140, 0.5f, 0.6f));
        // A ladybird on a leaf.
        pane(scheme.Name == "night" ? scheme.Accent[2] : scheme.Accent[0], Circle(668, 1050, 40));
        pane(scheme.Dark, Polygon(640, 1036, 700, 1066, 698, 1068, 638, 1038));
    }

    private static void PaintShip(Pane pane, Scheme scheme, SKColor[] colors, SKPath glass)
    {
        pane(scheme.Water[0], Box(0, 800, Width, Height), glass);
        pane(colors[3], Circle(294, 424, 60));
        pane(scheme.Light, Circle(294, 424, 29));
        pane(colors[0], Polygon(Middle, 206, Middle + 140, 246, Middle, 290));
        pane(scheme.Dark, Box(Middle - 2, 206, 4, 620));
        // Each sail is sewn of three cloths.
        using var left = Cut(Closed(520, 270, 410, 420, 240, 700, 400, 738, 560, 724), Box(0, 0, Middle, Height));
        using var right = Cut(Closed(440, 330, 590, 340, 720, 470, 770, 640, 730, 734, 560, 738, 440, 726), Box(Middle, 0, Middle, Height));
        foreach (var (sail, first, second) in new[] { (left, colors[2], scheme.Light), (right, scheme.Light, colors[3]) })
        {
            pane(first, sail);
            pane(second, Box(0, 470, Width, 130), sail);
        }
        using var hull = Without(Polygon(180, 766, 820, 766, 730, 980, 270, 980), Ellipse(Middle, 762, 300, 40));
        pane(colors[0], hull);
        pane(colors[1], Box(0, 858, Width, 200), hull);
        foreach (var row in new[] { 0, 1 })
            for (var i = 0; i < 6; i++)
                pane(scheme.Water[row + i % 2], Circle(Middle + (i - 2.5f + row * 0.5f) * 150, 1000 + row * 96, 102), glass);
    }

    /// <summary>A parrot and the butterfly that he looks at.</summary>
    private static void PaintParrot(Pane pane, Scheme scheme, SKColor[] colors, SKPath glass)
    {
        foreach (var (x, y, angle, shade) in new[] { (130f, 1120f, 24f, 0), (130f, 1130f, 62f, 1), (870f, 1120f, -24f, 0), (870f, 1130f, -66f, 1) })
            pane(scheme.Leaf[shade], Petal(x, y, angle, 270 - shade * 40, 130, 0.5f), glass);
        foreach (var i in new[] { -1, 1, 0 }) pane(colors[2 - Math.Abs(i)], Petal(590, 690, 170 + i * 13, 350 - Math.Abs(i) * 96, 92, 0.7f, 0.6f));
        pane(scheme.Far[2], Stroke(44, new(100, 850), new(400, 800), new(900, 850)), glass);
        for (var i = 0; i < 5; i++) pane(scheme.Light, Petal(296, 720, i * 72, 104, 94, 0.6f, 1));
        pane(colors[1], Circle(296, 720, 34));
        pane(scheme.Leaf[1], Petal(746, 840, 4, 360, 116, 0.6f), glass);
        foreach (var side in new[] { 1, -1 })
        {
            pane(colors[2], Petal(292, 494, -20 + side * 124, 70, 66, 0.6f, 1));
            pane(colors[1], Petal(292, 494, -20 + side * 54, 92, 80, 0.6f, 1));
        }
        using var body = Closed(398, 330, 424, 250, 500, 214, 580, 250, 626, 350, 664, 500, 660, 670, 600, 780, 520, 796, 448, 720, 410, 590, 396, 450);
        pane(colors[0], body);
        pane(scheme.Light, Circle(430, 330, 74), body);
        using var wing = Closed(520, 440, 610, 410, 690, 520, 706, 700, 660, 880, 600, 800, 540, 660);
        pane(colors[3], wing);
        pane(colors[1], Ellipse(580, 480, 190, 180), wing);
        pane(colors[2], Ellipse(570, 430, 170, 110), wing);
        pane(scheme.Dark, Closed(410, 276, 340, 300, 318, 380, 340, 424, 370, 376, 410, 372));
        pane(scheme.Dark, Circle(458, 318, 8));
    }
}
