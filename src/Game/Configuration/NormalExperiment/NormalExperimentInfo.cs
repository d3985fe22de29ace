namespace Orvane.Configuration.Providers;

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
