using Orvane.ContentMaker.Drawings;
using Orvane.Engine;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>Seven halves of fruit on a cloth, seen from above. Fruit keeps its own colours in every scheme.</summary>
internal static class CutFruit
{
    public const int Width = 1000, Height = 1240;

    private static readonly SKColor
        Orange = new(0xf0, 0x82, 0x2c), Apricot = new(0xfb, 0xb0, 0x4c), Yellow = new(0xfb, 0xd8, 0x6a), Cream = new(0xff, 0xf3, 0xdc), Rose = new(0xf0, 0x7a, 0x84),
        Red = new(0xd6, 0x3d, 0x46), Plum = new(0x6d, 0x2c, 0x58), Lime = new(0xbc, 0xd8, 0x62), Green = new(0x6d, 0xac, 0x45), Forest = new(0x2f, 0x6e, 0x4a),
        Brown = new(0x8c, 0x55, 0x36), Seed = new(0x35, 0x20, 0x2c);

    // Seven circles that keep their distance, the largest first, and the three widest places between them.
    private static readonly (float X, float Y, float Radius)[][] Plans =
    [
        [(251, 314, 226), (555, 661, 194), (360, 1035, 172), (723, 1034, 164), (647, 192, 152), (841, 482, 116), (196, 671, 106), (864, 768, 121), (120, 880, 102), (896, 264, 92)],
        [(643, 980, 226), (781, 233, 194), (496, 500, 172), (190, 202, 164), (242, 741, 152), (171, 1034, 116), (814, 626, 106), (472, 128, 116), (128, 488, 113), (360, 1136, 85)],
        [(641, 256, 226), (779, 688, 194), (413, 1025, 172), (310, 533, 164), (794, 1061, 152), (260, 152, 116), (147, 824, 106), (128, 1112, 114), (112, 336, 100), (480, 752, 97)],
        [(252, 621, 226), (774, 606, 194), (714, 1008, 172), (241, 1042, 164), (210, 187, 152), (502, 162, 116), (868, 135, 106), (704, 296, 112), (464, 880, 97), (488, 384, 94)],
        [(722, 267, 226), (484, 1016, 194), (257, 265, 172), (199, 747, 164), (732, 696, 152), (850, 1083, 116), (432, 534, 106), (152, 1088, 134), (104, 496, 92), (904, 872, 82)],
    ];

    public static FlatDrawing Draw(Chance chance, Scheme scheme)
    {
        var board = new DrawingBoard(Width, Height);
        PaintCloth(board, chance, scheme);
        var plan = Plans[chance.Range(0, Plans.Length)];

        // Large ones go to the large places, and no fruit comes twice.
        Action<DrawingBoard, float, float, float, float>[] large = [PaintMelon, PaintPapaya, PaintDragonFruit], middle = [PaintOrange, PaintKiwi, PaintAvocado, PaintPomegranate, PaintGrapefruit], small = [PaintLime, PaintFig, PaintPassionFruit];
        var fruits = large.OrderBy(_ => chance.Next()).Take(2).Concat(middle.OrderBy(_ => chance.Next()).Take(3)).Concat(small.OrderBy(_ => chance.Next()).Take(2)).ToArray();
        for (var i = 0; i < fruits.Length; i++)
        {
            var (x, y, radius) = plan[i];
            fruits[i](board, x, y, radius, chance.Range(0, 360));
        }

        // A flower with its leaves, another one, and a guest.
        var (flowerX, flowerY, size) = plan[7];
        float way = chance.Range(0, 360);
        for (var i = 0; i < 3; i++) board.PaintLeaf(flowerX, flowerY, way + i * 120, size * 1.06f, size * 0.66f, scheme.Leaf[0], scheme.Leaf[1]);
        board.PaintBlossom(flowerX, flowerY, size * 0.52f, 5, way, Cream, Rose, Yellow);
        var guest = chance.Range(8, 10);
        PaintGuest(board, chance.IsHeads(), plan[guest].X, plan[guest].Y, chance.Range(0, 360));
        var (x2, y2, radius2) = plan[17 - guest];
        board.PaintBlossom(x2, y2, radius2 * 0.76f, 5, way + 20, Cream, Rose, Yellow);
        return board.Drawing;
    }

    private static void PaintCloth(DrawingBoard board, Chance chance, Scheme scheme)
    {
        var (cloth, band) = chance.IsHeads() ? (scheme.Water[2], scheme.Water[1]) : (scheme.Far[2], scheme.Far[1]);
        board.Paint(cloth, Box(0, 0, Width, Height));
        var kind = chance.Range(0, 3);
        for (var i = 0; i < 6; i++)
        {
            float at = i * 250 + 62;
            board.Paint(band, kind switch
            {
                0 => Box(at, 0, 125, Height),
                1 => Box(0, at - 2, Width, 125),
                _ => Polygon(at * 1.5f, 0, at * 1.5f + 188, 0, at * 1.5f - Height + 188, Height, at * 1.5f - Height, Height),
            });
        }
        if (chance.IsHeads()) return;

        // Between cloth and fruit, a wooden board of three planks.
        using var wood = Box(100, 108, 800, 1024, 60);
        board.Paint(new SKColor(0xe3, 0xb2, 0x7c), wood);
        board.Paint(new SKColor(0xd4, 0x9d, 0x66), Cut(wood, Box(366, 0, 268, Height)));
    }

    /// <summary>A bee or a ladybird.</summary>
    private static void PaintGuest(DrawingBoard board, bool isBee, float x, float y, float turn)
    {
        void Paint(SKColor color, SKPath shape) => board.Paint(color, Turned(shape, x, y, turn));

        Paint(Seed, Circle(0, -42, 24));
        if (isBee)
        {
            foreach (var side in new[] { 1, -1 }) Paint(Cream, Petal(0, -22, side * 112, 84, 54, 0.65f, 1));
            using var body = Ellipse(0, 8, 34, 52);
            Paint(Yellow, body);
            Paint(Seed, Cut(body, Box(-40, -12, 80, 20)));
            Paint(Seed, Cut(body, Box(-40, 28, 80, 60)));
            return;
        }

        Paint(Red, Circle(0, 6, 50));
        foreach (var side in new[] { 1, -1 })
        {
            Paint(Seed, Circle(side * 25, -10, 12));
            Paint(Seed, Circle(side * 22, 26, 12));
        }
    }

    private static void PaintCitrus(DrawingBoard board, float x, float y, float radius, float turn, int count, SKColor peel, SKColor flesh)
    {
        var rind = MathF.Max(20, radius * 0.12f);
        board.Paint(peel, Circle(x, y, radius));
        board.Paint(Cream, Circle(x, y, radius - rind));
        using var inside = Circle(x, y, radius - 1.8f * rind);
        var half = 180f / count;
        for (var i = 0; i < count; i++)
        {
            // Moved outwards, so that the skin between two segments is equally wide all the way.
            var middle = turn + i * 360f / count;
            SKPoint tip = Around(x, y, middle, 7 / MathF.Sin(half * MathF.PI / 180)), left = Around(tip.X, tip.Y, middle - half, radius * 1.4f), right = Around(tip.X, tip.Y, middle + half, radius * 1.4f);
            board.Paint(flesh, Cut(inside, Polygon(tip.X, tip.Y, left.X, left.Y, right.X, right.Y)));
        }
    }

    private static void PaintOrange(DrawingBoard board, float x, float y, float radius, float turn) => PaintCitrus(board, x, y, radius, turn, 9, Orange, Apricot);

    private static void PaintGrapefruit(DrawingBoard board, float x, float y, float radius, float turn) => PaintCitrus(board, x, y, radius, turn, 10, Yellow, Rose);

    private static void PaintLime(DrawingBoard board, float x, float y, float radius, float turn) => PaintCitrus(board, x, y, radius, turn, 7, Green, Lime);

    private static void PaintKiwi(DrawingBoard board, float x, float y, float radius, float turn)
    {
        board.Paint(Brown, Circle(x, y, radius));
        board.Paint(Green, Circle(x, y, radius * 0.88f));
        board.Paint(Lime, Star(x, y, 10, radius * 0.76f, radius * 0.5f, turn));
        for (var i = 0; i < 10; i++)
        {
            var at = Around(x, y, turn + i * 36 + 18, radius * 0.38f);
            board.Paint(Seed, Petal(at.X, at.Y, turn + i * 36 + 18, 42, 25, 0.6f, 0.8f));
        }
        board.Paint(Cream, Ellipse(x, y, radius * 0.27f, radius * 0.27f));
    }

    private static void PaintMelon(DrawingBoard board, float x, float y, float radius, float turn)
    {
        board.Paint(Forest, Circle(x, y, radius));
        board.Paint(Lime, Circle(x, y, radius * 0.91f));
        board.Paint(Red, Circle(x, y, radius * 0.81f));
        for (var i = 0; i < 10; i++)
        {
            var at = Around(x, y, turn + i * 36, radius * (i % 2 == 0 ? 0.5f : 0.24f));
            board.Paint(Seed, Petal(at.X, at.Y, turn + i * 36, 50, 34, 0.62f, 1));
        }
    }

    private static void PaintPapaya(DrawingBoard board, float x, float y, float radius, float turn)
    {
        SKPath Half(float size) => Turned(Pear(radius * size, 0.7f, 0.22f), x, y, turn);
        board.Paint(Green, Half(1));
        board.Paint(Apricot, Half(0.88f));
        board.Paint(Orange, Half(0.56f));
        foreach (var (across, along) in new[] { (0f, -0.3f), (0f, -0.08f), (-0.17f, 0.08f), (0.17f, 0.08f), (0f, 0.2f), (-0.18f, 0.32f), (0.18f, 0.32f) })
        {
            using var seed = Turned(Circle(across * radius, along * radius, 17), x, y, turn);
            board.Paint(Seed, seed);
        }
    }

    private static void PaintAvocado(DrawingBoard board, float x, float y, float radius, float turn)
    {
        SKPath Half(float size) => Turned(Pear(radius * size, 0.72f, 0.32f), x, y, turn);
        board.Paint(Forest, Half(1));
        board.Paint(Lime, Half(0.87f));
        board.Paint(Yellow, Half(0.68f));
        using var stone = Turned(Circle(0, radius * 0.28f, radius * 0.34f), x, y, turn);
        board.Paint(Brown, stone);
        var glint = Around(x, y, turn + 180, radius * 0.28f);
        board.Paint(Apricot, Circle(glint.X - radius * 0.1f, glint.Y - radius * 0.1f, radius * 0.1f));
    }

    private static void PaintPomegranate(DrawingBoard board, float x, float y, float radius, float turn)
    {
        board.Paint(Red, Circle(x, y, radius));
        board.Paint(Cream, Circle(x, y, radius * 0.88f));
        using var inside = Circle(x, y, radius * 0.78f);
        for (var i = 0; i < 5; i++)
        {
            var middle = turn + i * 72;
            SKPoint tip = Around(x, y, middle, 16), left = Around(tip.X, tip.Y, middle - 36, radius * 1.4f), right = Around(tip.X, tip.Y, middle + 36, radius * 1.4f);
            board.Paint(Plum, Cut(inside, Polygon(tip.X, tip.Y, left.X, left.Y, right.X, right.Y)));
            foreach (var (off, far) in new[] { (-17f, 0.58f), (17f, 0.58f) })
            {
                var at = Around(x, y, middle + off, radius * far);
                board.Paint(Rose, Circle(at.X, at.Y, radius * 0.13f));
            }
        }
    }

    private static void PaintDragonFruit(DrawingBoard board, float x, float y, float radius, float turn)
    {
        for (var i = 0; i < 9; i++) board.Paint(Green, Petal(x, y, turn + i * 40, radius, radius * 0.6f, 0.7f));
        board.Paint(Rose, Circle(x, y, radius * 0.86f));
        board.Paint(Cream, Circle(x, y, radius * 0.72f));
        for (var i = 0; i < 10; i++)
        {
            var at = Around(x, y, turn + i * (i < 7 ? 360f / 7 : 120), radius * (i < 7 ? 0.53f : 0.22f));
            board.Paint(Seed, Circle(at.X, at.Y, 16));
        }
    }

    private static void PaintFig(DrawingBoard board, float x, float y, float radius, float turn)
    {
        SKPath Drop(float size) => Turned(Twofold(0, 0, -radius * size, radius * 0.2f * size, -radius * 0.74f * size, radius * 0.68f * size, -radius * 0.02f * size, radius * 0.72f * size, radius * 0.5f * size, radius * 0.38f * size, radius * 0.86f * size, 0, radius * 0.92f * size), x, y, turn);
        board.Paint(Plum, Drop(1));
        board.Paint(Cream, Drop(0.78f));
        board.Paint(Red, Drop(0.56f));
        foreach (var (across, along) in new[] { (0f, -0.1f), (-0.17f, 0.16f), (0.17f, 0.16f), (0f, 0.34f) })
            board.Paint(Yellow, Turned(Circle(across * radius, along * radius, 11), x, y, turn));
    }

    private static void PaintPassionFruit(DrawingBoard board, float x, float y, float radius, float turn)
    {
        board.Paint(Plum, Circle(x, y, radius));
        board.Paint(Cream, Circle(x, y, radius * 0.84f));
        board.Paint(Yellow, Circle(x, y, radius * 0.68f));
        for (var i = 0; i < 6; i++)
        {
            var at = Around(x, y, turn + i * 60, radius * 0.18f);
            board.Paint(Seed, Petal(at.X, at.Y, turn + i * 60, 40, 24, 0.6f, 1));
        }
    }

    /// <summary>An upright outline that is slimmer above than below.</summary>
    private static SKPath Pear(float radius, float width, float slimness) => Twofold(0, [.. Enumerable.Range(0, 9).SelectMany(i =>
    {
        var (across, up) = MathF.SinCos(i * MathF.PI / 8);
        return new[] { i is 0 or 8 ? 0 : radius * width * across * (1 - slimness * up), -radius * up };
    })]);

    private static SKPath Turned(SKPath shape, float x, float y, float angle) => Moved(shape, SKMatrix.CreateTranslation(x, y).PreConcat(SKMatrix.CreateRotationDegrees(angle)));
}
