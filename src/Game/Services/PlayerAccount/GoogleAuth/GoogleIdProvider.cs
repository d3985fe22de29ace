/*
 * Turns the code from the browser into the player's Google id in two requests. GetGoogleId posts
 * the code to the token endpoint, takes id_token out of the JSON answer and passes it to
 * ParseGoogleIdFromToken, which fetches the provider's keys and has Verify check the token in a
 * job. A step that fails yields none instead of throwing its reason at the caller, who has to look
 * in the log for it.
 */
using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Tokens;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Changes an authorization code for a signed token, and takes the player's id from it once the signature holds.</summary>
[LogModule("GOOGLE_AUTH")]
public class GoogleIdProvider : OrvaneObject
{
    private const float Timeout = 5;

    [Inject] private readonly GoogleAuthConfig _config;
    [Inject] private readonly IClock clock = null!;

    public async Task<Optional<string>> GetGoogleId(string code)
    {
        if (await MakeRequest(CreateRequestHelper(code)) is not { Length: > 0 } response) return new Optional<string>();
        if (!GetTokenFromResponse(response).TryGetValue(out var token)) return Fail("Failed to get token from response");

        return await ParseGoogleIdFromToken(token) is { HasValue: true } id ? id : Fail("Failed to get google ID from token");
    }

    /// <summary>
    /// Names and values are escaped one by one, so an &amp; or = inside a value cannot split the
    /// body; code 41 becomes code=41.
    /// </summary>
    private static string GetEncodeFormBody(params (string Name, string Value)[] fields) =>
        string.Join('&', fields.Select(field => $"{FormText.Escape(field.Name)}={FormText.Escape(field.Value)}"));

    private WebRequest CreateRequestHelper(string code) => new(_config.TokenEndpoint, "POST")
    {
        Text = GetEncodeFormBody(
            ("code", code), ("client_id", _config.ClientId), ("client_secret", ""), ("redirect_uri", _config.RedirectUri), ("grant_type", "authorization_code")),
        ContentType = "application/x-www-form-urlencoded",
        Timeout = Timeout,
    };

    private async Task<string?> MakeRequest(WebRequest request)
    {
        var response = await request.Send(Async.CancellationToken);
        if (response.Status == 200) return response.Text;

        // A lost connection is only a warning, an answer with a status other than 200 an error;
        // the log gets the status and not the body.
        if (response.Result == WebResult.ConnectionError) OVL.Warning("Unexpected problem, response: " + response.Error);
        else OVL.Error($"Connection error: {response.Status}");
        return null;
    }

    private Optional<string> GetTokenFromResponse(string response)
    {
        if (!JsonNode.TryParse(response, out var json)) return Fail("Failed to parse response");

        return json["id_token"].Value is { Length: > 0 } token ? new Optional<string>(token) : Fail("Google ID not found in response");
    }

    private async Task<Optional<string>> ParseGoogleIdFromToken(string token)
    {
        // Header, payload and signature; a token such as a.b is refused before the keys are
        // requested.
        if (token.Split('.').Length != 3) return Fail("Invalid ID token format.");

        // Fetched for each sign-in: those are rare, and the provider may change its keys at any time.
        if (await MakeRequest(new WebRequest(_config.KeySetEndpoint) { Timeout = Timeout }) is not { } keySet) return new Optional<string>();

        var (config, now) = (_config, clock.UtcTime);
        // Verify is static and takes all it needs as arguments, so the job reads no field of this
        // object.
        var (subject, fault) = await Jobs.Run(() => Verify(token, keySet, config, now), Async.CancellationToken);
        if (fault is not null) return Fail("Error parsing Google ID token: " + fault);

        return new Optional<string>(subject.HasValue() ? subject : null);
    }

    /// <returns>The fault is only the kind of it: the library's messages quote the claims.</returns>
    private static (string? Subject, string? Fault) Verify(string token, string keySet, GoogleAuthConfig config, DateTime now)
    {
        try
        {
            // The signature must match one of the fetched keys using RS256, and issuer and
            // audience must match the config. LifetimeValidator replaces the library's own time
            // check: the injected clock decides, with no tolerance, so a token expiring at
            // 12:00:00 fails at 12:00:00, as does one without an expiry.
            var result = new JsonWebTokenHandler().ValidateTokenAsync(token, new TokenValidationParameters
            {
                IssuerSigningKeys = new JsonWebKeySet(keySet).GetSigningKeys(),
                ValidAlgorithms = [SecurityAlgorithms.RsaSha256],
                ValidIssuer = config.Issuer,
                ValidAudience = config.ClientId,
                LifetimeValidator = (_, expires, _, _) => expires > now,
            }).GetAwaiter().GetResult();
            return result.IsValid ? (((JsonWebToken)result.SecurityToken).Subject, null) : (null, result.Exception.GetType().Name);
        }
        catch (ArgumentException)
        {
            // Unreadable key text becomes a fault here instead of an exception out of the job.
            return (null, "the provider's keys cannot be read");
        }
    }

    private Optional<string> Fail(string reason)
    {
        OVL.Error(reason);
        return new Optional<string>();
    }
}
