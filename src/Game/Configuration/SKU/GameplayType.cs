namespace Orvane.Configuration;

/// <summary>The gameplay that a build is made for. The numbers are shared with stored data and backends; 3 is free.</summary>
public enum GameplayType
{
    Dummy = 0,
    Coloring = 1,
    Jigsaw = 2,
    BlockJigsaw = 4,
    DiamondPainting = 5,
    CrossStitch = 6,
}
