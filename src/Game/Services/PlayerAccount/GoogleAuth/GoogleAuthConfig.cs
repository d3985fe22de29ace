/*
 * Builds the settings for signing in with Google from a remote client id and the environment's
 * hosts. CreateConfig fetches the client id and must run first, since GetConfig and
 * CheckConfigResolveAsExpected read its result. When the id is missing, GetConfig leaves the
 * endpoints empty and sets IsDummy, and the check reports false.
 */
using Orvane.Configuration;

namespace Orvane.Services;

/// <param name="IsDummy">Signing in is only simulated.</param>
public readonly record struct GoogleAuthConfig(
    bool IsEnabled,
    bool IsDummy,
    string ClientId,
    string RedirectUri,
    TimeSpan TimeToLoginInBrowser,
    string AuthorizationEndpoint,
    string TokenEndpoint,
    string Issuer = "",
    string KeySetEndpoint = "") : IConfig;

public sealed class GoogleAuthConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private static readonly TimeSpan TimeToLogin = TimeSpan.FromMinutes(3);

    private GenericConfigurationResult<string> clientId;

    /// <summary>
    /// All three must hold; on an Android device with the SKU flag set, an Account of Apple or None
    /// still turns it off.
    /// </summary>
    private bool IsEnabled => Platform.IsAndroidDevice && SKU.IsGoogleAuthEnabled && SignInOffer.Account == PlatformAccount.Usual;

    public override void CreateConfig()
    {
        try
        {
            // Throwing sends an empty id down the same path as a failed read: one log entry and
            // the fallback result.
            clientId = RemoteValues.GetString("GoogleLoginClientId") is { Length: > 0 } id
                ? new(id, false)
                : throw new InvalidOperationException("Client ID is not set in remote values.");
        }
        catch (Exception failure)
        {
            OVL.Error($"Failed to get client ID from remote values: {failure.Message}");
            clientId = new("", true);
        }
    }

    /// <summary>Without a client id signing in is only simulated.</summary>
    public override IConfig GetConfig() => clientId.IsFallbackValue
        ? new GoogleAuthConfig(IsEnabled, IsDummy: true, "", "", TimeToLogin, "", "")
        : new GoogleAuthConfig(
            IsEnabled,
            IsDummy: Platform.IsEditor,
            clientId.Value,
            $"{Application.AppID}:/oauth2redirect",
            TimeToLogin,
            Environment.GetHost("GOOGLE_AUTH"),
            Environment.GetHost("GOOGLE_TOKEN"),
            Environment.GetValue("GOOGLE_ISSUER"),
            Environment.GetHost("GOOGLE_KEYS"));

    public override bool CheckConfigResolveAsExpected() => !clientId.IsFallbackValue;
}
