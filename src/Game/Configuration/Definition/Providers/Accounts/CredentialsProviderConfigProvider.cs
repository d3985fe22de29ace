/*
 * Decides from the platform and the SKU which ways of signing in are offered.
 */
using Orvane.Framework;

namespace Orvane.Configuration.Providers;

public sealed class CredentialsProviderConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    /// <summary>
    /// Apple and Google sign-in need both their platform and the SKU's switch. The last argument
    /// has no name, so the named ones before it must stay in the order of the parameters.
    /// </summary>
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
