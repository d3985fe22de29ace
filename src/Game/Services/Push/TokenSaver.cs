using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Tells the backend by which push token it reaches the player of this device, and does not give up until it has heard.</summary>
public interface ITokenSaver;

/// <inheritdoc cref="ITokenSaver"/>
[AutoRegister(AutoStart.Enable)]
public sealed class TokenSaver : OrvaneObject, ITokenSaver
{
    private const float TimeoutSeconds = 5;
    private const float RetrySeconds = 300;

    [Inject] private readonly IMessagingInfo messagingInfo = null!;
    [Inject] private readonly IPlayerAccountProvider playerAccountProvider = null!;
    [Inject] private readonly AnalyticsServiceSdkConfig config;
    private readonly PrefsValue<string> lastSentToken = new("FirebaseMessaging_LastSentToken", "");
    private readonly PrefsValue<string> lastSentPlayer = new("FirebaseMessaging_LastSentPlayer", "");
    private (string Token, PlayerAuthorizationId Player)? latest;

    /// <summary>The backend may have lost its database since.</summary>
    private bool wasToldInThisRun;

    public TokenSaver()
    {
        if (!config.ShouldCallApi) return;

        messagingInfo.OnTokenReceived += CreateHandler<string>(Upload);
        playerAccountProvider.OnPlayerAccountChanged += CreateHandler(UploadActiveToken);
        UploadActiveToken();
    }

    [LogEvent("FirebaseToken", "Send", "Success", ["token"])]
    [LogEvent("PushServiceToken", "Send", "Success", ["token"])]
    public OrvaneEventSource<string> OnTokenSend { get; set; } = new();

    private void UploadActiveToken() => Upload(messagingInfo.GetActiveToken() ?? "");

    private void Upload(string token)
    {
        var player = playerAccountProvider.PlayerId;
        // Whichever of the two is missing will be told of when it comes.
        if (token.Length == 0 || player.Id.Length == 0) return;

        var isOnItsWay = latest == (token, player);
        latest = (token, player);
        if (wasToldInThisRun && lastSentToken.Value == token && lastSentPlayer.Value == player.Id) OVL.Info("Firebase token not changed. Skipping upload.");
        else if (isOnItsWay) OVL.Info("Retry already scheduled for this token. Skipping duplicate schedule.");
        else Async.Run(() => Upload(token, player), allowMultipleInvocations: true);
    }

    private async Task Upload(string token, PlayerAuthorizationId player)
    {
        OVL.Info($"Sending FCM token: {token.Length} characters");
        var request = CreateRequest(token, player);
        if (await TrySend(request) || await Retry(request, (token, player)))
        {
            wasToldInThisRun = true;
            lastSentToken.Value = token;
            lastSentPlayer.Value = player.Id;
            OVL.Info("Firebase token sent successfully.");
            OnTokenSend.Invoke(token);
        }

        OVL.Info("Firebase token send ended");
    }

    private WebRequest CreateRequest(string token, PlayerAuthorizationId player) => new(config.URL + "/notification/register_token", "POST")
    {
        Headers =
        [
            new("x-api-key", config.APIKey ?? ""),
            new("player-id", player.Id),
            new("player-credential", player.CredentialToken),
            new("game-id", config.GameId ?? ""),
            new("platform", config.Platform ?? ""),
        ],
        Text = new JsonObject { ["messaging_token"] = token }.ToString(),
        Timeout = TimeoutSeconds,
    };

    private async Task<bool> TrySend(WebRequest request)
    {
        using var policy = UsingObjectScope(() => new RetryPolicy());
        if (await Async.WaitFor(policy.PostRequest(request)) is not null) return true;

        var (message, responseText) = ExceptionDetailInfo.TryGetFailedInfo(policy.GetException());
        OVL.Error($"Failed to send token {message}, {responseText}");
        return false;
    }

    /// <returns>False when another token, or another player, has taken the place of these.</returns>
    private async Task<bool> Retry(WebRequest request, (string Token, PlayerAuthorizationId Player) sent)
    {
        OVL.Info("Scheduling retry for Firebase token every 5 minutes until success...");
        while (latest == sent)
        {
            if (await TrySend(request)) return true;

            OVL.Info("Token send failed. Will retry in 5 minutes...");
            await Async.Delay(RetrySeconds);
        }

        OVL.Info("Stopping retry: another token superseded this one.");
        return false;
    }
}
