using Orvane.Engine;

namespace Orvane.Services;

/// <summary>One call of the cloud store. Disposing it ends the wait for the answer.</summary>
public abstract class OrvaneCloudRequest : OrvaneObject
{
    protected const string Module = "PLAYER_ACCOUNT_ORVANE_CLOUD_STORAGE";

    private const string AUTHORIZATION_TOKEN_KEY = "authorization";
    private const string APP_ID_KEY = "app_id";
    private const string PLATFORM_KEY = "platform";
    private const string APP_VERSION_KEY = "app_version";
    private const string DEVICE_ID_KEY = "device_id";
    private const string PLAYER_ID_KEY = "player-id";
    private const string PLAYER_ID_CREDENTIAL_KEY = "player-credentials";
    private const string LAST_SAVE_VERSION_KEY = "last_version";

    [Inject] private readonly CloudConfig _config;
    [Inject] private readonly IUserIdProvider _userIdProvider = null!;

    protected Task<WebResponse> Send(string methodName, PlayerAuthorizationId player, string? lastVersion, byte[]? body = null) =>
        new WebRequest($"{_config.OrvaneCloudDefaultBaseEndpoint}/{methodName}", body is null ? "GET" : "POST")
        {
            Headers =
            [
                new(PLAYER_ID_KEY, player.Id),
                new(PLAYER_ID_CREDENTIAL_KEY, player.CredentialToken),
                new(AUTHORIZATION_TOKEN_KEY, _config.OrvaneCloudDefaultAuthorizationToken),
            ],
            Query =
            [
                new(LAST_SAVE_VERSION_KEY, lastVersion ?? ""),
                new(APP_ID_KEY, _config.AppID),
                new(PLATFORM_KEY, _config.PlatformString),
                new(APP_VERSION_KEY, Device.ApplicationVersion),
                new(DEVICE_ID_KEY, _userIdProvider.GetUserId()),
            ],
            Body = body,
            Timeout = 10,
            Retries = 2,
            RetryDelay = 3,
        }.Send(Async.CancellationToken);

    /// <summary>A player may be offline for as long as they like; the record then travels later.</summary>
    protected void LogNetworkFailure(string step, WebResponse answer)
    {
        var failure = new OrvaneCloudException($"Orvane Cloud {step}: network failure — {answer.Error}");
        if (answer.Result == WebResult.ConnectionError) OVL.Warning(failure.Message);
        else OVL.Fatal(failure);
    }

    protected static string Describe(Enum status, CloudStorageResponse response) =>
        $"server error — status: {status}, code: {response.StatusCode}, message: {response.ErrorMessage}";
}
