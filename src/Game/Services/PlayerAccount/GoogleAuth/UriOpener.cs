/*
 * Covers both ends of the trip to Google's page. UriOpener.Open builds the authorization address,
 * opens it and returns a fresh random state. CodeFromUrlParser reads the link that comes back, and
 * GoogleSigner accepts its code only if Find gives the same state.
 */
using System.Security.Cryptography;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Sends the player to the provider's page.</summary>
[LogModule("GOOGLE_AUTH")]
public class UriOpener : OrvaneObject
{
    public const string StateKey = "state";

    private const int StateDigits = 30;

    [Inject] private readonly GoogleAuthConfig _config;

    public string[] Scopes { get; set; } = ["openid"];

    /// <returns>The state that the answering link must bring back.</returns>
    public string Open()
    {
        var state = GenerateCSRFToken();
        SystemActions.Open($"{_config.AuthorizationEndpoint}?client_id={_config.ClientId}&response_type=code&redirect_uri={_config.RedirectUri}"
            + $"&scope={ParseScopesForUri()}&{StateKey}={state}");
        return state;
    }

    /// <summary>
    /// Drawn from a cryptographic generator, so that a state cannot be predicted.
    /// </summary>
    private static string GenerateCSRFToken() => RandomNumberGenerator.GetString("0123456789", StateDigits);

    private string ParseScopesForUri() => string.Join("%20", Scopes);
}

/// <summary>Reads the link with which the provider's page sends the player back.</summary>
[LogModule("GOOGLE_AUTH")]
public class CodeFromUrlParser : OrvaneObject
{
    private const string CodeKey = "code";

    /// <summary>
    /// Null for a link that is not absolute; keys are compared with case, so Code does not match
    /// code.
    /// </summary>
    public static string? Find(string link, string key) =>
        Uri.TryCreate(link, UriKind.Absolute, out var uri) ? FormText.Read(uri.Query).Find(pair => pair.Key == key).Value : null;

    public Optional<string> GetCodeFromUri(string link)
    {
        try
        {
            // Unlike Find, this Uri constructor throws on a malformed link, which keeps a bad link
            // apart from a missing code in the log.
            if (Find(new Uri(link, UriKind.Absolute).OriginalString, CodeKey) is { Length: > 0 } code) return new Optional<string>(code);

            OVL.Info("code not found in URL");
        }
        catch (UriFormatException error)
        {
            OVL.Error("Error parsing URL: " + error.Message);
        }

        return new Optional<string>();
    }
}
