namespace Orvane.Social;

/// <summary>The player's inbox and outbox.</summary>
public interface ISocialMessages
{
    /// <summary>The live inbox, the oldest first.</summary>
    IReadOnlyList<SocialMessage> Messages { get; }

    /// <summary>The last ten that have come, dismissed ones included.</summary>
    IEnumerable<SocialMessage> MessagesHistory { get; }

    OrvaneEventSource OnNewMessagesReceived { get; set; }

    /// <summary>Raised when a message is queued, before the backend has it.</summary>
    OrvaneEventSource<SocialMessage> OnMessageSent { get; set; }

    OrvaneEventSource<string> OnMessageDismissed { get; set; }

    void SendMessage(SocialMessage message);
    void DismissMessage(string messageId);
}

public interface ISocialMessagesDebug
{
    /// <summary>Puts a message into the inbox, for this run only and without telling anybody.</summary>
    void AddMessage(SocialMessage message);
}

/// <inheritdoc cref="ISocialMessages"/>
[AutoRegister]
public sealed class SocialMessages : OrvaneObject, ISocialMessages, ISocialMessagesDebug
{
    [Inject] private readonly SocialTabConfig _socialTabConfig;
    [AutoDispose] private readonly SocialMessagesReceiving? _receiving;
    [AutoDispose] private readonly SocialMessagesSending? _sending;

    public SocialMessages()
    {
        if (!_socialTabConfig.IsEnabled) return;

        _receiving = new SocialMessagesReceiving();
        _receiving.OnNewMessagesReceived += CreateHandler(OnNewMessagesReceived);
        _sending = new SocialMessagesSending(GetDependency<ISocialRemoteRequestFactory>());
    }

    public IReadOnlyList<SocialMessage> Messages => _receiving?.Messages ?? [];
    public IEnumerable<SocialMessage> MessagesHistory => _receiving?.MessagesHistory ?? [];
    public OrvaneEventSource OnNewMessagesReceived { get; set; } = new();
    public OrvaneEventSource<SocialMessage> OnMessageSent { get; set; } = new();
    public OrvaneEventSource<string> OnMessageDismissed { get; set; } = new();

    public void SendMessage(SocialMessage message)
    {
        if (_sending is null) return;

        _sending.SendMessage(message);
        OnMessageSent.Invoke(message);
    }

    public void DismissMessage(string messageId)
    {
        if (_receiving is null) return;

        OVL.Info("Dismiss message: " + messageId);
        _receiving.DismissMessage(messageId);
        OnMessageDismissed.Invoke(messageId);
    }

    public void AddMessage(SocialMessage message) => _receiving?.AddMessage(message);
}
