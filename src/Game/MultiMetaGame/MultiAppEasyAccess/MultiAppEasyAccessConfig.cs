using Orvane.Configuration;

namespace Orvane.MultiMetaGame;

public readonly record struct MultiAppEasyAccessConfig(IReadOnlyList<string> AppsInEasyAccessTab) : IConfig;

public sealed class MultiAppEasyAccessProvider(ISpecificConfiguratorProviders providers)
    : AppKeysGenerator(providers, "EasyAccessAppDefinition", "EasyAccessAppDefinition")
{
    protected override IConfig CreateRecord(IReadOnlyList<string> apps) => new MultiAppEasyAccessConfig(apps);
}
