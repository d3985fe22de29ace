using Orvane.Framework.BackendServices.PlayerAccount.CredentialsProvider.Config;
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class CredentialsProviderConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new CredentialsProviderConfig(
        EnableConfigOverride: Platform.IsEditor,
        IsAuthenticationByAppleIdEnabled: Platform.IsAppleDevice && SKU.IsAppleSignInEnabled,
        IsExpressLoginFacebookEnabled: Platform.IsAndroidDevice,
        IsForcedDummyFacebookLogin: Platform.IsEditor,
        IsForcedDummyAppleLogin: Platform.IsEditor,
        IsAppSetIdEnabled: Platform.IsAndroidDevice,
        IsNativeCloudTokenEnabled: Platform.IsAppleDevice,
        IsGoogleLoginEnabled: Platform.IsAndroidDevice && SKU.IsGoogleAuthEnabled,
        SKU.IsCloudLoginEnabled);
}
