namespace Orvane.Services;

/// <summary>The gameplay of an application of the family. 3 is free.</summary>
public enum GameplaySkuType
{
    Dummy = 0,
    Coloring = 1,
    Jigsaw = 2,
    BlockJigsaw = 4,
    DiamondPainting = 5,
    CrossStitch = 6,
}
