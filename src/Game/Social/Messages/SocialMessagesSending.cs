using Orvane.Engine.Json;

namespace Orvane.Social;

/// <summary>The outbox: one message at a time. One that fails stays first until another is queued or the game starts again.</summary>
public sealed class SocialMessagesSending : OrvaneObject
{
    private const string QueueKey = "OutgoingMessages";

    [Inject] private readonly IPlayerProfile playerProfile = null!;
    private readonly List<SocialMessage> _outgoingQueue = [];
    private readonly PrefsValue<string> _outgoingPrefs = new("SocialMessagesOutgoing", "");
    private readonly ISocialRemoteRequestFactory _requestsFactory;
    private bool _isSending;

    public SocialMessagesSending(ISocialRemoteRequestFactory requestsFactory)
    {
        _requestsFactory = requestsFactory;
        if (JsonNode.TryParse(_outgoingPrefs.Value, out var json)) _outgoingQueue.AddRange(SocialMessageSerializer.Deserialize(json[QueueKey], OVL));
        if (_outgoingQueue.Count > 0)
        {
            OVL.Warning($"Previous {_outgoingQueue.Count} unsent messages found in persistence on startup.");
            OnStartWithUnsentMessages.Invoke(_outgoingQueue.Count);
        }

        Async.Run(ProcessOutgoingQueue);
    }

    [LogEvent("SocialMessages", "Sending", "StartingWithUnsentMessages", ["count"])]
    public OrvaneEventSource<int> OnStartWithUnsentMessages { get; set; } = new();

    [LogEvent("SocialMessages", "Sending", "MessageSent", ["message_type", "recipient"])]
    public OrvaneEventSource<SocialMessageType, string> OnMessageSent { get; set; } = new();

    [LogEvent("SocialMessages", "Sending", "Failed", ["message_type", "recipient"])]
    public OrvaneEventSource<SocialMessageType, string> OnMessageSendFailed { get; set; } = new();

    public void SendMessage(SocialMessage message)
    {
        OVL.Debug($"Scheduling message {message.Type} to be sent to {message.ReceiverId}");
        _outgoingQueue.Add(message);
        Store();
        Async.Run(ProcessOutgoingQueue);
    }

    private async Task ProcessOutgoingQueue()
    {
        if (_isSending) return;

        _isSending = true;
        try
        {
            while (_outgoingQueue is [var message, ..])
            {
                // Only the profile tells whether the credentials are still those of the sender.
                await Async.WaitUntil(playerProfile.IsReady);
                if (message.SenderId != playerProfile.GetProfileId())
                {
                    OVL.Warning($"Dropping message {message.Type} to {message.ReceiverId}: another player has written it");
                    RemoveFirst();
                    continue;
                }

                var result = await Send(message);
                if (result != SendMessageResult.Failed) RemoveFirst();
                if (result == SendMessageResult.Refused) OVL.Warning($"Dropping message {message.Type} to {message.ReceiverId}: the backend refuses it");
                (result == SendMessageResult.Accepted ? OnMessageSent : OnMessageSendFailed).Invoke(message.Type, message.ReceiverId);
                if (result == SendMessageResult.Failed) return;
            }
        }
        finally
        {
            _isSending = false;
        }
    }

    private async Task<SendMessageResult> Send(SocialMessage message)
    {
        using var request = _requestsFactory.CreateRequest();
        OVL.Debug($"Sending message {message.Type} to {message.ReceiverId}");
        try
        {
            var result = await Async.WaitFor(request.SendMessage(message));
            OVL.Debug($"Message {message.Type} to {message.ReceiverId} sent");
            return result;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            OVL.Warning(error);
            return SendMessageResult.Failed;
        }
    }

    private void RemoveFirst()
    {
        _outgoingQueue.RemoveAt(0);
        Store();
    }

    private void Store() => _outgoingPrefs.Value = new JsonObject { [QueueKey] = SocialMessageSerializer.Serialize(_outgoingQueue) }.ToString();
}
