/*
 * Gives the debug console record the gameplay type, which is its only input.
 */
using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class DebugConsoleConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<DebugConsoleConfig>(providers)
{
    protected override DebugConsoleConfig Create() => new(GameplayType);
}
