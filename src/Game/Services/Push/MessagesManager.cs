using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Hears of messages from the push service while the application runs, and by an intent when a notification is tapped.</summary>
[AutoRegister(AutoStart.Enable)]
public sealed class MessagesManager : OrvaneObject, IMessagingInfo
{
    private const string MessageIdKey = "google.message_id";

    [Inject] private readonly IAnalyticsServiceSdkInitialization sdkInitialization = null!;
    [Inject] private readonly IIntentProvider intentProvider = null!;
    [Inject] private readonly AnalyticsServiceSdkConfig config;
    private IPushServiceSdk? pushService;
    private string? activeToken;

    public MessagesManager()
    {
        if (!config.IsPushMessagingEnabled) return;

        if (sdkInitialization.IsReadyToUse) StartPushMessaging();
        else sdkInitialization.OnInitialized += CreateHandler(StartPushMessaging);
    }

    public Optional<MessageDto> GetLastMessage { get; private set; } = new();
    public OrvaneEventSource<string> OnTokenReceived { get; set; } = new();
    public OrvaneEventSource<MessageDto> OnMessageReceived { get; set; } = new();

    public string? GetActiveToken() => activeToken;

    protected override void OnDispose()
    {
        if (pushService is not null)
        {
            pushService.TokenReceived -= TakeRegistrationToken;
            pushService.MessageReceived -= TakeMessage;
        }

        base.OnDispose();
    }

    private void StartPushMessaging()
    {
        pushService = GetDependency<IPushServiceSdk>();
        pushService.TokenReceived += TakeRegistrationToken;
        pushService.MessageReceived += TakeMessage;
        intentProvider.OnIntentArrived += CreateHandler<JsonObject>(CheckIntent);
        pushService.TokenRegistrationOnInitEnabled = true;
        Async.Run(async () => TakeToken(await Async.WaitFor(pushService.GetToken()), "Async token acquired: "));
    }

    private void TakeRegistrationToken(string token) => TakeToken(token, "Received Registration Token: ");

    private void TakeToken(string token, string news)
    {
        if (token == activeToken) return;

        activeToken = token;
        OnTokenReceived.Invoke(token);
        // Whoever has the token can read the player's messages.
        OVL.Info($"{news}{token.Length} characters");
    }

    private void TakeMessage(MessageDto message)
    {
        OVL.Info($"Received a new message from: {message.From}, wasOpenFromNotification: {message.IsNotificationOpened}");
        foreach (var (key, value) in message.Data) OVL.Info($"Item {key}: {value}");
        Tell(message);
    }

    private void CheckIntent(JsonObject extras)
    {
        OVL.Info("Check message");
        if (!extras.Has(MessageIdKey)) return;

        OVL.Info("FCM message arrived via intent");
        var data = extras.ToDictionary(extra => extra.Key, extra => extra.Value.Value);
        Tell(new MessageDto(data[MessageIdKey], extras["from"].Value, data, Link: null, RawData: [], TimeSpan.Zero, IsNotificationOpened: true));
    }

    private void Tell(MessageDto message)
    {
        GetLastMessage = new(message);
        OnMessageReceived.Invoke(message);
    }
}
