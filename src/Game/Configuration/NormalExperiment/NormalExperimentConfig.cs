namespace Orvane.Configuration;

/// <summary>The variation of the whole economy that this player belongs to.</summary>
public readonly record struct NormalExperimentConfig(
    int ExperimentNumber,
    string ExperimentName,
    IReadOnlyList<int> AvailableExperimentNumbers,
    bool IsAdExperiment,
    EconomyExperimentVariantType EconomyVariantType,
    ContentUnlockingModeEnum ContentUnlockingMode,
    bool EnableBanners,
    int CoinsOnStart) : IConfig;
