/*
 * Derives bar width and distance from the size of the picture, then moves and scales four bars so
 * that they close at the corners.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Four thin bars along the edges of the picture.</summary>
public sealed class ArtBorder : OrvaneSceneObject
{
    [Field] private Node leftBorder = null!;
    [Field] private Node rightBorder = null!;
    [Field] private Node upperBorder = null!;
    [Field] private Node bottomBorder = null!;

    public void SetBorders(Bounds artBounds)
    {
        var width = DesignateBorderWidth(artBounds);
        // For a picture of 300 by 400 the diagonal is 500, the width 1.25 and the gap 0.5. Bars of
        // unit size then overlap the picture by 0.125, and the side bars are 402.25 high, level
        // with the outer edges of the others.
        var gap = 0.4f * width;
        var (center, reach, size) = (artBounds.Center, artBounds.Extents, artBounds.Size);
        Place(leftBorder, center.X - reach.X - gap, center.Y, width, 2 * gap + width + size.Y);
        Place(rightBorder, center.X + reach.X + gap, center.Y, width, 2 * gap + width + size.Y);
        Place(upperBorder, center.X, center.Y + reach.Y + gap, 2 * gap + width + size.X, width);
        Place(bottomBorder, center.X, center.Y - reach.Y - gap, 2 * gap + width + size.X, width);
    }

    /// <summary>
    /// The lower limit applies to diagonals under 20.
    /// </summary>
    private static float DesignateBorderWidth(Bounds artBounds) => Math.Max(new Vector2(artBounds.Size.X, artBounds.Size.Y).Length() / 400, 0.05f);

    private static void Place(Node bar, float x, float y, float width, float height)
    {
        bar.LocalPosition = new Vector3(x, y, 0);
        bar.LocalScale = new Vector3(width, height, 1);
    }
}
