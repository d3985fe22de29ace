using Orvane.Engine.Json;

namespace Orvane.Social;

/// <summary>The inbox: whenever the profile tells of a higher number than it has fetched, it fetches the difference.</summary>
[LogModule("RemoteSocialData")]
public sealed class SocialMessagesReceiving : OrvaneObject
{
    private const int MAX_MESSAGES_TO_FETCH = 10;
    private const int MAX_GOOD_VIBES_PER_SENDER = 3;
    private const int HistoryLength = 10;

    /// <summary>A message for another game that comes meanwhile is counted and left out. Without some to spare it would push one of ours out.</summary>
    private const int MessagesToSpare = 5;

    private const string NumberKey = "LastFetchedMessageNumber";
    private const string MessagesKey = "Messages";
    private const string HistoryKey = "MessagesHistory";
    private const string OwnerKey = "OwnerProfileId";

    [Inject] private readonly ISocialRemoteRequestFactory _requestsFactory = null!;
    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly IApplicationEvents applicationEvents = null!;
    private readonly List<SocialMessage> _messages = [];
    private readonly List<SocialMessage> _messagesHistory = [];
    private readonly PrefsValue<string> _messagesPrefs = new("SocialMessagesIncoming", "");
    private int _lastFetchedMessageNumber;
    private bool _isFetching;

    /// <summary>The player is elsewhere, perhaps in another of the games: what friends send is for the one in front.</summary>
    private bool isBehind;
    private string ownerId = "";

    public SocialMessagesReceiving()
    {
        Load();
        FollowOwner();
        if (_messages.Count > 0)
        {
            OVL.Warning($"Previous {_messages.Count} undismissed messages found in persistence on startup.");
            OnStartWithUnprocessedMessages.Invoke(_messages.Count);
        }

        applicationEvents.OnApplicationFocusChanged += CreateAsyncHandler<bool>(hasFocus =>
        {
            isBehind = !hasFocus;
            return FetchNewMessages();
        });
        Async.Run(FetchNewMessages);
        _playerProfile.OnLastReadMessageNumberChanged += CreateAsyncHandler(FetchNewMessages);
        _playerProfile.OnProfileUpdated += CreateHandler(FollowOwner);
        _playerProfile.OnProfileDeleted += CreateHandler(() => Async.CancelAll());
    }

    public OrvaneEventSource OnNewMessagesReceived { get; set; } = new();

    [LogEvent("SocialMessages", "Receiving", "StartingWithUnprocessedMessages", ["count"])]
    public OrvaneEventSource<int> OnStartWithUnprocessedMessages { get; set; } = new();

    [LogEvent("SocialMessages", "Receiving", "FetchingNewMessages", ["server_last_message", "messages_to_fetch"])]
    public OrvaneEventSource<int, int> OnFetchingNewMessages { get; set; } = new();

    public IReadOnlyList<SocialMessage> Messages => _messages;

    public IEnumerable<SocialMessage> MessagesHistory => _messagesHistory.TakeLast(HistoryLength);

    public void AddMessage(SocialMessage message) => _messages.Add(message);

    public void DismissMessage(string messageId)
    {
        var index = _messages.FindIndex(message => message.Id == messageId);
        if (index < 0) return;

        _messages.RemoveAt(index);
        Store();
    }

    private async Task FetchNewMessages()
    {
        if (_isFetching || isBehind || !_playerProfile.IsReady()) return;

        OVL.Debug("Fetching new messages");
        _isFetching = true;
        try
        {
            // A number that rises during a fetch is not announced again.
            while (_playerProfile.IsReady() && _playerProfile.GetLastReadMessageNumber() > _lastFetchedMessageNumber)
            {
                var serverLast = _playerProfile.GetLastReadMessageNumber();
                var missing = serverLast - _lastFetchedMessageNumber;
                OnFetchingNewMessages.Invoke(serverLast, missing);
                var count = _lastFetchedMessageNumber == 0 ? Math.Min(missing, MAX_MESSAGES_TO_FETCH) : missing + MessagesToSpare;
                if (await Fetch(count, serverLast) is not { } received) return;

                Take(received, serverLast);
            }
        }
        finally
        {
            _isFetching = false;
        }
    }

    /// <summary>The backend counts from its newest message: for each that has come since the profile was read, one more is asked for.</summary>
    private async Task<IReadOnlyList<SocialMessage>?> Fetch(int count, int serverLast)
    {
        using var request = _requestsFactory.CreateRequest();
        if (!(await Async.WaitFor(request.GetMessages(count))).TryGetValue(out var received)) return null;

        return received is [.., var last] && int.TryParse(last.Id, out var newest) && newest > serverLast
            ? await Fetch(count + newest - serverLast, newest)
            : received;
    }

    private void Take(IReadOnlyList<SocialMessage> received, int serverLast)
    {
        OVL.Debug($"Fetched {received.Count} new messages");
        var unseen = received.Where(message => !int.TryParse(message.Id, out var number) || number > _lastFetchedMessageNumber)
            .ExceptBy(_messagesHistory.Select(message => message.Id), message => message.Id).ToList();
        foreach (var message in unseen)
        {
            if (!Enum.IsDefined(message.Type))
            {
                OVL.Warning($"Ignoring message with unknown type: {(int)message.Type}");
                continue;
            }

            _messages.Add(message);
            _messagesHistory.Add(message);
        }

        PruneGoodVibesPerSender();
        _lastFetchedMessageNumber = serverLast;
        Store();
        if (unseen.Count == 0) return;

        OVL.Info("New messages received");
        OnNewMessagesReceived.Invoke();
    }

    private int PruneGoodVibesPerSender()
    {
        var surplus = _messages.Where(message => message.Type == SocialMessageType.GOOD_VIBES_RECEIVED)
            .GroupBy(message => message.SenderId)
            .SelectMany(vibes => vibes.SkipLast(MAX_GOOD_VIBES_PER_SENDER))
            .Select(message => message.Id)
            .ToHashSet();
        return _messages.RemoveAll(message => surplus.Contains(message.Id));
    }

    /// <summary>Another player on this device begins as on a new one.</summary>
    private void FollowOwner()
    {
        if (!_playerProfile.IsReady() || _playerProfile.GetProfileId() == ownerId) return;

        var hadAnotherOwner = ownerId.Length > 0;
        ownerId = _playerProfile.GetProfileId();
        if (hadAnotherOwner)
        {
            _messages.Clear();
            _messagesHistory.Clear();
            _lastFetchedMessageNumber = 0;
        }

        Store();
    }

    private void Load()
    {
        if (!JsonNode.TryParse(_messagesPrefs.Value, out var json)) return;

        (_lastFetchedMessageNumber, ownerId) = (json[NumberKey].AsInt, json[OwnerKey].Value);
        _messages.AddRange(SocialMessageSerializer.Deserialize(json[MessagesKey], OVL));
        _messagesHistory.AddRange(SocialMessageSerializer.Deserialize(json[HistoryKey], null));
        if (PruneGoodVibesPerSender() > 0) Store();
    }

    private void Store() => _messagesPrefs.Value = new JsonObject
    {
        [NumberKey] = _lastFetchedMessageNumber,
        [MessagesKey] = SocialMessageSerializer.Serialize(_messages),
        [HistoryKey] = SocialMessageSerializer.Serialize(MessagesHistory),
        [OwnerKey] = ownerId,
    }.ToString();
}
