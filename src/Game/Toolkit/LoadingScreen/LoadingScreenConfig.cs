using Orvane.Configuration;

namespace Orvane.Toolkit;

/// <param name="HideLoadingScreenBeforeGameplayRun">The loading screen goes before the gameplay starts, not after.</param>
public sealed record LoadingScreenConfig(bool HideLoadingScreenBeforeGameplayRun) : IConfig;

public sealed class LoadingScreenConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new LoadingScreenConfig(Gameplay.HideLoadingScreenBeforeRunGameplay);
}
