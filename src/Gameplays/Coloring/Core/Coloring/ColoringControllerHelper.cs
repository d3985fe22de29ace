/*
 * Turns the spots just coloured and their progress changes into two rectangles around the same
 * touched area, which differ only in the margin constant. ColoringController collects the first
 * for its texture refresh and hands the second to the RenderingViewController.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Works out which part of the picture a change touches.</summary>
public static class ColoringControllerHelper
{
    public readonly record struct RectsResult(Rect backgroundTextureRect, Rect rectToRender);

    /// <summary>More than any picture has.</summary>
    private static Rect GetMaxSizeRect => new(0, 0, 99999, 99999);

    public static RectsResult GetRects(List<ProgressChange> changes, List<SVGObject> spots, ArtEditor artEditor)
    {
        var touched = new FoldingRect();
        // Without spots the huge rectangle stands in, so touched is never empty when it is read
        // below; FoldingRect logs an error on an empty read.
        if (spots.Count == 0) touched.CombineWith(GetMaxSizeRect);
        foreach (var spot in spots)
        {
            touched.CombineWith(spot.Rect);
            // Those flow into it from now on.
            foreach (var neighbour in spot.Neighbours)
                if (neighbour.Paintable.visibility == SVGVisibility.Visible) touched.CombineWith(neighbour.Rect);
        }

        // A change that refreshes its entire shape reaches beyond the coloured spots, so the
        // shape's own rectangle joins in; an ID without a path adds nothing.
        foreach (var change in changes)
            if (change.RefreshEntireShape && artEditor.GetShapePath(change.ShapeID) is { } shape) touched.CombineWith(shape.Rect);

        return new RectsResult(
            touched.Rect.Resized(RenderingViewController.RENDERING_TEXTURE_ADDITIONAL_RATIO, RenderingViewController.RENDERING_TEXTURE_ADDITIONAL_RATIO),
            touched.Rect.Resized(RenderingViewController.RENDERING_SHAPE_ADDITIONAL_RATIO, RenderingViewController.RENDERING_SHAPE_ADDITIONAL_RATIO));
    }
}
