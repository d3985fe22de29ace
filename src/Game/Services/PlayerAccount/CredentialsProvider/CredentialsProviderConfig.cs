/*
 * Derives from platform, build and offered account which sign-in ways exist.
 * CredentialsProviderBuilder and AppleIdAuthService read the result to choose their sources.
 */
using Orvane.Configuration;

namespace Orvane.Services;

/// <summary>The ways to sign in that this device and build offer.</summary>
public readonly record struct CredentialsProviderConfig(
    bool EnableConfigOverride,
    bool IsAuthenticationByAppleIdEnabled,
    bool IsExpressLoginFacebookEnabled,
    bool IsForcedDummyFacebookLogin,
    bool IsForcedDummyAppleLogin,
    bool IsAppSetIdEnabled,
    bool IsNativeCloudTokenEnabled,
    bool IsGoogleLoginEnabled,
    bool IsCloudLoginEnabled) : IConfig;

public sealed class CredentialsProviderConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    /// <summary>
    /// On an Android device the offered account decides: Usual allows Google and Apple allows
    /// Apple, each only if the build enables it. The last argument is passed by position, so the
    /// named ones before it must keep the record's order.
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
