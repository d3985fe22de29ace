/*
 * Carries the switch that lets AppEntryManager react to focus and unpausing, on everywhere but in
 * the editor.
 */
using Orvane.Configuration;

namespace Orvane.Services;

public readonly record struct AppEntryConfig(bool IsSplashScreenEntryManagementEnabled) : IConfig;

public sealed class AppEntryConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AppEntryConfig(!Platform.IsEditor);
}
