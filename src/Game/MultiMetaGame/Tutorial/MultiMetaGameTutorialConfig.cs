using Orvane.Configuration;

namespace Orvane.MultiMetaGame;

public readonly record struct MultiMetaGameTutorialConfig(IReadOnlyList<string> AppsToShowToShowInTutorial) : IConfig;

public sealed class MultiMetaTutorialProvider(ISpecificConfiguratorProviders providers)
    : AppKeysGenerator(providers, "MultiMetaAppsInTutorialDefinition", "MultiMetaAppDefinition")
{
    protected override IConfig CreateRecord(IReadOnlyList<string> apps) => new MultiMetaGameTutorialConfig(apps);
}
