using Orvane.Engine.Json;

namespace Orvane.MultiMetaGame;

/// <summary>Points on their way. The id stays the same until the backend has accepted them, so they count once.</summary>
public sealed record PointsEventTransaction(string EventId, int PointsCount, string TransactionId)
{
    private const string EVENT_ID_KEY = "eventId";
    private const string POINTS_COUNT_KEY = "pointsCount";
    private const string TRANSACTION_ID_KEY = "transactionId";

    /// <summary>What is unreadable has no ids and no points.</summary>
    public static PointsEventTransaction FromString(string text)
    {
        JsonNode.TryParse(text, out var json);
        return new(json[EVENT_ID_KEY].Value, json[POINTS_COUNT_KEY].AsInt, json[TRANSACTION_ID_KEY].Value);
    }

    public override string ToString() =>
        new JsonObject { [EVENT_ID_KEY] = EventId, [POINTS_COUNT_KEY] = PointsCount, [TRANSACTION_ID_KEY] = TransactionId }.ToString();
}

/// <summary>The stored queue of points, and the loop that sends it as one transaction after the other.</summary>
public sealed class MultiMetaGamePointsSend(IMultiMetaGameTransactionsApi transactionsApi, MultiMetaGameState gameState) : OrvaneObject
{
    private const float SecondsAfterRefusal = 1;

    private readonly IMultiMetaGameTransactionsApi _transactionsApi = transactionsApi;
    private readonly MultiMetaGameState _gameState = gameState;
    private bool _isSending;

    public OrvaneEventSource<int> OnTransactionsSent { get; set; } = new();

    /// <summary>The event had ended before the points came.</summary>
    public OrvaneEventSource<int> OnTransactionsRefused { get; set; } = new();

    public bool HasWaitingPoints => IsPendingTransaction() || IsAnyPointsInQueue();

    private bool HasPointsToSend => IsPendingTransaction() || (HasPendingEventId() && IsAnyPointsInQueue());

    /// <summary>Without an event the points wait for the next one.</summary>
    public void AddPoints(int points, string currentEventId)
    {
        _gameState.SetPointsInQueue(_gameState.PointsInQueue + points);
        SendWaitingPoints(currentEventId);
    }

    /// <summary>Also those of an earlier run, and those that came between two events.</summary>
    public void SendWaitingPoints(string currentEventId)
    {
        if (currentEventId.Length > 0) _gameState.SetPendingPointsEventId(currentEventId);
        if (!_isSending && HasPointsToSend) Async.Run(SendTransactions);
    }

    /// <summary>Those that the current event will get.</summary>
    public int GetPendingPoints() =>
        _gameState.PointsInQueue + (ReadPendingTransaction() is var pending && pending.EventId == _gameState.CurrentEventId ? pending.PointsCount : 0);

    /// <summary>Ends the current event's part, and gives back what it never got. A transaction that is out goes on: only its answer tells.</summary>
    public int TakeQueuedPoints()
    {
        var points = _gameState.PointsInQueue;
        _gameState.SetPointsInQueue(0);
        _gameState.SetPendingPointsEventId("");
        return points;
    }

    /// <summary>What was meant for an event that this backend cannot know goes back into the queue.</summary>
    public void ForgetEventsUnless(Func<string, bool> isEventId)
    {
        if (HasPendingEventId() && !isEventId(_gameState.PendingPointsEventId)) _gameState.SetPendingPointsEventId("");
        if (!IsPendingTransaction() || isEventId(ReadPendingTransaction().EventId)) return;

        _gameState.SetPointsInQueue(_gameState.PointsInQueue + ReadPendingTransaction().PointsCount);
        _gameState.SetPendingPointsTransaction("");
    }

    // One that cannot be read any more would be refused for ever.
    private bool IsPendingTransaction() => ReadPendingTransaction().TransactionId.Length > 0;

    private bool HasPendingEventId() => _gameState.PendingPointsEventId.Length > 0;

    private bool IsAnyPointsInQueue() => _gameState.PointsInQueue > 0;

    private PointsEventTransaction ReadPendingTransaction() => PointsEventTransaction.FromString(_gameState.PendingPointsTransaction);

    private async Task SendTransactions()
    {
        _isSending = true;
        try
        {
            while (HasPointsToSend)
                if (!await SendNextTransaction()) await Async.Delay(SecondsAfterRefusal);
        }
        finally
        {
            _isSending = false;
        }
    }

    private async Task<bool> SendNextTransaction()
    {
        var transaction = IsPendingTransaction() ? ReadPendingTransaction() : TakeQueue();
        var submission = await Submit(transaction);
        if (submission == PointsSubmission.Failed)
        {
            OVL.Info("Failed to send transaction");
            return false;
        }

        _gameState.SetPendingPointsTransaction("");
        if (submission == PointsSubmission.TooLate)
        {
            OVL.Info($"{transaction.PointsCount} points came too late for the event");
            OnTransactionsRefused.Invoke(transaction.PointsCount);
            return false;
        }

        // The event may have been claimed meanwhile.
        if (transaction.EventId == _gameState.CurrentEventId) _gameState.SetPointsSentCache(_gameState.PointsSentCache + transaction.PointsCount);
        OVL.Info("Transaction sent with success");
        OnTransactionsSent.Invoke(transaction.PointsCount);
        OVL.Info($"{_gameState.PointsInQueue} points in queue");
        return true;
    }

    private PointsEventTransaction TakeQueue()
    {
        var transaction = new PointsEventTransaction(_gameState.PendingPointsEventId, _gameState.PointsInQueue, Guid.NewGuid().ToString());
        _gameState.SetPointsInQueue(0);
        _gameState.SetPendingPointsTransaction(transaction.ToString());
        // Killed with the request out and the old queue on the disk, the game would send these points again under another id.
        Engine.Preferences.Flush();
        return transaction;
    }

    private async Task<PointsSubmission> Submit(PointsEventTransaction transaction)
    {
        try
        {
            return await Async.WaitFor(_transactionsApi.SubmitPoints(transaction.EventId, transaction.PointsCount, transaction.TransactionId));
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            OVL.Error(error);
            return PointsSubmission.Failed;
        }
    }
}
