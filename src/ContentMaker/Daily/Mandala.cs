using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Rings of petals, arches and pearls around a flower.</summary>
internal static class Mandala
{
    private const float Middle = 500;

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(1000, 1000);
        var petals = chance.Range(4, 7) * 2;
        var ground = chance.Range(0, 3) switch { 0 => scheme.Dark, 1 => scheme.Light, _ => scheme.Sky[0] };
        SKColor[] warm = [.. scheme.Accent.OrderBy(_ => chance.Next())], cool = [.. scheme.Leaf.Concat(scheme.Water).OrderBy(_ => chance.Next())];
        board.Paint(ground, Box(0, 0, 1000, 1000));

        for (var corner = 0; corner < 4; corner++)
        {
            float x = corner % 2 * 1000, y = corner / 2 * 1000, inwards = corner switch { 0 => 135, 1 => 225, 2 => 45, _ => 315 };
            board.Paint(cool[0], Petal(x, y, inwards - 22.5f, 215, 130, 0.6f, 1));
            board.Paint(cool[1], Petal(x, y, inwards + 22.5f, 215, 130, 0.6f, 1));
            board.Paint(warm[1], Circle(x, y, 105));
            board.Paint(scheme.Light, Circle(x, y, 58));
        }

        // From the rim inwards: each ring begins where the next one will cover its feet.
        Arches(board, petals, 392, 470, warm[0], ground == scheme.Light ? cool[2] : scheme.Light);
        board.Paint(cool[2], Circle(Middle, Middle, 415));
        board.Paint(ground == scheme.Dark ? scheme.Sky[1] : scheme.Sky[^1], Circle(Middle, Middle, 392));

        // The petals behind stand without a gap at their feet, and show between those in front and beyond them.
        var isHalved = chance.IsHeads();
        if (chance.IsHeads()) Dots(board, petals, 0, 363, 15, warm[2]);
        Ring(board, petals, 0.5f, 150, 376, 1.04f, 1.04f, cool[0], isHalved ? cool[1] : cool[0]);
        if (!isHalved)
        {
            Dots(board, petals, 0.5f, 318, 28, scheme.Light);
            Dots(board, petals, 0.5f, 318, 13, warm[3]);
        }
        isHalved = chance.IsHeads();
        Ring(board, petals, 0, 150, 334, 0.42f, 0.8f, warm[0], isHalved ? warm[1] : warm[0]);
        if (!isHalved) Ring(board, petals, 0, 216, 304, 0, 0.46f, warm[1], warm[1]);

        board.Paint(scheme.Dark, Circle(Middle, Middle, 192));
        board.Paint(cool[3], Circle(Middle, Middle, 174));
        Ring(board, petals, 0.5f, 40, 160, 1.04f, 1.04f, warm[2], scheme.Light);
        Ring(board, petals, 0, 40, 122, 1.04f, 1.04f, warm[3], warm[3]);
        board.Paint(scheme.Dark, Circle(Middle, Middle, 62));
        board.Paint(warm[2], Circle(Middle, Middle, 38));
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

    /// <summary>Petals with a left and a right half. Their widths, at the foot and at the belly, are shares of the room that each petal has.</summary>
    /// <param name="turn">By how many petals the ring is turned.</param>
    private static void Ring(DrawingBoard board, int count, float turn, float foot, float tip, float footWidth, float width, SKColor left, SKColor right)
    {
        for (var i = 0; i < count; i++)
        {
            if (left == right) board.Paint(left, Outline(i, -1, 1));
            else
            {
                board.Paint(left, Outline(i, -1, 0));
                board.Paint(right, Outline(i, 0, 1));
            }
        }

        SKPath Outline(int petal, int from, int to)
        {
            SKPoint At(float distance, float side) => Around(Middle, Middle, (petal + turn + side / 2) * 360 / count, distance);
            SKPoint Along(float part, float side) => At(foot + (tip - foot) * part, side * width);

            using var path = new SKPathBuilder();
            path.MoveTo(At(foot, from * footWidth));
            path.CubicTo(Along(0.4f, from), Along(0.86f, from), At(tip, 0));
            path.CubicTo(Along(0.86f, to), Along(0.4f, to), At(foot, to * footWidth));
            path.Close();
            return path.Detach();
        }
    }

    private static void Dots(DrawingBoard board, int count, float turn, float distance, float radius, SKColor color)
    {
        for (var i = 0; i < count; i++)
        {
            var centre = Around(Middle, Middle, (i + turn) * 360 / count, distance);
            board.Paint(color, Circle(centre.X, centre.Y, radius));
        }
    }
}
