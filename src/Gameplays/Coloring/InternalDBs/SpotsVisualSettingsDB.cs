namespace Orvane.Gameplays.Coloring;

/// <summary>How spots look when they are coloured.</summary>
public sealed class SpotsVisualSettingsDB : DataAsset
{
    [Field] private int roundDensity = 3;
    [Field] private bool mergeWithNeighbours = true;
    [Field] private bool mergeSpotsOnShapeEdges = true;
    [Field] private float radiusMaxSizeRatio = 1.1f;

    /// <summary>Points added to each edge to make it round; 0 leaves the spots that a border has cut as they are.</summary>
    public int RoundDensity => roundDensity;

    /// <summary>Coloured spots flow into coloured neighbours.</summary>
    public bool MergeWithNeighbours => mergeWithNeighbours;

    /// <summary>So do those that a border has cut.</summary>
    public bool MergeSpotsOnShapeEdges => mergeSpotsOnShapeEdges;

    /// <summary>Each spot is larger than its hexagon by a chance up to this factor.</summary>
    public float RadiusMaxSizeRatio => radiusMaxSizeRatio;
}
