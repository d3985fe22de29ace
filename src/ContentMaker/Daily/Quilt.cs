using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Squares of a blanket, each sewn after one of a few old patterns.</summary>
internal static class Quilt
{
    public const int Width = 1000, Height = 1240;
    private const float Edge = 50, Field = 300;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        SKColor[] colors = [.. scheme.Accent.Concat([scheme.Leaf[1], scheme.Water[2]]).OrderBy(_ => chance.Next())];
        board.Paint(scheme.Dark, Box(0, 0, Width, Height));
        for (var i = 0; i < 25; i++)
            for (var side = 0; side < 2; side++)
                board.Paint(i % 2 == 0 ? colors[4] : scheme.Light, Box(side * (Width - 32), i * 49.6f, 32, 49.6f));

        Action<DrawingBoard, Scheme, SKColor[], float, float>[] patterns = [Star, Flower, Cross, Heart, Wheel];
        var first = chance.Range(0, patterns.Length);
        var second = (first + 1 + chance.Range(0, patterns.Length - 1)) % patterns.Length;
        for (var row = 0; row < 4; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                float x = Edge + column * Field, y = 20 + row * Field;
                var isOdd = (row + column) % 2 == 1;
                board.Paint(isOdd ? scheme.Light : scheme.Sky[^1], Box(x + 9, y + 9, Field - 18, Field - 18));
                SKColor[] turned = [.. colors.Skip((row + 2 * column) % 3).Concat(colors)];
                patterns[isOdd ? first : second](board, scheme, turned, x + Field / 2, y + Field / 2);
            }
        }
        return board.Drawing;
    }

    private static void Star(DrawingBoard board, Scheme scheme, SKColor[] colors, float x, float y)
    {
        for (var i = 0; i < 8; i++)
        {
            SKPoint side = Around(x, y, i * 45 - 22.5f, 64), tip = Around(x, y, i * 45, 134), other = Around(x, y, i * 45 + 22.5f, 64);
            board.Paint(colors[0], Polygon(x, y, side.X, side.Y, tip.X, tip.Y));
            board.Paint(colors[1], Polygon(x, y, tip.X, tip.Y, other.X, other.Y));
        }
        board.Paint(scheme.Light, Circle(x, y, 22));
    }

    private static void Flower(DrawingBoard board, Scheme scheme, SKColor[] colors, float x, float y)
    {
        for (var i = 0; i < 4; i++) board.Paint(scheme.Leaf[1], Petal(x, y, 45 + i * 90, 158, 54));
        for (var i = 0; i < 4; i++) board.Paint(colors[0], Petal(x, y, i * 90, 128, 104, 0.62f, 1));
        for (var i = 0; i < 4; i++) board.Paint(colors[2], Petal(x, y, i * 90, 84, 50, 0.62f, 1));
        board.Paint(colors[1], Circle(x, y, 32));
    }

    private static void Cross(DrawingBoard board, Scheme scheme, SKColor[] colors, float x, float y)
    {
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                float left = x - 126 + column * 84, top = y - 126 + row * 84;
                if ((row + column) % 2 == 0)
                {
                    board.Paint(colors[row == 1 ? 2 : 0], Box(left, top, 84, 84));
                    continue;
                }
                board.Paint(colors[1], Polygon(left, top, left + 84, top, left + 42, top + 42));
                board.Paint(colors[1], Polygon(left, top + 84, left + 84, top + 84, left + 42, top + 42));
                board.Paint(scheme.Dark, Polygon(left, top, left, top + 84, left + 42, top + 42));
                board.Paint(scheme.Dark, Polygon(left + 84, top, left + 84, top + 84, left + 42, top + 42));
            }
        }
        board.Paint(scheme.Light, Circle(x, y, 24));
    }

    private static void Heart(DrawingBoard board, Scheme scheme, SKColor[] colors, float x, float y)
    {
        board.Paint(colors[2], Circle(x, y, 132));
        board.Paint(colors[0], HeartShape(x, y, 1));
        board.Paint(colors[1], HeartShape(x, y, 0.58f));
        for (var i = 0; i < 4; i++)
        {
            var corner = Around(x, y, 45 + i * 90, 160);
            board.Paint(scheme.Leaf[1], Circle(corner.X, corner.Y, 20));
        }
    }

    private static SKPath HeartShape(float x, float y, float size)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(x, y + 96 * size);
        path.CubicTo(x - 170 * size, y - 20 * size, x - 70 * size, y - 130 * size, x, y - 44 * size);
        path.CubicTo(x + 70 * size, y - 130 * size, x + 170 * size, y - 20 * size, x, y + 96 * size);
        path.Close();
        return path.Detach();
    }

    private static void Wheel(DrawingBoard board, Scheme scheme, SKColor[] colors, float x, float y)
    {
        for (var i = 0; i < 12; i++)
        {
            SKPoint from = Around(x, y, i * 30, 134), to = Around(x, y, i * 30 + 30, 134);
            board.Paint(colors[i % 3], Polygon(x, y, from.X, from.Y, to.X, to.Y));
        }
        board.Paint(scheme.Light, Circle(x, y, 66));
        board.Paint(colors[3], Circle(x, y, 42));
    }
}
