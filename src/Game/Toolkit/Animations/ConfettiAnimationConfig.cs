/*
 * Reads SKU.IsConfettiAnimationEnabled anew at each GetConfig call and hands it out as a small
 * immutable config.
 */
using Orvane.Configuration;

namespace Orvane.Toolkit;

public readonly record struct ConfettiAnimationConfig(bool ShouldPlay) : IConfig;

public sealed class ConfettiAnimationConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new ConfettiAnimationConfig(SKU.IsConfettiAnimationEnabled);
}
