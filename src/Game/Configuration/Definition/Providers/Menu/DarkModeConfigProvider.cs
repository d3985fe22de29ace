using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;
using Orvane.Framework.Theme.DarkMode.Configuration;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class DarkModeConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new DarkModeConfiguration(
        Platform.IsEditor ? DarkModeImplementationType.Dummy
        : Platform.IsAndroidDevice ? DarkModeImplementationType.Android
        : Platform.IsAppleDevice ? DarkModeImplementationType.IOS
        : DarkModeImplementationType.Dummy);
}
