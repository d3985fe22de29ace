using Orvane.UI;

namespace Orvane.Configuration.Providers;

public sealed class LevelAndExpVisual(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new LevelAndExpVisualConfig(Economy.DoesSupportExpLeveling);
}
