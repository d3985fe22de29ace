using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A woven rug, all in steps as the loom makes them, and somebody asleep on a corner of it.</summary>
internal static class Rug
{
    public const int Width = 1000, Height = 1240;
    private const float Step = 20, Middle = 500, Centre = 620;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        var isDark = scheme.Name == "night" || chance.IsHeads();
        SKColor field = isDark ? scheme.Dark : scheme.Light, contrast = isDark ? scheme.Light : scheme.Dark;

        // Fringes on the floor.
        board.Paint(scheme.Ground[1], Box(0, 0, Width, Height));
        for (var i = 0; i < 12; i++) board.Paint(scheme.Light, Box(40 + i * 80, 20, 40, Height - 40));
        board.Paint(scheme.Light, Box(40, 60, 920, 1120));
        board.Paint(colors[0], Box(40, 80, 920, 1080));
        PaintBorder(board, chance, colors, contrast);
        board.Paint(field, Box(180, 220, 640, 800));
        PaintCorners(board, colors);
        PaintMedallion(board, chance, colors, field, contrast);

        PaintSleeper(board, chance, scheme, 730, 985);
        return board.Drawing;
    }

    /// <summary>A shape in steps, the same to all sides: from its top to its middle, how many steps each row reaches out.</summary>
    private static SKPath Woven(float x, float y, float step, params int[] rows)
    {
        var right = new List<SKPoint>();
        for (var i = 0; i < rows.Length; i++)
        {
            var top = (i - rows.Length + 0.5f) * step;
            right.Add(new(rows[i] * step, top));
            right.Add(new(rows[i] * step, top + step));
        }
        // The middle row is one step high, half of it above the middle.
        right[^1] = new(right[^1].X, 0);
        SKPoint[] corners = [.. right, .. right.AsEnumerable().Reverse().Select(p => new SKPoint(p.X, -p.Y)), .. right.Select(p => new SKPoint(-p.X, -p.Y)), .. right.AsEnumerable().Reverse().Select(p => new SKPoint(-p.X, p.Y))];
        return Polygon([.. corners.SelectMany(p => new[] { x + p.X, y + p.Y })]);
    }

    private static void PaintBorder(DrawingBoard board, Chance chance, SKColor[] colors, SKColor contrast)
    {
        var kind = chance.Range(0, 3);
        void PaintMotif(float x, float y, int i)
        {
            switch (kind)
            {
                case 0: board.Paint(i % 2 == 0 ? colors[1] : colors[2], Woven(x, y, Step, 1, 2, 1)); break;
                case 1: board.Paint(colors[1], Woven(x, y, Step, 1, 2)); break;
                default: board.Paint(i % 2 == 0 ? contrast : colors[2], Box(x - 40, y - 30, 80, 60)); break;
            }
        }

        for (var i = 0; i < 7; i++)
            foreach (var y in new[] { 140f, Height - 140f }) PaintMotif(Middle + (i - 3) * 120, y, i);
        for (var i = 0; i < 7; i++)
            foreach (var x in new[] { 100f, Width - 100f }) PaintMotif(x, Centre + (i - 3) * 120, i);
        board.Paint(contrast, Box(160, 200, 680, 840));
    }

    private static void PaintCorners(DrawingBoard board, SKColor[] colors)
    {
        using var inside = Box(180, 220, 640, 800);
        foreach (var x in new[] { 180f, 820f })
            foreach (var y in new[] { 220f, 1020f })
            {
                board.Paint(colors[1], Cut(inside, Woven(x, y, Step * 2, 1, 2, 3, 4, 5)));
                board.Paint(colors[3], Cut(inside, Woven(x, y, Step * 2, 1, 2, 3)));
            }
    }

    private static void PaintMedallion(DrawingBoard board, Chance chance, SKColor[] colors, SKColor field, SKColor contrast)
    {
        const float Large = Step * 2;
        switch (chance.Range(0, 3))
        {
            case 0: // One diamond in the other.
                board.Paint(colors[0], Woven(Middle, Centre, Large, 1, 2, 3, 4, 5, 6, 7));
                board.Paint(contrast, Woven(Middle, Centre, Large, 1, 2, 3, 4, 5));
                board.Paint(colors[2], Woven(Middle, Centre, Large, 1, 2, 3));
                board.Paint(field, Woven(Middle, Centre, Large, 1));
                foreach (var y in new[] { Centre - 330, Centre + 330 }) board.Paint(colors[2], Woven(Middle, y, Step, 1, 2, 3));
                break;
            case 1: // Three in a column, with small ones beside them.
                for (var i = -1; i < 2; i++)
                {
                    board.Paint(i == 0 ? colors[0] : colors[2], Woven(Middle, Centre + i * 240, Large, 1, 3, 4));
                    board.Paint(contrast, Woven(Middle, Centre + i * 240, Large, 1, 2));
                    board.Paint(i == 0 ? colors[2] : colors[0], Woven(Middle, Centre + i * 240, Large, 1));
                    foreach (var side in new[] { 1, -1 }) if (i < 1) board.Paint(colors[i == 0 ? 1 : 3], Woven(Middle + side * 240, Centre + 60 + i * 120, Step, 1, 2, 3));
                }
                break;
            default: // A star of eight.
                board.Paint(colors[0], Join(Woven(Middle, Centre, Large, 1, 2, 3, 4, 5, 6, 7), Box(Middle - 200, Centre - 200, 400, 400)));
                board.Paint(contrast, Join(Woven(Middle, Centre, Large, 1, 2, 3, 4, 5), Box(Middle - 140, Centre - 140, 280, 280)));
                board.Paint(colors[2], Woven(Middle, Centre, Large, 1, 2, 3));
                board.Paint(field, Woven(Middle, Centre, Large, 1));
                break;
        }
    }

    private static void PaintSleeper(DrawingBoard board, Chance chance, Scheme scheme, float x, float y)
    {
        // A cat, a fox or a dog, curled up.
        var kind = chance.Range(0, 3);
        SKColor fur = kind switch { 0 => new SKColor(0x8d, 0x8f, 0xa3), 1 => new SKColor(0xe0, 0x7a, 0x3c), _ => new SKColor(0xfb, 0xf3, 0xe6) };
        SKColor mark = kind switch { 0 => new SKColor(0x5b, 0x5c, 0x78), 1 => new SKColor(0xfb, 0xf3, 0xe6), _ => new SKColor(0xa8, 0x6a, 0x42) };
        SKColor dark = new(0x3a, 0x2c, 0x3a);

        using var body = Closed(x - 176, y + 20, x - 140, y - 76, x - 30, y - 132, x + 100, y - 116, x + 180, y - 20, x + 172, y + 80, x + 70, y + 138, x - 100, y + 132);
        board.Paint(fur, body);
        if (kind == 0)
            for (var i = 0; i < 3; i++) board.Paint(mark, Cut(body, Petal(x - 20 + i * 74, y - 170 + i * i * 22, 184 + i * 18, 150, 50, 0.6f, 1)));
        else if (kind == 2) board.Paint(mark, Cut(body, Circle(x + 80, y - 80, 92)));

        // The tail comes round to the nose.
        using var tail = Stroke(64, new(x + 146, y + 20), new(x + 116, y + 92), new(x + 20, y + 118), new(x - 90, y + 114));
        board.Paint(kind == 1 ? new SKColor(0xb4, 0x55, 0x28) : mark, tail);
        if (kind != 0) board.Paint(kind == 1 ? mark : fur, Cut(tail, Circle(x - 110, y + 114, 90)));

        // Head, ears and closed eyes.
        float headX = x - 94, headY = y + 14;
        if (kind != 2)
            foreach (var side in new[] { 1, -1 })
            {
                board.Paint(kind == 1 ? dark : mark, Closed(headX + side * 10, headY - 50, headX + side * 76, headY - 122, headX + side * 88, headY - 10));
            }
        board.Paint(kind == 0 ? new SKColor(0xb4, 0xb6, 0xc6) : kind == 1 ? new SKColor(0xf0, 0x94, 0x52) : new SKColor(0xff, 0xfa, 0xf2), Ellipse(headX, headY, 98, 80));
        if (kind == 1) board.Paint(mark, Cut(Ellipse(headX, headY, 98, 80), Ellipse(headX, headY + 76, 110, 62)));
        if (kind == 2) foreach (var side in new[] { 1, -1 }) board.Paint(mark, Petal(headX + side * 56, headY - 76, 180 - side * 26, 136, 74, 0.6f, 1));
        foreach (var side in new[] { 1, -1 }) board.Paint(dark, Stroke(17, new(headX + side * 22, headY - 10), new(headX + side * 40, headY + 2), new(headX + side * 58, headY - 10)));
        board.Paint(dark, Ellipse(headX, headY + 32, 20, 15));
    }
}
