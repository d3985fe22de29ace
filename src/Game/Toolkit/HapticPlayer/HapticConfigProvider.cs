/*
 * Builds the haptics config from the game's own switch, Gameplay.HapticsEnabled.
 */
using Orvane.Toolkit;

namespace Orvane.Configuration.Providers;

public sealed class HapticConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new HapticsConfig(Gameplay.HapticsEnabled);
}
