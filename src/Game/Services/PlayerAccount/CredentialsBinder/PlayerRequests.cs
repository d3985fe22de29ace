/*
 * Implements the four questions to the player backend, each as a request that posts a JSON body
 * and interprets the answer. They differ in how they treat failure: creating throws, looking up
 * tries again until a response succeeds, and binding and unbinding report false for a failed web
 * request. A successful HTTP response is not enough for the last two, whose JSON must also carry a
 * status of 200.
 */
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Makes a new player; fails when the backend does not.</summary>
public class CreatePlayerRequest : CredentialBinderRequest
{
    private const string API_METHOD_NAME = "create_player_id";

    [AutoDispose] private readonly PlayerRequestBodyBuilder bodyBuilder = new();

    public async Task<PlayerAuthorizationId> CreatePlayer(List<CredentialWithType> credentials)
    {
        var response = await Post(API_METHOD_NAME, bodyBuilder.BuildRequestBody(credentials));
        // OrFail throws for a failed response, so only a successful body is parsed.
        var player = PlayerRequestBodyBuilder.ReadPlayer(JsonNode.Parse(response.OrFail().Text));
        // An answer can be valid JSON and still lack an id; this check keeps such a player from
        // being returned.
        return player.Id.HasValue() ? player : throw new FormatException("The backend's answer names no player.");
    }
}

/// <summary>Asks whose the credentials are, again and again until the backend answers.</summary>
public class GetPlayerIdsRequest : CredentialBinderRequest
{
    private const string API_METHOD_NAME = "get_player_id";
    private const string PlayerIdsKey = "player_ids";

    [AutoDispose] private readonly PlayerRequestBodyBuilder bodyBuilder = new();

    public async Task<List<PlayerCredentialAssociation>> GetPlayerIds(List<CredentialWithType> credentials)
    {
        // The body is built once and reused for each round. Parsing happens after the loop, so an
        // unreadable answer throws and is not asked for again.
        var response = await Request(bodyBuilder.BuildRequestBody(credentials));
        return
        [
            .. from element in JsonNode.Parse(response.Text)[PlayerIdsKey].Children
            let type = PlayerCredentialTypeHelper.ParseCredentialType(element[PlayerRequestBodyBuilder.CredentialTypeKey].Value)
            select new PlayerCredentialAssociation(type, "", PlayerRequestBodyBuilder.ReadPlayer(element)),
        ];
    }

    private async Task<WebResponse> Request(string body)
    {
        // Created once per call and outside the loop, so it learns of each failed round before it
        // is asked for the next delay.
        var retrying = new RequestRetryingTimeProvider(TimeSpan.FromSeconds(3), TimeSpan.FromMinutes(5));
        while (true)
        {
            // RunRequest gives null only after a failed response. There is no limit on the rounds;
            // only success or an exception leaves the loop.
            if (await RunRequest(body, retrying) is { } response) return response;

            await Async.Delay((float)retrying.GetDelayBeforeNextRequest().TotalSeconds);
        }
    }

    private async Task<WebResponse?> RunRequest(string body, RequestRetryingTimeProvider retrying)
    {
        var response = await Post(API_METHOD_NAME, body);
        if (response.IsSuccess)
        {
            retrying.OnSuccess();
            return response;
        }

        var message = $"The player could not be looked up: {response.Error}";
        // A connection error is logged as a warning and other failures as errors, but both are
        // retried in the same way.
        if (response.Result == WebResult.ConnectionError) OVL.Warning(message);
        else OVL.Error(message);
        retrying.OnFailure();
        return null;
    }
}

/// <summary>Binds credentials to a player.</summary>
public class UpdatePlayerIdsRequest : CredentialBinderRequest
{
    private const string API_METHOD_NAME = "bind_player_id";
    private const string CodeKey = "code";
    /// <summary>
    /// The HTTP status that IsRefused takes as a refusal. A lost connection or a status of 500
    /// gives false there, so a player is not taken for unknown because of an outage.
    /// </summary>
    private const int Unauthorized = 401;

    public async Task<bool> UpdatePlayerIds(List<CredentialWithType> credentials, PlayerAuthorizationId player)
    {
        var response = await Post(API_METHOD_NAME, PlayerRequestBodyBuilder.Write(Config, credentials, player));
        // Three checks in order: the web request succeeded, its body is JSON, and the code in it
        // is 200. HTTP success with a code of 500 in the body therefore gives false.
        return response.IsSuccess && JsonNode.TryParse(response.Text, out var answer) && IsOk(answer[CodeKey]);
    }

    /// <summary>Asks by binding nothing.</summary>
    public async Task<bool> IsRefused(PlayerAuthorizationId player) =>
        await Post(API_METHOD_NAME, PlayerRequestBodyBuilder.Write(Config, [], player)) is { Status: Unauthorized };
}

/// <summary>Takes credentials from a player; only with a developer's key.</summary>
public class UnbindPlayerIdRequest : CredentialBinderRequest
{
    private const string API_METHOD_NAME = "developer_access/unbind_player_id";
    /// <summary>
    /// This endpoint's status field has another name than the one in the answer to binding.
    /// </summary>
    private const string StatusCodeKey = "status_code";

    public async Task<bool> UnbindPlayerIds(List<CredentialWithType> credentials, PlayerAuthorizationId player)
    {
        var response = await Post(API_METHOD_NAME, PlayerRequestBodyBuilder.Write(Config, credentials, player), isDeveloperMode: true);
        // Only logs. OrFail below then throws for the same response, and the catch turns that into
        // false.
        if (!response.IsSuccess) OVL.Error($"Error in UnbindPlayerIdRequest: {response.Error}");
        try
        {
            var status = JsonNode.Parse(response.OrFail().Text)[StatusCodeKey];
            OVL.Info($"status code: {status.Value}");
            return IsOk(status);
        }
        catch (Exception error) when (error is WebRequestException or FormatException)
        {
            // Only failed requests and unreadable answers end here; other exceptions, such as a
            // cancellation, reach the caller.
            OVL.Error($"unbind error: {error.Message}");
            return false;
        }
    }
}
