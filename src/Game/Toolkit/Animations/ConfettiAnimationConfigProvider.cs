/*
 * Builds a ConfettiAnimationConfig from SKU.IsConfettiAnimationEnabled, read again at each
 * GetConfig call.
 */
using Orvane.Toolkit;

namespace Orvane.Configuration.Providers;

public sealed class ConfettiAnimationConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new ConfettiAnimationConfig(SKU.IsConfettiAnimationEnabled);
}
