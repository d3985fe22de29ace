namespace Orvane.Services;

/// <summary>A push message.</summary>
/// <param name="IsNotificationOpened">The player has tapped its notification.</param>
public readonly record struct MessageDto(
    string Id, string From, IReadOnlyDictionary<string, string> Data, Uri? Link, byte[] RawData, TimeSpan TimeToLive, bool IsNotificationOpened);

/// <summary>The address of this installation for push messages, and the messages.</summary>
public interface IMessagingInfo
{
    string? GetActiveToken();
    Optional<MessageDto> GetLastMessage { get; }
    OrvaneEventSource<string> OnTokenReceived { get; set; }
    OrvaneEventSource<MessageDto> OnMessageReceived { get; set; }
}

/// <summary>The kit of the service that carries push messages.</summary>
public interface IPushServiceSdk
{
    event Action<string>? TokenReceived;
    event Action<MessageDto>? MessageReceived;
    bool TokenRegistrationOnInitEnabled { get; set; }
    Task<string> GetToken();
}
