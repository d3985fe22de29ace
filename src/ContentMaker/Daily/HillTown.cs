using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A town that climbs its hill above a little harbour, with a church at the top. In winter colours, snow lies on its roofs.</summary>
internal static class HillTown
{
    public const int Width = 1000, Height = 1240;

    // Where the houses stand, row by row from the top down, and how wide they are.
    private static readonly (float X, float Foot, float Wide)[] Places =
    [
        (330, 420, 130), (670, 430, 136),
        (216, 580, 150), (410, 560, 150), (606, 566, 150), (796, 590, 146),
        (110, 740, 168), (316, 730, 166), (516, 724, 166), (716, 736, 166), (916, 750, 168),
        (60, 900, 190), (262, 900, 178), (480, 900, 190), (700, 900, 182), (924, 900, 196),
    ];

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        var isSnowy = scheme.Name == "winter";
        // No wall has the colour of the roofs.
        SKColor[] walls = [isSnowy ? scheme.Accent[0] : scheme.Light, scheme.Accent[1], scheme.Water[1], scheme.Accent[2], scheme.Far[0], scheme.Accent[3]];
        var start = chance.Range(0, walls.Length);
        PaintSky(board, chance, scheme);

        board.Paint(scheme.Leaf[1], Closed(-80, 1000, -60, 640, 160, 470, 360, 330, 500, 290, 640, 330, 840, 480, 1060, 660, 1080, 1000));
        PaintChurch(board, scheme);
        for (var i = 0; i < Places.Length; i++)
        {
            var (x, foot, wide) = Places[i];
            // Neighbours and those above differ.
            PaintHouse(board, chance, scheme, x, foot, wide, walls[(start + i * 5 + i / 6) % walls.Length], isSnowy);
        }
        PaintHarbour(board, chance, scheme);
        return board.Drawing;
    }

    private static void PaintSky(DrawingBoard board, Chance chance, Scheme scheme)
    {
        board.Paint(scheme.Sky[1], Box(0, 0, Width, Height));
        board.Paint(scheme.Sky[2], Below(Height, new(-10, 250), new(300, 210), new(700, 290), new(1010, 240)));
        board.Paint(scheme.Sky[3], Below(Height, new(-10, 430), new(300, 460), new(700, 420), new(1010, 470)));
        foreach (var x in new[] { 40f, 730f }) board.Paint(scheme.Light, Cloud(x + chance.Range(-16, 17), chance.Range(170, 210), 220, chance));
    }

    private static void PaintChurch(DrawingBoard board, Scheme scheme)
    {
        board.Paint(scheme.Light, Box(448, 176, 104, 260));
        board.Paint(scheme.Accent[0], Twofold(500, 500, 60, 520, 96, 566, 132, 568, 178, 500, 184));
        board.Paint(scheme.Accent[2], Circle(500, 56, 18));
        board.Paint(scheme.Dark, Join(Circle(500, 240, 24), Box(476, 240, 48, 50)));
    }

    private static void PaintHouse(DrawingBoard board, Chance chance, Scheme scheme, float x, float foot, float wide, SKColor wall, bool isSnowy)
    {
        float half = wide / 2, top = foot - 96 - chance.Range(0, 3) * 14;
        var roof = isSnowy ? scheme.Ground[0] : scheme.Accent[0];
        var glass = wall == scheme.Accent[2] || wall == scheme.Light ? scheme.Far[2] : scheme.Accent[2];
        board.Paint(wall, Box(x - half, top, wide, 240));
        switch (chance.Range(0, 3))
        {
            case 0: // Gable to the front.
                board.Paint(roof, Polygon(x - half - 12, top + 6, x, top - 66, x + half + 12, top + 6));
                break;
            case 1: // Eaves to the front.
                board.Paint(roof, Polygon(x - half - 12, top + 6, x - half + 22, top - 48, x + half - 22, top - 48, x + half + 12, top + 6));
                break;
            default: // A flat roof with a rail.
                board.Paint(roof, Box(x - half - 10, top - 22, wide + 20, 30, 8));
                break;
        }
        foreach (var side in new[] { -1, 1 }) board.Paint(glass, Box(x + side * wide * 0.24f - 18, top + 34, 36, 50, 6));
    }

    private static void PaintHarbour(DrawingBoard board, Chance chance, Scheme scheme)
    {
        foreach (var x in new[] { 160f, 372f, 590f, 812f })
        {
            using var crown = Ellipse(x, 860, 40, 100);
            board.Paint(scheme.Leaf[2], crown);
            board.Paint(scheme.Leaf[0], Cut(crown, Box(x, 700, 60, 300)));
        }
        board.Paint(scheme.Far[2], Box(0, 944, Width, 40));
        board.Paint(scheme.Water[1], Box(0, 984, Width, 300));
        board.Paint(scheme.Water[2], Below(Height, new(-10, 1150), new(300, 1130), new(650, 1166), new(1010, 1136)));
        var color = chance.Range(0, 3);
        foreach (var (x, y) in new[] { (210f, 1080f), (540f, 1130f), (830f, 1070f) })
        {
            color++;
            board.Paint(scheme.Dark, Box(x - 9, y - 150, 18, 130));
            board.Paint(scheme.Light, Polygon(x + 9, y - 140, x + 86, y - 40, x + 9, y - 40));
            using var hull = Closed(x - 116, y - 34, x, y - 22, x + 116, y - 34, x + 74, y + 30, x - 74, y + 30);
            board.Paint(scheme.Accent[color % 4], hull);
            board.Paint(scheme.Light, Cut(hull, Box(x - 130, y - 12, 260, 20)));
        }
    }
}
