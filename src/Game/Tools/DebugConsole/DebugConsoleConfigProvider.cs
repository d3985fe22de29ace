/*
 * Builds the console's config from the GameplayType that the provider gets from its base class.
 */
using Orvane.Tools;

namespace Orvane.Configuration.Providers;

public sealed class DebugConsoleConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<DebugConsoleConfig>(providers)
{
    protected override DebugConsoleConfig Create() => new(GameplayType);
}
