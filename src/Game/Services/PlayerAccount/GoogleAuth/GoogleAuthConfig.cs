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
