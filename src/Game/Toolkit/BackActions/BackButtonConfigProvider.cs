using Orvane.Toolkit;

namespace Orvane.Configuration.Providers;

public sealed class BackButtonConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new BackButtonConfig(
        Gameplay.EnableNativeBackButtonGameplay || Platform.IsAppleDevice,
        SKU.EnableExitWarningOnNoActions || !Platform.IsAndroidDevice);
}
