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
        var sun = chance.Range(200, 800);
        board.Paint(scheme.Accent[2], Circle(sun, 150, 96));
        board.Paint(scheme.Light, Circle(sun, 150, 68));
        board.Paint(scheme.Light, Cloud(chance.Range(20, 330), 250, 230, chance));
        board.Paint(scheme.Light, Cloud(chance.Range(560, 760), 150, 210, chance));

        SKColor[] walls = [scheme.Accent[0], scheme.Light, scheme.Accent[1], scheme.Far[1], scheme.Accent[2], scheme.Accent[3], scheme.Water[1]];
        walls = [.. walls.OrderBy(_ => chance.Next())];
        board.Paint(scheme.Water[1], Box(0, Quay, Width, Height));
        board.Paint(scheme.Water[2], Below(Height, new(-10, 1130), new(300, 1110), new(650, 1150), new(1010, 1115)));

        var left = -30f;
        for (var house = 0; left < Width; house++)
        {
            float width = chance.Range(180, 225), top = chance.Range(390, 520);
            PaintHouse(board, chance, scheme, left, top, width, walls[house % walls.Length], walls[(house + 3) % walls.Length]);
            left += width;
        }
        board.Paint(scheme.Far[2], Box(0, Quay - 4, Width, 42));
        for (var i = 0; i < 9; i++) board.Paint(scheme.Far[0], Box(20 + i * 112, Quay + 6, 74, 22, 4));
        for (var i = 0; i < 6; i++) board.Paint(scheme.Water[0], Ellipse(90 + i * 165 + chance.Range(-30, 31), 1010 + i % 3 * 105, chance.Range(60, 95), 11));
        PaintBoat(board, scheme, chance.Range(300, 700), 1090);
        for (var i = 0; i < 3; i++) PaintTree(board, scheme, 110 + i * 380 + chance.Range(-50, 51));
        return board.Drawing;
    }

    private static void PaintHouse(DrawingBoard board, Chance chance, Scheme scheme, float left, float top, float width, SKColor wall, SKColor door)
    {
        board.Paint(wall, Box(left, top, width, Quay - top));
        float middle = left + width / 2, gable = chance.Range(100, 140);
        switch (chance.Range(0, 3))
        {
            case 0:
                board.Paint(scheme.Far[2], Polygon(left - 6, top + 6, middle, top - gable, left + width + 6, top + 6));
                break;
            case 1:
                for (var step = 0; step < 3; step++) board.Paint(wall, Box(left + step * width * 0.17f, top - (step + 1) * 42, width * (1 - step * 0.34f), 60));
                board.Paint(scheme.Dark, Circle(middle, top - 44, 20));
                break;
            default:
                board.Paint(wall, Petal(middle, top + 60, 0, gable + 62, width * 0.96f, 0.5f, 1));
                board.Paint(scheme.Light, Box(left - 3, top - 4, width + 6, 22));
                break;
        }

        var glass = chance.IsHeads() ? scheme.Accent[2] : scheme.Sky[^1];
        if (glass == wall) glass = scheme.Dark;
        var columns = width > 200 ? 3 : 2;
        for (var row = 0; top + 44 + row * 118 < Quay - 210; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                board.Paint(glass, Box(left + width * (column + 0.5f) / columns - 20, top + 44 + row * 118, 40, 72));
            }
        }
        board.Paint(door == wall ? scheme.Dark : door, Box(middle - 30, Quay - 130, 60, 130));
    }

    private static void PaintBoat(DrawingBoard board, Scheme scheme, float x, float y)
    {
        board.Paint(scheme.Dark, Ellipse(x, y + 62, 190, 17));
        board.Paint(scheme.Light, Box(x - 92, y - 62, 150, 70, 10));
        for (var i = 0; i < 3; i++) board.Paint(scheme.Water[2], Box(x - 78 + i * 46, y - 46, 30, 34));
        board.Paint(scheme.Accent[0], Polygon(x - 190, y - 8, x + 190, y - 8, x + 140, y + 62, x - 148, y + 62));
        board.Paint(scheme.Accent[1], Polygon(x - 178, y + 8, x + 178, y + 8, x + 164, y + 28, x - 170, y + 28));
    }

    private static void PaintTree(DrawingBoard board, Scheme scheme, float x)
    {
        board.Paint(scheme.Dark, Box(x - 9, Quay - 150, 18, 156));
        board.Paint(scheme.Leaf[2], Circle(x + 6, Quay - 200, 72));
        board.Paint(scheme.Leaf[1], Circle(x - 8, Quay - 210, 56));
        board.Paint(scheme.Leaf[0], Circle(x - 18, Quay - 226, 26));
    }
}
