using Orvane.ContentMaker.Drawings;
using SkiaSharp;
using static Orvane.ContentMaker.Daily.Shapes;

namespace Orvane.ContentMaker.Daily;

/// <summary>What more than one daily picture is painted with.</summary>
internal static class Motifs
{
    /// <summary>Paints a shape that was drawn elsewhere, in another size or upright.</summary>
    public static void PaintAt(this DrawingBoard board, SKMatrix way, SKColor color, SKPath shape)
    {
        using var moved = Moved(shape, way);
        board.Paint(color, moved);
    }

    /// <summary>On the right as it is, and its mirror image on the left.</summary>
    public static void PaintBoth(this DrawingBoard board, float middle, SKColor color, SKPath shape)
    {
        board.Paint(color, shape);
        board.PaintAt(SKMatrix.CreateScale(-1, 1, middle, 0), color, shape);
    }

    /// <summary>A flower seen from above: petals, between them the tips of a second row, and a heart.</summary>
    public static void PaintBlossom(this DrawingBoard board, float x, float y, float radius, int petals, float turn, SKColor color, SKColor inner, SKColor heart)
    {
        var width = radius * 2.5f * MathF.Sin(MathF.PI / petals);
        for (var i = 0; i < petals; i++) board.Paint(color, Petal(x, y, turn + i * 360f / petals, radius, width, 0.62f, 1));
        for (var i = 0; i < petals; i++) board.Paint(inner, Petal(x, y, turn + i * 360f / petals, radius * 0.62f, width * 0.42f, 0.6f, 0.4f));
        board.Paint(heart, Circle(x, y, radius * 0.27f));
    }

    /// <summary>A leaf with one half in the shade.</summary>
    public static void PaintLeaf(this DrawingBoard board, float x, float y, float angle, float length, float width, SKColor color, SKColor shade)
    {
        board.Paint(color, Petal(x, y, angle, length, width, 0.5f, 0.2f));
        board.Paint(shade, HalfPetal(x, y, angle, length, width, 0.5f, 0.2f));
    }
}
