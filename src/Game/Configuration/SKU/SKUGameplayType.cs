namespace Orvane.Configuration;

public enum SKUGameplayType
{
    SVG_COLORING = 0,
    PUZZLE_BY_NUMBERS = 1,
    BLOCK_JIGSAW = 2,
    DIAMOND_PAINTING = 3,
}
