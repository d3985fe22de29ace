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

    private bool HasPointsToSend => HasPendingEventId() && (IsPendingTransaction() || IsAnyPointsInQueue());

    /// <summary>Without an event the points wait for the next one.</summary>
    public void AddPoints(int points, string currentEventId)
    {
        _gameState.SetPointsInQueue(_gameState.PointsInQueue + points);
        SendWaitingPoints(currentEventId);
    }

    /// <summary>Also those of an earlier run, and those that came between two events.</summary>
    public void SendWaitingPoints(string currentEventId)
    {
        if (currentEventId.Length == 0) return;

        _gameState.SetPendingPointsEventId(currentEventId);
        TryRunSendTransactions();
    }

    public int GetPendingPoints() => _gameState.PointsInQueue + (IsPendingTransaction() ? ReadPendingTransaction().PointsCount : 0);

    public void ClearPendingTransactions()
    {
        _gameState.SetPointsInQueue(0);
        _gameState.SetPendingPointsTransaction("");
        _gameState.SetPendingPointsEventId("");
        _isSending = false;
    }

    /// <summary>What was meant for an event that this backend cannot know goes back into the queue.</summary>
    public void ForgetEventsUnless(Func<string, bool> isEventId)
    {
        if (HasPendingEventId() && !isEventId(_gameState.PendingPointsEventId)) _gameState.SetPendingPointsEventId("");
        if (!IsPendingTransaction() || isEventId(ReadPendingTransaction().EventId)) return;

        _gameState.SetPointsInQueue(GetPendingPoints());
        _gameState.SetPendingPointsTransaction("");
    }

    private bool IsPendingTransaction() => _gameState.PendingPointsTransaction.Length > 0;

    private bool HasPendingEventId() => _gameState.PendingPointsEventId.Length > 0;

    private bool IsAnyPointsInQueue() => _gameState.PointsInQueue > 0;

    private PointsEventTransaction ReadPendingTransaction() => PointsEventTransaction.FromString(_gameState.PendingPointsTransaction);

    private void TryRunSendTransactions()
    {
        if (!_isSending && HasPointsToSend) Async.Run(SendTransactions);
    }

    // A claim clears the flag under a request; points that come before its answer are taken up by the next turn.
    private async Task SendTransactions()
    {
        try
        {
            while (HasPointsToSend)
            {
                _isSending = true;
                if (!await SendNextTransaction()) await Async.Delay(SecondsAfterRefusal);
            }
        }
        finally
        {
            _isSending = false;
        }
    }

    private async Task<bool> SendNextTransaction()
    {
        var transaction = IsPendingTransaction() ? ReadPendingTransaction() : TakeQueue();
        var isAccepted = await Submit(transaction);
        if (!_isSending) return true;

        if (!isAccepted)
        {
            OVL.Info("Failed to send transaction");
            return false;
        }

        _gameState.SetPointsSentCache(_gameState.PointsSentCache + transaction.PointsCount);
        _gameState.SetPendingPointsTransaction("");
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

    private async Task<bool> Submit(PointsEventTransaction transaction)
    {
        try
        {
            return await Async.WaitFor(_transactionsApi.SubmitPoints(transaction.EventId, transaction.PointsCount, transaction.TransactionId));
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            OVL.Error(error);
            return false;
        }
    }
}
