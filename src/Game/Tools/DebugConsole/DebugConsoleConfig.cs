/*
 * Carries the current game's type to the console, where DebugConsoleTabsManager compares it with
 * each page's activeSkus.
 */
using Orvane.Configuration;

namespace Orvane.Tools;

public readonly record struct DebugConsoleConfig(GameplayType CurrentSku) : IConfig;

public sealed class DebugConsoleConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<DebugConsoleConfig>(providers)
{
    protected override DebugConsoleConfig Create() => new(GameplayType);
}
