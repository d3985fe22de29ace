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
