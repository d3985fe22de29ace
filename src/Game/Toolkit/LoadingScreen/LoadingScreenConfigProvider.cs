/*
 * Builds the loading screen's configuration by copying one gameplay setting into a new record at
 * each call.
 */
using Orvane.Toolkit;

namespace Orvane.Configuration.Providers;

public sealed class LoadingScreenConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new LoadingScreenConfig(Gameplay.HideLoadingScreenBeforeRunGameplay);
}
