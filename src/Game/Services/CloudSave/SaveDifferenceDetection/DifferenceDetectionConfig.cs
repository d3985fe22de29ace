namespace Orvane.Services;

/// <summary>How much a local and a cloud save may differ before the player is asked.</summary>
public readonly record struct DifferenceDetectionConfig(
    bool ShouldEnableSimilarityCheck,
    int TransactionAmountLimit,
    int LevelDifferenceThreshold,
    int ArtCountLimit,
    int CollectionCountLimit) : IConfig;
