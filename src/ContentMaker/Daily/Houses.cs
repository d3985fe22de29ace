using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A row of old town houses and what the canal makes of them.</summary>
internal static class Houses
{
    public const int Width = 1000, Height = 1300;
    private const float Quay = 920;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        board.Paint(scheme.Sky[0], Box(0, 0, Width, Height));
        for (var band = 1; band < 4; band++)
            board.Paint(scheme.Sky[band], Below(Height, [.. Enumerable.Range(0, 5).Select(i => new SKPoint(-20 + i * 260, band * 175 + chance.Range(-30, 31)))]));
        var sun = chance.Range(0, 3);
        for (var place = 0; place < 3; place++)
        {
            float x = 170 + place * 330 + chance.Range(-25, 26);
            if (place != sun)
            {
                board.Paint(scheme.Light, Cloud(x - 110, chance.Range(170, 250), 220, chance));
                continue;
            }
            board.Paint(scheme.Accent[2], Circle(x, 160, 96));
            board.Paint(scheme.Light, Circle(x, 160, 68));
        }

        SKColor[] walls = [scheme.Accent[0], scheme.Light, scheme.Accent[1], scheme.Far[1], scheme.Accent[2], scheme.Accent[3], scheme.Water[1]];
        walls = [.. walls.OrderBy(_ => chance.Next())];
        board.Paint(scheme.Water[1], Box(0, Quay, Width, Height));
        board.Paint(scheme.Water[2], Below(Height, new(-10, 1130), new(300, 1110), new(650, 1150), new(1010, 1115)));

        // Houses stand side by side from edge to edge, and trees where two of them meet.
        float[] corners = [0, .. Enumerable.Range(1, 4).Select(i => i * 200f + chance.Range(-7, 8)), Width];
        for (var house = 0; house < 5; house++)
            PaintHouse(board, chance, scheme, corners[house], chance.Range(390, 520), corners[house + 1] - corners[house], walls[house], walls[house + 2]);
        board.Paint(scheme.Far[2], Box(0, Quay - 4, Width, 42));
        for (var i = 0; i < 9; i++) board.Paint(scheme.Far[0], Box(20 + i * 112, Quay + 6, 74, 22, 4));
        var taken = new Places();
        var boat = chance.Range(300, 700);
        taken.Take(boat - 190, 1020, boat + 190, 1170);
        PaintBoat(board, scheme, boat, 1090);
        for (var i = 0; i < 20; i++)
        {
            float x = chance.Range(60, 940), y = (i % 4) switch { 0 => 995, 1 => 1050, 2 => 1195, _ => 1250 }, half = chance.Range(60, 95);
            if (taken.TryTake(x, y, half, 11)) board.Paint(scheme.Water[0], Ellipse(x, y, half, 11));
        }
        var bare = chance.Range(1, 6);
        for (var corner = 1; corner < 5; corner++)
            if (corner != bare) PaintTree(board, scheme, corners[corner]);
        return board.Drawing;
    }

    private static void PaintHouse(DrawingBoard board, Chance chance, Scheme scheme, float left, float top, float width, SKColor wall, SKColor door)
    {
        board.Paint(wall, Box(left, top, width, Quay - top));
        float middle = left + width / 2, gable = chance.Range(100, 140);
        switch (chance.Range(0, 3))
        {
            case 0:
                board.Paint(scheme.Far[2], Polygon(left, top, middle, top - gable, left + width, top));
                break;
            case 1:
                for (var step = 0; step < 3; step++) board.Paint(wall, Box(left + step * width * 0.17f, top - (step + 1) * 42, width * (1 - step * 0.34f), 60));
                board.Paint(scheme.Dark, Circle(middle, top - 44, 20));
                break;
            default:
                board.Paint(wall, Petal(middle, top + 60, 0, gable + 62, width * 0.96f, 0.5f, 1));
                board.Paint(scheme.Light, Box(left, top - 4, width, 22));
                break;
        }

        var glass = chance.IsHeads() ? scheme.Accent[2] : scheme.Sky[^1];
        if (glass == wall) glass = scheme.Dark;
        var columns = width > 200 ? 3 : 2;
        for (var row = 0; top + 44 + row * 118 < Quay - 258; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                board.Paint(glass, Box(left + width * (column + 0.5f) / columns - 20, top + 44 + row * 118, 40, 72));
            }
        }
        board.Paint(door == wall ? scheme.Dark : door, Box(middle - 27, Quay - 130, 54, 130));
    }

    private static void PaintBoat(DrawingBoard board, Scheme scheme, float x, float y)
    {
        board.Paint(scheme.Dark, Ellipse(x, y + 62, 190, 17));
        board.Paint(scheme.Light, Box(x - 92, y - 62, 150, 70, 10));
        for (var i = 0; i < 3; i++) board.Paint(scheme.Water[2], Box(x - 78 + i * 46, y - 46, 30, 34));
        using var hull = Polygon(x - 190, y - 8, x + 190, y - 8, x + 140, y + 62, x - 148, y + 62);
        board.Paint(scheme.Accent[0], hull);
        board.Paint(scheme.Accent[1], Cut(hull, Box(0, y + 10, Width, 22)));
    }

    private static void PaintTree(DrawingBoard board, Scheme scheme, float x)
    {
        board.Paint(scheme.Dark, Box(x - 9, Quay - 100, 18, 106));
        board.Paint(scheme.Leaf[2], Circle(x, Quay - 124, 51));
        board.Paint(scheme.Leaf[0], Circle(x - 9, Quay - 133, 25));
    }
}
