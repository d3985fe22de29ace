using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Two boards with pots, cups and jars on a tiled wall, and cups that hang below. Somebody sleeps among them.</summary>
internal static class TeaShelf
{
    public const int Width = 1000, Height = 1240;
    private const float Upper = 470, Lower = 930;

    private enum Ware { Teapot, Jug, Jar, Tin, Plant, Bowls, Mouse }

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];

        // Tiles run above and below; behind the wares the wall is calm.
        board.Paint(scheme.Sky[3], Box(0, 0, Width, Height));
        board.Paint(scheme.Sky[1], Box(0, 0, Width, 84));
        for (var i = 0; i < 8; i++) board.Paint(i % 2 == 0 ? scheme.Light : scheme.Sky[3], Polygon(i * 125 + 12, 42, i * 125 + 62, 12, i * 125 + 113, 42, i * 125 + 62, 72));
        for (var i = 0; i < 5; i++) board.Paint(scheme.Sky[i % 2 + 1], Box(i * 200, Lower, 200, Height - Lower));

        // One of the two long rows holds the teapot, the other one the mouse.
        Ware[][] rows = [[Ware.Teapot, Ware.Jar, Ware.Plant], [Ware.Jug, Ware.Mouse, chance.IsHeads() ? Ware.Tin : Ware.Bowls]];
        var isTeapotAbove = chance.IsHeads();
        var turn = 0;
        foreach (var y in new[] { Upper, Lower })
        {
            Ware[] wares = [.. rows[(y == Upper) == isTeapotAbove ? 0 : 1].OrderBy(_ => chance.Next())];
            var gap = (Width - wares.Sum(HalfWidth) * 2) / (wares.Length + 1);
            var x = gap;
            foreach (var ware in wares)
            {
                x += HalfWidth(ware);
                PaintWare(board, chance, scheme, ware, x, y, [.. colors.Skip(turn), .. colors.Take(turn)]);
                x += HalfWidth(ware) + gap;
                turn = (turn + 1) % 4;
            }
        }
        var free = chance.Range(0, 5);
        for (var i = 0; i < 5; i++) PaintHook(board, scheme, 100 + i * 200, i != free, colors[i % 4], colors[(i + 1) % 4]);
        foreach (var y in new[] { Upper, Lower })
        {
            board.Paint(scheme.Far[2], Box(0, y, Width, 34));
            board.Paint(scheme.Dark, Box(0, y + 34, Width, 22));
        }
        return board.Drawing;
    }

    private static float HalfWidth(Ware ware) => ware switch { Ware.Teapot => 200, Ware.Jug => 140, Ware.Jar => 92, Ware.Tin => 92, Ware.Plant => 120, Ware.Bowls => 120, _ => 130 };

    private static void PaintWare(DrawingBoard board, Chance chance, Scheme scheme, Ware ware, float x, float y, SKColor[] colors)
    {
        var look = chance.IsHeads() ? 1 : -1;
        SKPath Form(params float[] points) => Closed([.. points.Select((value, i) => i % 2 == 0 ? x + look * value : y + value)]);
        SKPath Round(params float[] right) => Twofold(x, [.. right.Select((value, i) => i % 2 == 0 ? x + value : y + value)]);
        switch (ware)
        {
            case Ware.Teapot:
                board.Paint(colors[1], Without(Ellipse(x - look * 128, y - 132, 72, 78), Ellipse(x - look * 128, y - 132, 38, 44)));
                board.Paint(colors[1], Form(90, -60, 150, -110, 160, -190, 204, -216, 196, -150, 176, -60, 110, -20));
                using (var pot = Round(0, -232, 84, -214, 140, -136, 132, -50, 78, 0, 0, 4))
                {
                    board.Paint(colors[0], pot);
                    PaintPattern(board, chance, scheme, pot, x, y - 104, 140, colors);
                    board.Paint(colors[1], Cut(pot, Box(x - 200, y - 300, 400, 112)));
                }
                board.Paint(colors[2], Circle(x, y - 250, 28));
                break;
            case Ware.Jug:
                board.Paint(colors[1], Without(Ellipse(x - look * 82, y - 210, 64, 92), Ellipse(x - look * 82, y - 210, 32, 58)));
                board.Paint(colors[1], Form(20, -330, 60, -344, 128, -340, 98, -284, 56, -230));
                using (var jug = Round(0, -340, 62, -336, 66, -260, 104, -120, 96, -20, 60, 2, 0, 4))
                {
                    board.Paint(colors[0], jug);
                    PaintPattern(board, chance, scheme, jug, x, y - 110, 110, colors);
                    board.Paint(colors[2], Cut(jug, Box(x - 200, y - 400, 400, 110)));
                }
                break;
            case Ware.Jar:
                using (var jar = Box(x - 90, y - 220, 180, 226, 34))
                {
                    board.Paint(colors[0], jar);
                    PaintPattern(board, chance, scheme, jar, x, y - 106, 90, colors);
                }
                board.Paint(colors[1], Box(x - 70, y - 264, 140, 50, 12));
                board.Paint(colors[2], Circle(x, y - 280, 28));
                break;
            case Ware.Tin:
                using (var tin = Box(x - 90, y - 250, 180, 254, 8))
                {
                    board.Paint(colors[0], tin);
                    PaintPattern(board, chance, scheme, tin, x, y - 110, 90, colors);
                }
                board.Paint(colors[1], Box(x - 92, y - 286, 184, 64, 14));
                break;
            case Ware.Plant:
                foreach (var i in new[] { -2, 2, -1, 1, 0 }) board.PaintLeaf(x + i * 8, y - 120, i * 24, 230 - Math.Abs(i) * 36, 90, scheme.Leaf[Math.Abs(i) % 2], scheme.Leaf[Math.Abs(i) % 2 + 1]);
                board.Paint(colors[0], Polygon(x - 84, y - 140, x + 84, y - 140, x + 60, y + 6, x - 60, y + 6));
                board.Paint(colors[1], Box(x - 98, y - 152, 196, 44, 8));
                break;
            case Ware.Bowls:
                for (var i = 2; i >= 0; i--)
                    board.Paint(colors[i], Cut(Ellipse(x, y - 86 - i * 60, 116 - i * 10, 92), Box(0, y - 86 - i * 60, Width, 92)));
                break;
            default: // The mouse, asleep under a cloth.
                SKColor fur = new(0xb9, 0xb4, 0xc4), ear = new(0xf2, 0xa9, 0xa4);
                board.Paint(ear, Stroke(22, new(x - look * 70, y - 12), new(x - look * 128, y - 24), new(x - look * 118, y - 88)));
                using (var body = Form(-96, 4, -108, -60, -44, -130, 40, -110, 112, -54, 132, -14, 90, 4))
                {
                    board.Paint(fur, body);
                    board.Paint(colors[0], Cut(body, Ellipse(x - look * 70, y - 50, 92, 130)));
                    board.Paint(scheme.Light, Circle(x - look * 26, y - 78, 18));
                    board.Paint(scheme.Light, Circle(x - look * 58, y - 36, 18));
                }
                board.Paint(fur, Circle(x + look * 40, y - 104, 42));
                board.Paint(ear, Circle(x + look * 40, y - 104, 24));
                board.Paint(ear, Circle(x + look * 130, y - 18, 16));
                board.Paint(scheme.Dark, Stroke(16, new(x + look * 56, y - 46), new(x + look * 72, y - 34), new(x + look * 90, y - 42)));
                break;
        }
    }

    private static void PaintPattern(DrawingBoard board, Chance chance, Scheme scheme, SKPath shape, float x, float y, float half, SKColor[] colors)
    {
        switch (chance.Range(0, 4))
        {
            case 0: // A band with dots.
                board.Paint(colors[3], Cut(shape, Box(0, y - 36, Width, 72)));
                for (var i = -1; i < 2; i++) board.Paint(scheme.Light, Circle(x + i * half * 0.56f, y, 18));
                break;
            case 1: // Zigzag.
                float[] steps = [-2, -1, 0, 1, 2];
                board.Paint(colors[2], Cut(shape, Polygon([
                    .. steps.SelectMany(i => new[] { x + i * half * 0.6f, y + (i % 2 == 0 ? -44 : 0) }),
                    .. steps.Reverse().SelectMany(i => new[] { x + i * half * 0.6f, y + (i % 2 == 0 ? 0 : 44) })])));
                break;
            case 2: // A flower.
                foreach (var side in new[] { 1, -1 }) board.Paint(scheme.Leaf[1], Cut(shape, Petal(x, y + 16, side * 96, 40 + half * 0.6f, 56, 0.6f, 0.3f)));
                board.PaintBlossom(x, y, 52, 5, 0, colors[3], scheme.Light, colors[2]);
                break;
            default: // Leaves in a row.
                for (var i = -1; i < 2; i++) board.Paint(colors[i == 0 ? 2 : 3], Petal(x + i * half * 0.58f, y + 48, 0, 100, 48, 0.5f, 0.3f));
                break;
        }
    }

    /// <summary>A hook below the board, and the cup that hangs from it by its handle.</summary>
    private static void PaintHook(DrawingBoard board, Scheme scheme, float x, bool holdsCup, SKColor cup, SKColor band)
    {
        const float Top = Lower + 56;
        board.Paint(scheme.Dark, Box(x - 11, Top - 10, 22, 54, 10));
        if (!holdsCup) return;

        board.Paint(cup, Without(Ellipse(x + 8, Top + 74, 46, 50), Ellipse(x + 8, Top + 74, 22, 26)));
        using var body = Closed(x - 52, Top + 98, x + 30, Top + 100, x + 72, Top + 126, x + 72, Top + 182, x + 30, Top + 208, x - 52, Top + 210);
        board.Paint(cup, body);
        board.Paint(band, Cut(body, Box(x + 6, Top, 34, 300)));
        board.Paint(cup, Ellipse(x - 50, Top + 154, 28, 57));
        board.Paint(scheme.Light, Ellipse(x - 52, Top + 154, 16, 42));
    }
}
