namespace Orvane.Configuration;

/// <summary>The numbered variation of the whole economy that this player belongs to.</summary>
public interface INormalExperimentProvider
{
    int ActiveExperiment { get; }
    string ActiveExperimentName { get; }
    IReadOnlyList<int> AvailableExperiments { get; }
    bool IsAdExperiment { get; }
    EconomyExperimentVariantType EconomyVariantType { get; }
    ContentUnlockingModeEnum ContentUnlockingMode { get; }
    bool EnableBanners { get; }
    int CoinsOnStart { get; }
}
