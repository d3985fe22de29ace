using Orvane.Configuration;

namespace Orvane.UI;

public readonly record struct LevelAndExpVisualConfig(bool IsExpEnable) : IConfig;

public sealed class LevelAndExpVisual(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new LevelAndExpVisualConfig(Economy.DoesSupportExpLeveling);
}
