using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Stars and leaves that grow from the middle up to the corners.</summary>
internal static class Rosette
{
    public const int Width = 1000;
    private const float Middle = 500;

    /// <summary>A great star on a ground of round arches.</summary>
    public static FlatDrawing DrawStar(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Width);
        SKColor[] warm = [.. scheme.Accent.OrderBy(_ => chance.Next())], cool = [scheme.Leaf[1], scheme.Water[1], scheme.Leaf[2], scheme.Water[2]];
        var count = chance.IsHeads() ? 8 : 6;
        board.Paint(cool[3], Box(0, 0, Width, Width));
        PaintCorners(board, warm[1], scheme.Light, cool[1]);

        var half = 180f / count;
        // Behind each valley of the star opens an arch.
        foreach (var (distance, radius, color) in new[] { (330f, 148f, cool[1]), (330f, 112f, scheme.Light), (330f, 74f, warm[1]) })
            for (var i = 0; i < count; i++)
            {
                var at = Around(Middle, Middle, (i + 0.5f) * 2 * half, distance);
                board.Paint(color, Circle(at.X, at.Y, radius * (count == 8 ? 0.82f : 1)));
            }

        PaintPoints(board, count, 0, 486, 250, warm[0], warm[2]);
        PaintPoints(board, count, half, 300, 210, scheme.Light, warm[3]);
        var petal = count == 8 ? 96 : 124;
        for (var i = 0; i < count; i++) board.Paint(cool[2], Petal(Middle, Middle, i * 2 * half, 232, petal, 0.6f, 0.7f));
        for (var i = 0; i < count; i++) board.Paint(warm[1], Petal(Middle, Middle, i * 2 * half, 204, petal * 0.5f, 0.6f, 0.7f));
        PaintHeart(board, count, half, scheme, warm);
        return board.Drawing;
    }

    /// <summary>Leaves and blossoms by turns, without any ring; the longest leaves fill the corners.</summary>
    public static FlatDrawing DrawLeaves(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Width);
        SKColor[] warm = [.. scheme.Accent.OrderBy(_ => chance.Next())];
        var isDark = chance.IsHeads();
        board.Paint(isDark ? scheme.Dark : scheme.Sky[^1], Box(0, 0, Width, Width));
        // Flowers look in from the sides.
        for (var side = 0; side < 4; side++)
        {
            var at = Around(Middle, Middle, side * 90, 500);
            board.PaintBlossom(at.X, at.Y, 128, 8, 0, warm[1], scheme.Light, warm[3]);
        }

        for (var i = 0; i < 4; i++)
            foreach (var side in new[] { -1, 1 }) PaintHalved(board, i * 90 + 45 + side * 20, 520, 150, scheme.Water[1], scheme.Water[2]);
        for (var i = 0; i < 4; i++) PaintHalved(board, i * 90 + 45, 660, 190, scheme.Leaf[0], scheme.Leaf[1]);
        for (var i = 0; i < 4; i++)
        {
            var at = Around(Middle, Middle, i * 90 + 45, 500);
            board.Paint(warm[2], Circle(at.X, at.Y, 34));
        }
        for (var i = 0; i < 8; i++) PaintHalved(board, i * 45 + 22.5f, 330, 130, warm[0], warm[2]);
        for (var i = 0; i < 8; i++) board.Paint(i % 2 == 0 ? scheme.Light : warm[1], Petal(Middle, Middle, i * 45, 270, 118, 0.6f, 0.7f));
        for (var i = 0; i < 8; i++) board.Paint(i % 2 == 0 ? warm[1] : scheme.Light, Petal(Middle, Middle, i * 45, 236, 56, 0.6f, 0.7f));
        PaintHeart(board, 8, 22.5f, scheme, warm);
        return board.Drawing;
    }

    private static void PaintHalved(DrawingBoard board, float angle, float length, float width, SKColor color, SKColor shade)
    {
        board.Paint(color, Petal(Middle, Middle, angle, length, width, 0.6f, 0.4f));
        board.Paint(shade, HalfPetal(Middle, Middle, angle, length, width, 0.6f, 0.4f));
    }

    private static void PaintCorners(DrawingBoard board, SKColor color, SKColor light, SKColor leaf)
    {
        for (var corner = 0; corner < 4; corner++)
        {
            float x = corner % 2 * Width, y = corner / 2 * Width, inwards = corner switch { 0 => 135, 1 => 225, 2 => 45, _ => 315 };
            foreach (var side in new[] { -1, 1 }) board.Paint(leaf, Petal(x, y, inwards + side * 27, 236, 110, 0.6f, 0.6f));
            board.Paint(color, Petal(x, y, inwards, 236, 118, 0.6f, 0.6f));
            board.Paint(light, Circle(x, y, 84));
        }
    }

    private static void PaintPoints(DrawingBoard board, int count, float turn, float tip, float valley, SKColor left, SKColor right)
    {
        for (var i = 0; i < count; i++)
        {
            var angle = turn + i * 360f / count;
            var end = Around(Middle, Middle, angle, tip);
            foreach (var side in new[] { -1, 1 })
            {
                var low = Around(Middle, Middle, angle + side * 180f / count, valley);
                board.Paint(side < 0 ? left : right, Polygon(Middle, Middle, end.X, end.Y, low.X, low.Y));
            }
        }
    }

    private static void PaintHeart(DrawingBoard board, int count, float turn, Scheme scheme, SKColor[] warm)
    {
        board.Paint(scheme.Dark, Circle(Middle, Middle, 128));
        for (var i = 0; i < count; i++) board.Paint(warm[3], Petal(Middle, Middle, turn + i * 360f / count, 112, count == 8 ? 66 : 84, 0.6f, 0.7f));
        board.Paint(scheme.Light, Circle(Middle, Middle, 46));
        board.Paint(warm[0], Circle(Middle, Middle, 24));
    }
}
