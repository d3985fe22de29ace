using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>A large planet with a ring, and around it five small ones, each a world of its own.</summary>
internal static class Planets
{
    public const int Width = 1000, Height = 1240;

    // The large planet comes first, then the small ones; at last the place of a comet.
    private static readonly (float X, float Y, float Radius)[][] Skies =
    [
        [(500, 600, 190), (185, 290, 112), (765, 280, 118), (180, 985, 108), (505, 1080, 112), (825, 990, 110), (400, 150, 60)],
        [(640, 850, 200), (185, 290, 118), (500, 340, 100), (830, 430, 116), (165, 660, 94), (185, 1080, 110), (690, 130, 60)],
        [(370, 420, 200), (815, 270, 108), (850, 765, 112), (175, 905, 112), (500, 985, 108), (770, 1095, 100), (330, 120, 60)],
    ];

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        var glow = scheme.Accent[scheme.Name == "night" ? 0 : 2];
        SKColor[] colors = [.. scheme.Accent.Where(color => color != glow).OrderBy(_ => chance.Next()), glow];
        var places = Skies[chance.Range(0, Skies.Length)];
        var (x, y, radius) = places[0];

        // Night, with the ways of the small planets.
        SKColor sky = Deeper(scheme.Water[2], 0.92f), way = Deeper(scheme.Water[2], 0.6f);
        board.Paint(sky, Box(0, 0, Width, Height));
        for (var i = 3; i >= 0; i--) board.Paint(i % 2 == 0 ? way : sky, Circle(x, y, 300 + i * 130));

        PaintLarge(board, chance, scheme, x, y, radius, colors);
        int[] worlds = [.. Enumerable.Range(0, 7).OrderBy(_ => chance.Next())];
        var taken = new Places();
        taken.Take(x - radius * 2, y - radius, x + radius * 2, y + radius);
        for (var i = 1; i < 6; i++)
        {
            var (worldX, worldY, size) = places[i];
            PaintWorld(board, scheme, worlds[i], worldX, worldY, size, chance.Range(-14, 15), colors);
            taken.Take(worldX - size * 1.1f, worldY - size * 2.2f, worldX + size * 1.1f, worldY + size);
        }

        var comet = places[6];
        board.Paint(colors[0], Petal(comet.X - 30, comet.Y + 12, 68, 260, 100, 0.3f));
        board.Paint(colors[3], Petal(comet.X - 20, comet.Y + 8, 68, 180, 52, 0.3f));
        board.Paint(scheme.Light, Circle(comet.X, comet.Y, 32));
        taken.Take(comet.X - 40, comet.Y - 110, comet.X + 200, comet.Y + 40);
        for (var i = 0; i < 300; i++)
        {
            float starX = chance.Range(50, Width - 50), starY = chance.Range(50, Height - 50), size = chance.Range(26, 38);
            if (taken.TryTake(starX, starY, size, size)) board.Paint(scheme.Light, Star(starX, starY, 4, size, size * 0.42f));
        }
        return board.Drawing;
    }

    /// <summary>Darker without turning grey.</summary>
    private static SKColor Deeper(SKColor color, float part)
    {
        byte Of(byte value) => (byte)(value * (1 - part + part * value / 255));
        return new SKColor(Of(color.Red), Of(color.Green), Of(color.Blue));
    }

    private static void PaintLarge(DrawingBoard board, Chance chance, Scheme scheme, float x, float y, float radius, SKColor[] colors)
    {
        var lean = SKMatrix.CreateRotationDegrees(14, x, y);
        SKPath Lean(SKPath path)
        {
            path.Transform(lean);
            return path;
        }

        using var outer = Lean(Without(Ellipse(x, y, radius * 2, radius * 0.62f), Ellipse(x, y, radius * 1.68f, radius * 0.44f)));
        using var inner = Lean(Without(Ellipse(x, y, radius * 1.7f, radius * 0.45f), Ellipse(x, y, radius * 1.36f, radius * 0.28f)));
        board.Paint(colors[3], outer);
        board.Paint(scheme.Light, inner);

        using var ball = Circle(x, y, radius);
        board.Paint(colors[0], ball);
        if (chance.IsHeads())
            for (var i = -1; i < 2; i++) board.Paint(i == 0 ? colors[2] : colors[1], Cut(ball, Lean(Box(x - 300, y - 26 + i * radius * 0.58f, 600, 52))));
        else
        {
            board.Paint(colors[1], Cut(ball, Lean(Ellipse(x - 20, y - radius * 0.56f, radius * 0.5f, radius * 0.2f))));
            board.Paint(colors[1], Cut(ball, Lean(Ellipse(x + radius * 0.4f, y + radius * 0.66f, radius * 0.6f, radius * 0.2f))));
        }
        // The front of the ring.
        using var front = Lean(Box(x - radius * 2.2f, y, radius * 4.4f, radius));
        board.Paint(colors[3], Cut(outer, front));
        board.Paint(scheme.Light, Cut(inner, front));
    }

    private static void PaintWorld(DrawingBoard board, Scheme scheme, int kind, float x, float y, float radius, float lean, SKColor[] colors)
    {
        // Drawn for a radius of 100 around the middle of a sheet, then brought to its place.
        var matrix = SKMatrix.CreateRotationDegrees(lean).PostConcat(SKMatrix.CreateScale(radius / 100, radius / 100)).PostConcat(SKMatrix.CreateTranslation(x, y));
        using var ball = Circle(0, 0, 100);
        void Paint(SKColor color, SKPath shape) => board.PaintAt(matrix, color, shape);

        void PaintTree(float angle, float size, SKColor color)
        {
            var foot = Around(0, 0, angle, 80);
            Paint(color, Petal(foot.X, foot.Y, angle, size * 3, size * 1.7f, 0.5f, 0.5f));
        }

        switch (kind)
        {
            case 0: // A house, a tree and the sea.
                PaintTree(38, 32, scheme.Leaf[1]);
                Paint(scheme.Light, Box(-44, -150, 76, 70));
                Paint(colors[0], Polygon(-62, -144, -6, -196, 50, -144));
                Paint(colors[3], Box(-20, -132, 28, 44));
                Paint(scheme.Leaf[0], ball);
                Paint(scheme.Water[1], Cut(ball, Closed(-120, 20, -40, 0, 20, 40, 120, 10, 120, 120, -120, 120)));
                break;
            case 1: // A wood.
                foreach (var (angle, size) in new[] { (-74f, 30f), (74f, 30f), (-38f, 36f), (38f, 36f), (0f, 42f) }) PaintTree(angle, size, scheme.Leaf[MathF.Abs(angle) == 38 ? 0 : 1]);
                Paint(scheme.Leaf[2], ball);
                Paint(scheme.Leaf[1], Cut(ball, Closed(-120, 0, -40, 24, 30, -6, 120, 30, 120, 120, -120, 120)));
                break;
            case 2: // Ice, with a mountain.
                Paint(scheme.Water[0], Polygon(-80, -60, -30, -170, 30, -90, 60, -140, 90, -40));
                Paint(scheme.Light, ball);
                Paint(scheme.Water[0], Cut(ball, Closed(-120, 0, -40, 30, 30, 0, 120, 40, 120, 120, -120, 120)));
                break;
            case 3: // Stripes.
                Paint(colors[1], ball);
                for (var i = 0; i < 3; i++) Paint(i == 1 ? scheme.Light : colors[3], Cut(ball, Box(-110, -72 + i * 56, 220, 30)));
                break;
            case 4: // One great flower.
                Paint(scheme.Leaf[0], Stroke(22, new(0, -80), new(0, -160)));
                foreach (var side in new[] { 1, -1 }) Paint(scheme.Leaf[0], Petal(0, -84, side * 62, 84, 44, 0.5f, 0.5f));
                for (var i = 0; i < 6; i++) Paint(colors[0], Petal(0, -168, i * 60, 58, 48, 0.6f, 1));
                Paint(colors[3], Circle(0, -168, 22));
                Paint(colors[2], ball);
                Paint(scheme.Light, Circle(-34, 24, 24));
                Paint(scheme.Light, Circle(38, -16, 18));
                break;
            case 5: // A sea with a boat.
                Paint(scheme.Light, Polygon(6, -200, 66, -118, 6, -118));
                Paint(colors[0], Polygon(-8, -180, -54, -118, -8, -118));
                Paint(colors[1], Closed(-70, -110, 0, -106, 76, -110, 40, -70, -40, -70));
                Paint(scheme.Water[0], ball);
                Paint(scheme.Water[1], Cut(ball, Closed(-120, -10, -50, -30, 0, 0, 50, -30, 120, -10, 120, 120, -120, 120)));
                break;
            default: // Craters.
                Paint(scheme.Far[0], ball);
                foreach (var (dx, dy, size) in new[] { (-36f, -30f, 32f), (40f, 4f, 24f), (-14f, 50f, 24f) }) Paint(scheme.Far[2], Circle(dx, dy, size));
                break;
        }
    }
}
