/*
 * Carries whether the game has haptics at all, a value read from Gameplay.HapticsEnabled.
 */
using Orvane.Configuration;

namespace Orvane.Toolkit;

public record struct HapticsConfig(bool IsEnabled) : IConfig;

public sealed class HapticConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new HapticsConfig(Gameplay.HapticsEnabled);
}
