namespace Orvane.MultiMetaGame;

/// <summary>What the engine knows of one account: the stored values, and those that last only as long as the run.</summary>
public sealed class MultiMetaGameState(
    IMultiMetaGameCorePersistence persistence, OrvaneEventSource<bool> onSetShouldStartNextEvent, OrvaneEventSource<bool> onDelayStateChanged)
    : OrvaneObject
{
    private readonly IMultiMetaGameCorePersistence _persistence = persistence;
    private readonly OrvaneEventSource<bool> _onSetShouldStartNextEvent = onSetShouldStartNextEvent;
    private readonly OrvaneEventSource<bool> _onDelayStateChanged = onDelayStateChanged;

    /// <summary>As the backend last reported it.</summary>
    public Optional<IMultiMetaGameLevelingEvent> LevelingEvent { get; private set; } = new();

    /// <summary>The points that the backend has accepted since it last told its own count.</summary>
    public int PointsSentCache { get; private set; }

    public bool IsDelayBetweenEvents { get; private set; }
    public Optional<DateTime> DelayEndTimeBeforeNextEventStart { get; private set; } = new();

    public int SavedLevel => _persistence.CurrentLevel;
    public int CurrentLevel => SavedLevel;
    public string CurrentEventId => _persistence.CurrentEventId;
    public int LevelAfterEventFinished => _persistence.LevelToSetAfterEndEvent;
    public bool IsMultiMetaGameEnabled => _persistence.MultiMetaGameEnabled;
    public bool ShouldStartNextEvent => _persistence.ShouldStartNextEvent;
    public int PointsInQueue => _persistence.PointsInQueue;
    public string PendingPointsEventId => _persistence.PendingPointsEventId;
    public string PendingPointsTransaction => _persistence.PendingTransaction;

    public void SetCurrentLevel(int level) => _persistence.CurrentLevel = level;

    public void SetCurrentEventId(string id) => _persistence.CurrentEventId = id;

    public void SetLevelToSetAfterEventFinished(int level) => _persistence.LevelToSetAfterEndEvent = level;

    public void ClearLevelToSetAfterEventFinished() => SetLevelToSetAfterEventFinished(0);

    public void SetMultiMetaGameEnabled(bool isEnabled) => _persistence.MultiMetaGameEnabled = isEnabled;

    public void SetShouldStartNextEvent(bool shouldStart)
    {
        _onSetShouldStartNextEvent.Invoke(shouldStart);
        _persistence.ShouldStartNextEvent = shouldStart;
    }

    public void SetPointsInQueue(int points) => _persistence.PointsInQueue = points;

    public void SetPendingPointsEventId(string id) => _persistence.PendingPointsEventId = id;

    public void SetPendingPointsTransaction(string transaction) => _persistence.PendingTransaction = transaction;

    public void SetLevelingEvent(Optional<IMultiMetaGameLevelingEvent> levelingEvent) => LevelingEvent = levelingEvent;

    public void ClearLevelingEvent()
    {
        LevelingEvent = new();
        SetCurrentEventId("");
    }

    public void SetPointsSentCache(int points) => PointsSentCache = points;

    public void ClearPointsSentCache() => PointsSentCache = 0;

    public void SetDelayBetweenEvents(DateTime endTime)
    {
        IsDelayBetweenEvents = true;
        _onDelayStateChanged.Invoke(true);
        DelayEndTimeBeforeNextEventStart = new(endTime);
    }

    public void ClearDelayBetweenEvents()
    {
        IsDelayBetweenEvents = false;
        _onDelayStateChanged.Invoke(false);
        DelayEndTimeBeforeNextEventStart = new();
    }
}
