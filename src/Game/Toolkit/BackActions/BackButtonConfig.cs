using Orvane.Configuration;

namespace Orvane.Toolkit;

/// <param name="ExitWarningOnNoActionsEnabled">Going back with nothing left to close asks before it leaves the application.</param>
public readonly record struct BackButtonConfig(bool EnableNativeBackInGameplay, bool ExitWarningOnNoActionsEnabled) : IConfig;

public sealed class BackButtonConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new BackButtonConfig(
        Gameplay.EnableNativeBackButtonGameplay || Platform.IsAppleDevice,
        SKU.EnableExitWarningOnNoActions || !Platform.IsAndroidDevice);
}
