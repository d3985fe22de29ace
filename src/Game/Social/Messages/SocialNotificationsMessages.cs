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
