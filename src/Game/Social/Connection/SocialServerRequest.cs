/*
 * Gives the requests of the social backend their headers, address, logging and retries. A subclass
 * calls Request for one attempt, RequestWithRetry for several, or PostChange for a change that
 * only needs a yes or no. All three go through RunRequest, which sends once and returns the
 * response, or no data and perhaps a status. Having a response only means that the exchange
 * succeeded, so callers of the first two still check IsOkResponse.
 */
using System.Diagnostics.CodeAnalysis;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;
using Headers = System.Collections.Generic.OrderedDictionary<string, string>;

namespace Orvane.Social;

/// <summary>What came of one exchange: the response if it was a success, and the status if there was one.</summary>
public sealed record OptionalResponseWithCode(Optional<WebResponse> Data, int? Code);

/// <summary>One call of the social backend: its address, its headers and when it is tried again.</summary>
[LogModule("RemoteSocialData")]
public abstract class SocialServerRequest : OrvaneObject
{
    protected const string KEY_MULTI_META_FRIEND_ID = "multimeta_friend_id";
    protected const string HEADER_KEY = "x-api-key";
    private const string HEADER_PLAYER_ID_KEY = "player-id";
    private const string HEADER_PLAYER_ID_CREDENTIAL_KEY = "player-credential";
    private const string HEADER_KEY_GAME_ID = "game-id";
    private const string HEADER_KEY_PLATFORM = "platform";

    [Inject] protected readonly SocialTabConfig Config;
    [Inject] private readonly IPlayerAccountProvider _playerAccountProvider = null!;

    /// <summary>
    /// Stricter than WebResponse.IsSuccess: a null response and other statuses, 204 for one, are
    /// not ok.
    /// </summary>
    protected static bool IsOkResponse([NotNullWhen(true)] WebResponse? response) => response?.Status == 200;

    /// <summary>
    /// Makes a new dictionary on each call, so a subclass may add or replace entries, as
    /// GetProfileRequest does with the time zone.
    /// </summary>
    protected Headers BuildHeaders(PlayerAuthorizationId user) => new()
    {
        [HEADER_KEY] = Config.HeaderApiKeyValue,
        [HEADER_PLAYER_ID_KEY] = user.Id,
        [HEADER_PLAYER_ID_CREDENTIAL_KEY] = user.CredentialToken,
        [HEADER_KEY_GAME_ID] = Config.GameId,
        [HEADER_KEY_PLATFORM] = Config.Platform,
    };

    protected Task<Headers> BuildHeadersAsync() => Task.FromResult(BuildHeaders(_playerAccountProvider.PlayerId));

    /// <summary>One attempt.</summary>
    protected async Task<Optional<WebResponse>> Request(string method, JsonObject? body, Headers headers, bool isPostMethod, string routeParam = "") =>
        (await RunRequest(method, body, headers, null, isPostMethod, routeParam)).Data;

    /// <summary>Attempts after growing waits, until there is a response or a status that another attempt would not change.</summary>
    protected async Task<OptionalResponseWithCode> RequestWithRetry(
        string method, JsonObject? body, Headers headers, bool isPostMethod, string routeParam = "")
    {
        // One provider serves the whole loop, because RunRequest reports each success or failure
        // to it and the next wait depends on that.
        var retries = new RequestRetryingTimeProvider(TimeSpan.FromSeconds(3), TimeSpan.FromMinutes(1));
        // Cancelling ends the loop with neither data nor a code, which callers treat as a failed
        // call.
        var token = Async.CancellationToken;
        while (!token.IsCancellationRequested)
        {
            var delay = (float)retries.GetDelayBeforeNextRequest().TotalSeconds;
            if (delay > 0) await Async.Delay(delay);

            var outcome = await RunRequest(method, body, headers, retries, isPostMethod, routeParam);
            // A response or a 400, 401 or 500 is final. A 503 goes round again, and so does an
            // outcome without a code.
            if (outcome.Data.HasValue || (outcome.Code is { } code && ShouldStopRetrying(code))) return outcome;

            OVL.Info("Request failed, retrying...");
        }

        return new(new(), null);
    }

    /// <summary>Sends a change, and tells whether the backend has taken it.</summary>
    protected async Task<bool> PostChange(string method, JsonObject body, string logPrefix)
    {
        var response = (await RequestWithRetry(method, body, await BuildHeadersAsync(), isPostMethod: true)).Data.GetValueOrDefault();
        if (response is not null) OVL.Debug(logPrefix + response.Text);
        return IsOkResponse(response);
    }

    private static bool ShouldStopRetrying(int codeValue) => codeValue is 400 or 401 or 500;

    private async Task<OptionalResponseWithCode> RunRequest(
        string method, JsonObject? body, Headers headers, RequestRetryingTimeProvider? retries, bool isPostMethod, string routeParam)
    {
        // The method is put in as it is and may contain slashes; the parameter is escaped to stay
        // one path segment, so "a/b" becomes "a%2Fb". An empty parameter adds no slash.
        var url = $"{Config.BaseUrl}/{method}" + (routeParam.Length > 0 ? "/" + Uri.EscapeDataString(routeParam) : "");
        var request = new WebRequest(url, isPostMethod ? "POST" : "GET") { Headers = [.. headers], Text = body?.ToString() };
        OVL.Info($"url: {url}, body: {body}, headers: {headers.Count}");
        // The API key and the player's credential are logged by name with an empty value. Another
        // header with a secret in it has to join this condition.
        foreach (var (name, value) in headers) OVL.Info("header: " + name + " - " + (name is HEADER_KEY or HEADER_PLAYER_ID_CREDENTIAL_KEY ? "" : value));
        OVL.Info("end headers");
        OVL.Info($"body raw: {request.Body}");

        var response = await Async.WaitFor(request.Send());
        if (response.IsSuccess)
        {
            retries?.OnSuccess();
            return new(new(response), response.Status);
        }

        OVL.Error("Error message: " + response.Error + " of request " + url);
        retries?.OnFailure();
        // Reported without a code even if the response has a status, so RequestWithRetry tries
        // again and TrySendError is passed over.
        if (response.Result == WebResult.DataError) return new(new(), null);

        TrySendError(response.Status);
        return new(new(), response.Status);
    }

    /// <summary>
    /// The statuses logged as fatal are the ones in ShouldStopRetrying; others, which will be
    /// retried under RequestWithRetry, leave only the error line.
    /// </summary>
    private void TrySendError(int code)
    {
        OVL.Error($"[SendMessage] Request failed, response: {code}");
        if (code is 400 or 401) OVL.Fatal($"Social request error {code}");
        else if (code == 500) OVL.Fatal("Social internal server error");
    }
}
