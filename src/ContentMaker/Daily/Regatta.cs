using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Boats whose sails fill the sky, each with a device of its own.</summary>
internal static class Regatta
{
    public const int Width = 1000, Height = 1240;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        int[] devices = [.. Enumerable.Range(0, 5).OrderBy(_ => chance.Next())];
        PaintSky(board, chance, scheme);

        // Far boats first. Where each floats and its size; a wave hides the keels of a row.
        (float Y, (float X, float Size)[] Boats)[] rows = chance.Range(0, 3) switch
        {
            0 => [(800, [(118, 0.78f), (836, 0.82f), (486, 0.94f)]), (1070, [(310, 0.66f), (730, 0.78f)])],
            1 => [(790, [(110, 0.7f), (836, 0.8f)]), (1030, [(400, 1.2f)]), (1110, [(780, 0.56f)])],
            _ => [(800, [(160, 0.9f), (800, 0.9f)]), (1090, [(480, 1.05f)])],
        };
        board.Paint(scheme.Water[0], Swell(chance, 740));
        var boat = 0;
        for (var row = 0; row < rows.Length; row++)
        {
            foreach (var (x, size) in rows[row].Boats)
            {
                PaintBoat(board, scheme, x, rows[row].Y, size, devices[boat % 5], [.. colors.Skip(boat % 4), .. colors.Take(boat % 4)]);
                boat++;
            }
            board.Paint(scheme.Water[(row + 1) % 3], Swell(chance, rows[row].Y + 16));
        }
        PaintGuest(board, scheme, chance.IsHeads(), chance.Range(160, 480), 1180, colors);
        board.Paint(scheme.Water[(rows.Length + 1) % 3], Swell(chance, 1194));
        return board.Drawing;
    }

    private static void PaintSky(DrawingBoard board, Chance chance, Scheme scheme)
    {
        board.Paint(scheme.Sky[1], Box(0, 0, Width, Height));
        board.Paint(scheme.Sky[2], Below(Height, new(-10, 330), new(300, 270), new(700, 380), new(1010, 300)));
        board.Paint(scheme.Sky[3], Below(Height, new(-10, 600), new(300, 640), new(700, 560), new(1010, 620)));
        // Fair weather clouds, or gulls.
        var isCloudy = chance.IsHeads();
        foreach (var x in new[] { 190f, 700f })
        {
            var y = chance.Range(90, 150);
            if (isCloudy) board.Paint(scheme.Sky[3], Cloud(x - 120, y, 250, chance));
            else foreach (var side in new[] { 1, -1 }) board.Paint(scheme.Sky[3], Petal(x, y, side * 64, 110, 44, 0.4f, 0.3f));
        }
    }

    /// <summary>A paper boat or a duck takes part as well.</summary>
    private static void PaintGuest(DrawingBoard board, Scheme scheme, bool isDuck, float x, float y, SKColor[] colors)
    {
        if (isDuck)
        {
            board.Paint(scheme.Accent[2], Petal(x + 20, y + 10, -72, 108, 70, 0.5f, 0.6f));
            board.Paint(scheme.Accent[2], Ellipse(x, y, 64, 40));
            board.Paint(scheme.Accent[0], Polygon(x + 62, y - 66, x + 112, y - 44, x + 62, y - 28));
            board.Paint(scheme.Accent[2], Circle(x + 42, y - 48, 36));
            board.Paint(scheme.Dark, Circle(x + 50, y - 54, 12));
            return;
        }
        board.Paint(colors[0], Polygon(x - 54, y + 10, x, y - 92, x + 54, y + 10));
        board.Paint(scheme.Light, Polygon(x - 100, y - 44, x, y - 16, x + 100, y - 44, x + 60, y + 40, x - 60, y + 40));
    }

    private static SKPath Swell(Chance chance, float y)
    {
        var start = chance.Range(0, 200);
        return Below(Height, [.. Enumerable.Range(-1, 15).Select(i => new SKPoint(i * 100 - start, y + (i % 2 == 0 ? -14 : 14)))]);
    }

    private static void PaintBoat(DrawingBoard board, Scheme scheme, float x, float y, float size, int device, SKColor[] colors)
    {
        // A sail with a belly of wind, from the mast to one side.
        SKPath Sail(int side, float tip, float belly, float high)
        {
            float top = y - size * high, foot = y - size * 74;
            using var path = new SKPathBuilder();
            path.MoveTo(x + side * 9, top);
            path.QuadTo(x + side * size * belly, top + 0.45f * (foot - top), x + side * size * tip, foot);
            path.LineTo(x + side * 9, foot);
            path.Close();
            return path.Detach();
        }

        var peak = y - size * 780 - 30;
        board.Paint(scheme.Dark, Box(x - 9, peak, 18, y - peak));
        board.Paint(colors[3], Polygon(x + 9, peak, x + 96, peak + 26, x + 9, peak + 52));
        using var main = Sail(1, 306, 262, 740);
        board.Paint(scheme.Light, main);
        PaintDevice(board, scheme, main, device, x + size * 130, y - size * 270, size, colors);
        using var jib = Sail(-1, 220, 130, 660);
        board.Paint(colors[0], jib);
        board.Paint(colors[1], Cut(jib, Box(0, y - size * 330, Width, size * 100)));
        using var hull = Polygon(x - size * 250, y - size * 76, x + size * 330, y - size * 76, x + size * 230, y + 40, x - size * 180, y + 40);
        board.Paint(colors[2], hull);
        if (size > 0.6f) board.Paint(scheme.Light, Cut(hull, Box(0, y - size * 76 + 24, Width, 22)));
    }

    private static void PaintDevice(DrawingBoard board, Scheme scheme, SKPath sail, int device, float x, float y, float size, SKColor[] colors)
    {
        switch (device)
        {
            case 0: // Sun.
                board.Paint(colors[1], Cut(sail, Star(x, y, 10, 116 * size, 70 * size)));
                board.Paint(colors[2], Circle(x, y, 52 * size));
                break;
            case 1: // Stripes.
                for (var i = 0; i < 4; i++) board.Paint(colors[i % 2 * 2], Cut(sail, Box(0, y + size * (120 - i * 150), Width, 76 * size)));
                break;
            case 2: // Star.
                board.Paint(colors[0], Cut(sail, Box(0, y - 400 * size, Width, 230 * size)));
                board.Paint(colors[1], Star(x, y + 20 * size, 5, 110 * size, 50 * size));
                break;
            case 3: // Fish.
                board.Paint(colors[1], Polygon(x + 50 * size, y + 30 * size, x + 124 * size, y - 24 * size, x + 124 * size, y + 84 * size));
                board.Paint(colors[2], Ellipse(x, y + 30 * size, 90 * size, 56 * size));
                board.Paint(scheme.Dark, Circle(x - 44 * size, y + 16 * size, 8 + 8 * size));
                break;
            default: // Checks.
                for (var row = 0; row < 3; row++)
                    board.Paint(colors[1], Cut(sail, Box(x - size * (row % 2 == 0 ? 130 : 0), y + size * (26 - row * 170), size * (row % 2 == 0 ? 130 : 300), 170 * size)));
                break;
        }
    }
}
