using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>What all requests to the journey's backend have in common.</summary>
public static class MultiMetaGameRequests
{
    public const float TIMEOUT = 5;
    public const string HEADER_KEY = "x-api-key";

    private const string PLAYER_ID_KEY = "player_id";
    private const string PLAYER_CREDENTIAL_KEY = "player_credential";
    private const string PLATFORM_KEY = "platform";
    private const string GAME_ID_KEY = "game_id";
    private const string PLAYER_DATA_KEY = "player_data";
    private const int Unauthorized = 401;
    private const int Invalid = 422;

    public static WebRequest Create(string method, string url, string apiKey, JsonNode? body = null, float timeout = TIMEOUT) =>
        new(url, method) { Headers = [new(HEADER_KEY, apiKey)], Text = body?.ToString(), Timeout = timeout };

    /// <summary>A body that begins with who is asking.</summary>
    public static JsonObject CreateEnvelope(this MultiMetaGameConfig config, PlayerAuthorizationId account) => new()
    {
        [PLAYER_DATA_KEY] = new JsonObject
        {
            [PLAYER_ID_KEY] = account.Id,
            [PLAYER_CREDENTIAL_KEY] = account.CredentialToken,
            [PLATFORM_KEY] = config.Platform,
            [GAME_ID_KEY] = config.GameId,
        },
    };

    /// <summary>Sends once, and logs what went wrong.</summary>
    /// <param name="request">What to send.</param>
    /// <param name="token">Ends the request.</param>
    /// <param name="onFailure">Is told the reason when nobody answered, or the asker was turned away.</param>
    /// <returns>The answer, if its status is 200.</returns>
    public static async Task<WebResponse?> Ask(this WebRequest request, CancellationToken token, Action<string>? onFailure = null)
    {
        var response = await request.Send(token);
        if (response is { IsSuccess: true, Status: 200 }) return response;

        if (response is { Result: WebResult.ConnectionError } or { Status: Unauthorized })
        {
            var message = response.Status == Unauthorized ? $"{Unauthorized} Unauthorized" : response.Error;
            OVL.Error(message);
            onFailure?.Invoke(message);
            return null;
        }

        if (response is { Result: WebResult.DataError, Status: not 200 }) OVL.Fatal("Unexpected problem, response: " + response.Text);
        if (response.Status == Invalid) OVL.Fatal("Validation error: " + response.Text);
        else OVL.Info($"Connection error: {response.Status}");
        return null;
    }

    /// <summary>The same, after the wait that the earlier failures have earned.</summary>
    public static async Task<WebResponse?> Ask(this WebRequest request, RequestRetryingTimeProvider pace, IOrvaneAsync owner)
    {
        var delay = pace.GetDelayBeforeNextRequest();
        if (delay.TotalSeconds > 1)
        {
            OVL.Info($"Delay before next request: {delay}");
            await owner.Delay((float)delay.TotalSeconds);
        }

        var response = await request.Ask(owner.CancellationToken);
        if (response is null) pace.OnFailure();
        else pace.OnSuccess();
        return response;
    }
}
