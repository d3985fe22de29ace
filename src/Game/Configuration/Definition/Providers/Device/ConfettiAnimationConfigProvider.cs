/*
 * Leaves the choice of confetti to the SKU alone; neither the platform nor the device is checked
 * here.
 */
using Orvane.Framework.Animations.Config;
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class ConfettiAnimationConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new ConfettiAnimationConfig(SKU.IsConfettiAnimationEnabled);
}
