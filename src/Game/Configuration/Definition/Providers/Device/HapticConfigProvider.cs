/*
 * Takes the haptics switch from the gameplay's settings as it is, without asking here what the
 * device can do.
 */
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;
using Orvane.Framework.HapticPlayer.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class HapticConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new HapticsConfig(Gameplay.HapticsEnabled);
}
