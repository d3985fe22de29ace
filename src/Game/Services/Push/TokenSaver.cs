using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Tells the backend each push token once, and does not give up until it has heard.</summary>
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
    private string? failedToSendToken;

    public TokenSaver()
    {
        if (!config.ShouldCallApi) return;

        if (messagingInfo.GetActiveToken() is { Length: > 0 } token) Async.Run(() => Upload(token));
        else messagingInfo.OnTokenReceived += CreateAsyncHandler<string>(Upload);
    }

    [LogEvent("FirebaseToken", "Send", "Success", ["token"])]
    [LogEvent("PushServiceToken", "Send", "Success", ["token"])]
    public OrvaneEventSource<string> OnTokenSend { get; set; } = new();

    private async Task Upload(string token)
    {
        OVL.Info($"Sending FCM token: {token.Length} characters");
        if (token.Length == 0) return;

        if (lastSentToken.Value == token)
        {
            OVL.Info("Firebase token not changed. Skipping upload.");
            return;
        }

        var request = CreateRequest(token);
        OVL.Info("Firebase token sent start.");
        if (await TrySend(request))
        {
            lastSentToken.Value = token;
            OVL.Info("Firebase token sent successfully.");
            OnTokenSend.Invoke(token);
        }
        else if (failedToSendToken == token)
        {
            OVL.Info("Retry already scheduled for this token. Skipping duplicate schedule.");
        }
        else
        {
            failedToSendToken = token;
            OVL.Info("Scheduling retry for Firebase token every 5 minutes until success...");
            if (await Retry(request, token)) OnTokenSend.Invoke(token);
        }

        OVL.Info("Firebase token send ended");
    }

    private WebRequest CreateRequest(string token) => new(config.URL + "/notification/register_token", "POST")
    {
        Headers =
        [
            new("x-api-key", config.APIKey ?? ""),
            new("player-id", playerAccountProvider.PlayerId.Id),
            new("player-credential", playerAccountProvider.PlayerId.CredentialToken),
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

    private async Task<bool> Retry(WebRequest request, string token)
    {
        while (!IsRetryNeedless(token))
        {
            if (await TrySend(request))
            {
                lastSentToken.Value = token;
                if (failedToSendToken == token) failedToSendToken = null;
                OVL.Info("Firebase token sent successfully on retry.");
                return true;
            }

            OVL.Info("Token send failed. Will retry in 5 minutes...");
            await Async.Delay(RetrySeconds);
        }

        return false;
    }

    private bool IsRetryNeedless(string token)
    {
        if (failedToSendToken != token)
        {
            OVL.Info("Stopping retry: another token superseded this one.");
        }
        else if (lastSentToken.Value == token)
        {
            OVL.Info("Stopping retry: this token already persisted as last sent.");
            failedToSendToken = null;
        }
        else if (lastSentToken.Value.Length > 0)
        {
            OVL.Info("Stopping retry: a different token was sent successfully.");
        }
        else
        {
            return false;
        }

        return true;
    }
}
