using Orvane.Framework.Configuration.Configs;

namespace Orvane.RidevaZazer.Framework.LoadingScreen.Config;

/// <param name="HideLoadingScreenBeforeGameplayRun">The loading screen goes before the gameplay starts, not after.</param>
public sealed record LoadingScreenConfig(bool HideLoadingScreenBeforeGameplayRun) : IConfig;
