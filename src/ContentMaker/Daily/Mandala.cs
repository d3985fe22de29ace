using Orvane.ContentMaker.Drawings;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Rings of petals, arches and pearls around a flower.</summary>
internal static class Mandala
{
    private const float Middle = 500;

    public static FlatDrawing Draw(Random random, Scheme scheme)
    {
        var board = new DrawingBoard(1000, 1000);
        var petals = random.Next(4, 7) * 2;
        var ground = random.Next(3) switch { 0 => scheme.Dark, 1 => scheme.Light, _ => scheme.Sky[0] };
        SKColor[] warm = [.. scheme.Accent.OrderBy(_ => random.Next())], cool = [.. scheme.Leaf.Concat(scheme.Water).OrderBy(_ => random.Next())];
        board.Paint(ground, Box(0, 0, 1000, 1000));

        foreach (var (x, y) in new[] { (0, 0), (1000, 0), (0, 1000), (1000, 1000) })
        {
            for (var i = 0; i < 8; i++) board.Paint(i % 2 == 0 ? cool[0] : cool[1], Petal(x, y, i * 45 + 22.5f, 215, 130, 0.6f, 1));
            board.Paint(warm[1], Circle(x, y, 105));
            board.Paint(scheme.Light, Circle(x, y, 58));
        }

        // From the rim inwards: each ring begins where the next one will cover its feet.
        var turn = 180f / petals;
        Arches(board, petals, 392, 470, warm[0], ground == scheme.Light ? cool[2] : scheme.Light);
        board.Paint(cool[2], Circle(Middle, Middle, 415));
        board.Paint(ground == scheme.Dark ? scheme.Sky[1] : scheme.Sky[^1], Circle(Middle, Middle, 392));

        if (random.Next(2) == 0) Pearls(board, petals * 2, 362, 15, warm[2]);
        Ring(board, petals, turn, 190, 185, cool[0], cool[1], random.Next(2) == 0);
        Ring(board, petals, 0, 170, 175, warm[0], warm[1], random.Next(2) == 0);
        if (random.Next(2) == 0) Buds(board, petals, turn, 300, scheme.Light, warm[3]);

        board.Paint(scheme.Dark, Circle(Middle, Middle, 192));
        board.Paint(cool[3], Circle(Middle, Middle, 174));
        Ring(board, petals, turn, 48, 118, warm[2], scheme.Light, false);
        Ring(board, petals, 0, 40, 92, warm[3], warm[1], true);
        board.Paint(scheme.Dark, Circle(Middle, Middle, 50));
        board.Paint(warm[2], Circle(Middle, Middle, 30));
        return board.Drawing;
    }

    private static void Arches(DrawingBoard board, int count, float foot, float top, SKColor color, SKColor inner)
    {
        var radius = foot * MathF.Sin(MathF.PI / count) * 1.04f;
        for (var i = 0; i < count; i++)
        {
            var centre = Around(Middle, Middle, (i + 0.5f) * 360 / count, foot);
            board.Paint(color, Circle(centre.X, centre.Y, Math.Min(radius, top - foot + 40)));
        }
        for (var i = 0; i < count; i++)
        {
            var centre = Around(Middle, Middle, (i + 0.5f) * 360 / count, foot + 8);
            board.Paint(inner, Circle(centre.X, centre.Y, Math.Min(radius, top - foot + 40) * 0.62f));
        }
    }

    private static void Ring(DrawingBoard board, int count, float turn, float foot, float length, SKColor color, SKColor heart, bool isHalved)
    {
        var width = 2 * MathF.PI * (foot + length * 0.5f) / count * 0.96f;
        for (var i = 0; i < count; i++)
        {
            var angle = turn + i * 360f / count;
            var start = Around(Middle, Middle, angle, foot);
            board.Paint(color, Petal(start.X, start.Y, angle, length, width, 0.5f, 0.4f));
            if (isHalved)
            {
                board.Paint(heart, HalfPetal(start.X, start.Y, angle, length, width, 0.5f, 0.4f));
                continue;
            }
            if (width < 52) continue;
            var inner = Around(Middle, Middle, angle, foot + length * 0.1f);
            board.Paint(heart, Petal(inner.X, inner.Y, angle, length * 0.66f, width * 0.52f, 0.5f, 0.4f));
        }
    }

    private static void Buds(DrawingBoard board, int count, float turn, float distance, SKColor color, SKColor heart)
    {
        for (var i = 0; i < count; i++)
        {
            var centre = Around(Middle, Middle, turn + i * 360f / count, distance);
            board.Paint(color, Circle(centre.X, centre.Y, 30));
            board.Paint(heart, Circle(centre.X, centre.Y, 15));
        }
    }

    private static void Pearls(DrawingBoard board, int count, float distance, float radius, SKColor color)
    {
        for (var i = 0; i < count; i++)
        {
            var centre = Around(Middle, Middle, (i + 0.5f) * 360 / count, distance);
            board.Paint(color, Circle(centre.X, centre.Y, radius));
        }
    }
}
