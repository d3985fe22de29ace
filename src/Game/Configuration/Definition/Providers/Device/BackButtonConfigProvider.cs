/*
 * Sets two back button switches. The first is on for Apple devices whatever the gameplay says; the
 * second is off only on Android devices whose SKU does not enable the exit warning.
 */
using Orvane.Framework.BackActions.Config;
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class BackButtonConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new BackButtonConfig(
        Gameplay.EnableNativeBackButtonGameplay || Platform.IsAppleDevice,
        SKU.EnableExitWarningOnNoActions || !Platform.IsAndroidDevice);
}
