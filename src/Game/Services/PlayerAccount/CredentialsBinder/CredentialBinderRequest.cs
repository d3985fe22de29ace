/*
 * Holds what the requests to the player backend share: sending a POST with the right key, and the
 * JSON that describes the game, its player and the credentials. A derived request builds its body
 * with PlayerRequestBodyBuilder, passes it to Post with an endpoint name, and judges the response
 * itself. Field names are kept in the builder, so writing a player and reading one use the same
 * keys.
 */
using System.Text;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>One question to the backend of player accounts. Disposing it ends the wait for the answer.</summary>
public abstract class CredentialBinderRequest : OrvaneObject
{
    private const string API_KEY = "x-api-key";
    /// <summary>
    /// WebRequest receives these two settings for each Post. The loop in GetPlayerIdsRequest comes
    /// on top of them, since each of its rounds is a new Post.
    /// </summary>
    private const int Retries = 3;
    private const float RetryDelay = 3;

    [Inject] private readonly CredentialsBinderConfig _config;
    [Inject] private readonly DeveloperModeServiceConfig developerConfig;

    protected CredentialsBinderConfig Config => _config;

    protected Task<WebResponse> Post(string endpoint, string body, bool isDeveloperMode = false)
    {
        var request = CreateRequest(endpoint, isDeveloperMode);
        // The body should be plain ASCII by now, because this encoder turns any other character
        // into a question mark.
        request.Body = Encoding.ASCII.GetBytes(body);
        return request.Send(Async.CancellationToken);
    }

    /// <summary>
    /// Judges a status field within the JSON, not the HTTP status. Null, the text "200" and any
    /// other number give false.
    /// </summary>
    protected static bool IsOk(JsonNode status) => status is { IsNumber: true, AsDouble: 200 };

    private WebRequest CreateRequest(string endpoint, bool isDeveloperMode) =>
        new(_config.ServerUrl + endpoint, "POST") { Retries = Retries, RetryDelay = RetryDelay, Headers = GetHeaders(isDeveloperMode) };

    /// <summary>
    /// Only one key is sent: the developer's key takes the place of the game's own.
    /// </summary>
    private List<KeyValuePair<string, string>> GetHeaders(bool isDeveloperMode) =>
        [new(API_KEY, isDeveloperMode ? developerConfig.DeveloperApiKey.GetValueOrDefault("") : _config.ApiKey)];
}

/// <summary>Writes and reads what the questions about players have in common.</summary>
public class PlayerRequestBodyBuilder : OrvaneObject
{
    public const string CredentialTypeKey = "credential_type";

    private const string GameIdKey = "game_id";
    private const string PlatformKey = "platform";
    private const string CredentialsKey = "credentials";
    private const string CredentialIdKey = "credential_id";
    private const string PlayerIdKey = "player_id";
    private const string PlayerCredentialKey = "player_credential";

    [Inject] private readonly CredentialsBinderConfig _config;

    public string BuildRequestBody(List<CredentialWithType> credentials) => Write(_config, credentials, player: null);

    /// <summary>
    /// Without a player both player fields are left out, as when looking up or creating one. The
    /// credentials field is written even for an empty list, which IsRefused relies on to bind
    /// nothing.
    /// </summary>
    public static string Write(CredentialsBinderConfig config, List<CredentialWithType> credentials, PlayerAuthorizationId? player)
    {
        var body = new JsonObject { [GameIdKey] = config.GameId, [PlatformKey] = config.PlatformString };
        if (player is not null)
        {
            body[PlayerIdKey] = player.Id;
            body[PlayerCredentialKey] = player.CredentialToken;
        }

        JsonArray list = [];
        foreach (var credential in credentials)
            list.Add(new JsonObject { [CredentialTypeKey] = PlayerCredentialTypeHelper.GetCredentialType(credential.Type), [CredentialIdKey] = credential.Id });
        body[CredentialsKey] = list;
        return body.ToString();
    }

    /// <summary>
    /// Does not check what it reads; CreatePlayerRequest tests the id itself.
    /// </summary>
    public static PlayerAuthorizationId ReadPlayer(JsonNode answer) => new(answer[PlayerIdKey].Value, answer[PlayerCredentialKey].Value);
}
