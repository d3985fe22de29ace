/*
 * Tells which step SVGPathData drew last, so that it can see what a move or a smooth curve
 * follows; it stores relative steps as their _Abs kinds, and starts from Unknown.
 */
namespace Orvane.Gameplays.Coloring;

public enum SVGPathSegTypes : short
{
    Unknown = 0,
    Close = 1,
    MoveTo_Abs = 2,
    MoveTo_Rel = 3,
    LineTo_Abs = 4,
    LineTo_Rel = 5,
    CurveTo_Cubic_Abs = 6,
    CurveTo_Cubic_Rel = 7,
    CurveTo_Quadratic_Abs = 8,
    CurveTo_Quadratic_Rel = 9,
    Arc_Abs = 10,
    Arc_Rel = 11,
    LineTo_Horizontal_Abs = 12,
    LineTo_Horizontal_Rel = 13,
    LineTo_Vertical_Abs = 14,
    LineTo_Vertical_Rel = 15,
    CurveTo_Cubic_Smooth_Abs = 16,
    CurveTo_Cubic_Smooth_Rel = 17,
    CurveTo_Quadratic_Smooth_Abs = 18,
    CurveTo_Quadratic_Smooth_Rel = 19,
}
