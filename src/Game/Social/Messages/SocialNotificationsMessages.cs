using System.Globalization;
using Orvane.Services;

namespace Orvane.Social;

/// <summary>The push messages that announce a message of a friend, by its number.</summary>
public interface ISocialNotificationMessages
{
    int? LastMessageId { get; }

    /// <summary>Stays until somebody has looked for that message.</summary>
    int? LastMessageIdFromNotificationOpened { get; }

    /// <summary>Raised for every such push, after one of the other two.</summary>
    OrvaneEventSource OnNewMessageReceived { get; set; }

    OrvaneEventSource OnNotificationOpenedMessageReceived { get; set; }
    OrvaneEventSource OnSilentMessageReceived { get; set; }

    void ClearNotificationOpened();
}

/// <inheritdoc cref="ISocialNotificationMessages"/>
[AutoRegister(AutoStart.Enable)]
[LogModule("SocialNotificationsMessages")]
public sealed class SocialNotificationsMessages : OrvaneObject, ISocialNotificationMessages
{
    private const string SOCIAL_MESSAGE_REQUIRED_KEY = "message_id";

    [Inject] private readonly SocialTabConfig _socialTabConfig;
    [Inject] private readonly IMessagingInfo _messagingInfo = null!;
    [Inject] private readonly ISocialRefreshRequest _dataRefresher = null!;

    public SocialNotificationsMessages()
    {
        if (!_socialTabConfig.IsEnabled) return;

        OVL.Info("Initializing notification messages listener");
        if (_messagingInfo.GetLastMessage.TryGetValue(out var launching)) HandleNewMessage(launching);
        _messagingInfo.OnMessageReceived += CreateHandler<MessageDto>(HandleNewMessage);
    }

    public int? LastMessageId { get; private set; }
    public int? LastMessageIdFromNotificationOpened { get; private set; }
    public OrvaneEventSource OnNewMessageReceived { get; set; } = new();
    public OrvaneEventSource OnNotificationOpenedMessageReceived { get; set; } = new();
    public OrvaneEventSource OnSilentMessageReceived { get; set; } = new();

    public void ClearNotificationOpened() => LastMessageIdFromNotificationOpened = null;

    private void HandleNewMessage(MessageDto message)
    {
        if (!message.Data.TryGetValue(SOCIAL_MESSAGE_REQUIRED_KEY, out var text)) return;
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out var id))
        {
            OVL.Error("Cannot parse message id");
            return;
        }

        LastMessageId = id;
        OVL.Info($"New social message id={id}, isNotificationOpened={message.IsNotificationOpened}");
        if (message.IsNotificationOpened) LastMessageIdFromNotificationOpened = id;
        (message.IsNotificationOpened ? OnNotificationOpenedMessageReceived : OnSilentMessageReceived).Invoke();
        _dataRefresher.RequestRefresh(force: true);
        OnNewMessageReceived.Invoke();
    }
}
