using Orvane.Toolkit;

namespace Orvane.Configuration.Providers;

public sealed class DarkModeConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new DarkModeConfiguration(
        Platform.IsEditor ? DarkModeImplementationType.Dummy
        : Platform.IsAndroidDevice ? DarkModeImplementationType.Android
        : Platform.IsAppleDevice ? DarkModeImplementationType.IOS
        : DarkModeImplementationType.Dummy);
}
