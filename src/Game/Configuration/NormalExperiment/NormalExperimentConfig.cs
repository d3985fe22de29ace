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

public sealed class NormalExperimentInfo(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private int number;

    public override void CreateConfig()
    {
        number = NormalExperiment.ActiveExperiment;
        OVL.Info($"Loading normal experiment- number: {number}");
    }

    public override IConfig GetConfig() => new NormalExperimentConfig(
        number,
        NormalExperiment.ActiveExperimentName,
        NormalExperiment.AvailableExperiments,
        NormalExperiment.IsAdExperiment,
        NormalExperiment.EconomyVariantType,
        NormalExperiment.ContentUnlockingMode,
        NormalExperiment.EnableBanners,
        NormalExperiment.CoinsOnStart);
}
