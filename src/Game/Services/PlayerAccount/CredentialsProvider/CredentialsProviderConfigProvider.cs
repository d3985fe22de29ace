/*
 * Produces the sign-in flags from the same expressions as the class of this name in
 * Orvane.Services, but within the namespace of the configuration providers.
 */
using Orvane.Services;

namespace Orvane.Configuration.Providers;

public sealed class CredentialsProviderConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    /// <summary>
    /// A rule changed here must change there too if both are to give equal flags.
    /// </summary>
    public override IConfig GetConfig() => new CredentialsProviderConfig(
        EnableConfigOverride: Platform.IsEditor,
        IsAuthenticationByAppleIdEnabled: (Platform.IsAppleDevice || SignInOffer.Account == PlatformAccount.Apple) && SKU.IsAppleSignInEnabled,
        IsExpressLoginFacebookEnabled: Platform.IsAndroidDevice,
        IsForcedDummyFacebookLogin: Platform.IsEditor,
        IsForcedDummyAppleLogin: Platform.IsEditor,
        IsAppSetIdEnabled: Platform.IsAndroidDevice,
        IsNativeCloudTokenEnabled: Platform.IsAppleDevice,
        IsGoogleLoginEnabled: Platform.IsAndroidDevice && SKU.IsGoogleAuthEnabled && SignInOffer.Account == PlatformAccount.Usual,
        SKU.IsCloudLoginEnabled);
}
