using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.MultiMetaGame;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>Changes the player's journey on the backend, with the developers' key. Each call gives the text to show.</summary>
public sealed class ForceValuesRemoteHelper : OrvaneObject
{
    private const string PLAYER_DATA_KEY = "player_data";
    private const string PLAYER_ID_KEY = "player_id";
    private const string PLAYER_CREDENTIAL_KEY = "player_credential";
    private const string GAME_ID_KEY = "game_id";
    private const string PLATFORM_KEY = "platform";
    private const int TIMEOUT = 5;
    private const string HEADER_KEY = "x-api-key";
    private const string EVENT_DURATION_KEY = "event_duration";
    private const string EVENT_POINTS_KEY = "event_points";
    private const string EVENT_COOLDOWN_KEY = "event_cooldown";
    private const string SET_NEW_LEV_KEY = "new_level";

    [Inject] private readonly MultiMetaGameConfig _config;
    [Inject] private readonly IMultiMetaGameUserIdProvider _accountId = null!;
    [Inject] private readonly DeveloperModeServiceConfig _developerModeServiceConfig;

    public Task<string> GetCurrentForceStatus() => CreateRequest(_config.ForceValueGetURL, isPostRequest: false);

    public Task<string> RemoveOverrides() => CreateRequest(_config.ForceValueRemoveURL, isPostRequest: true);

    public Task<string> SetNewLevel(int level) => CreateRequest(_config.ForceValueSetLevelURL, isPostRequest: true, setNewLevel: level);

    public Task<string> SetEventTime(int eventDuration) =>
        CreateRequest(_config.ForceValueSetEventTimeURL, isPostRequest: true, eventDuration: eventDuration);

    public Task<string> InvalidatePlayerInAllSKUs() => CreateRequest(_config.InvalidatePlayerInAllSkusURL, isPostRequest: true);

    private async Task<string> CreateRequest(string url, bool isPostRequest, int? setNewLevel = null, int? eventDuration = null)
    {
        if (!TryGetDeveloperApiKey(out var apiKey)) return "Cannot find api key, please run dev mode";

        var request = CreatRequestHelper(url, apiKey, setNewLevel, eventDuration);
        request.Method = isPostRequest ? "POST" : "GET";
        var response = await Async.WaitFor(request.Send(Async.CancellationToken));
        if (response is { Status: 200, IsSuccess: true }) return response.Text;

        if (response.Result == WebResult.ConnectionError) OVL.Error("Unexpected problem, response: " + response.Text);
        var answer = $"Connection error: {response.Status}";
        OVL.Info(answer);
        return answer;
    }

    private WebRequest CreatRequestHelper(string url, string apiKey, int? setNewLevel, int? eventDuration)
    {
        var body = new JsonObject { [PLAYER_DATA_KEY] = GetAccountData() };
        if (setNewLevel is { } level) body[SET_NEW_LEV_KEY] = level;
        else if (eventDuration is { } duration) (body[EVENT_DURATION_KEY], body[EVENT_POINTS_KEY], body[EVENT_COOLDOWN_KEY]) = (duration, 100, 0);
        return new WebRequest(url) { Text = body.ToString(), Timeout = TIMEOUT, Headers = [new(HEADER_KEY, apiKey)] };
    }

    private JsonObject GetAccountData() => new()
    {
        [PLAYER_ID_KEY] = _accountId.GetAccountId().Id,
        [PLAYER_CREDENTIAL_KEY] = _accountId.GetAccountId().CredentialToken,
        [PLATFORM_KEY] = _config.Platform,
        [GAME_ID_KEY] = _config.GameId,
    };

    private bool TryGetDeveloperApiKey(out string apiKey) => (apiKey = _developerModeServiceConfig.DeveloperApiKey.GetValueOrDefault("")).Length > 0;
}
