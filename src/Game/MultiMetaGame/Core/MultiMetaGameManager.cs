using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>
/// The engine of the journey. It keeps level and event in step with the backend: start an event, send its points,
/// claim it when it has ended, pause, start the next.
/// </summary>
public sealed class MultiMetaGameManager : OrvaneObject, IMultiMetaGame, IClaimMultiMetaGameLevelingEvent, IStartMultiMetaGameLevelingEvent,
    IProgressMultiMetaGameLevelingEvent, IRefreshMultiMetaGame, IMultiMetaGameCoreEvents, IMultiMetaGameIdStatus, IMultiMetaGameCoreDiagnosticEvents
{
    [Inject] private readonly IMultiMetaGameStatusProvider _statusProvider = null!;
    [Inject] private readonly IMultiMetaGameEventStatusProvider _eventStatusProvider = null!;
    [Inject] private readonly IMultiMetaGameTransactionsApi _transactionsApi = null!;
    [Inject] private readonly IValidDateTimeProvider _timeProvider = null!;
    [Inject] private readonly IMultiMetaGameCorePersistence _persistence = null!;
    [Inject] private readonly IMultiMetaGameUserIdProvider _userIdProvider = null!;
    [Inject] private readonly MultiMetaGameConfig _config;
    [AutoDispose] private readonly ExcessPointsManager _excessPointsManager = new();
    [AutoDispose] private MultiMetaGameState _gameState = null!;
    [AutoDispose] private MultiMetaGamePointsSend _pointsSend = null!;
    [AutoDispose] private EventStateRefresh _eventStateRefresh = null!;
    [AutoDispose] private CurrentEventClaim _currentEventClaim = null!;
    [AutoDispose] private EventStart eventStart = null!;

    // The connection has subscribed by now, so it has the new account before the engine asks anything for it.
    public MultiMetaGameManager()
    {
        Initialize();
        _userIdProvider.OnPlayerAccountChanged += CreateHandler(OnUserChanged);
    }

    public OrvaneEventSource<bool> OnMultiMetaGameEnabled { get; set; } = new();
    public OrvaneEventSource<IMultiMetaGameLevelingEvent> OnEventStarted { get; set; } = new();
    public OrvaneEventSource OnEventFinished { get; set; } = new();
    public OrvaneEventSource<Optional<IMultiMetaGameLevelingEvent>> OnLevelingEventRefreshedEvent { get; set; } = new();
    public OrvaneEventSource<int> PointsAddRequested { get; set; } = new();
    public OrvaneEventSource<int> OnExcessPointsSet { get; set; } = new();
    public OrvaneEventSource OnStatusEverFetched { get; set; } = new();

    // Steps on the way, for logs and analytics.
    public OrvaneEventSource<int, string> OnMultiMetaGameInitialized { get; set; } = new();
    public OrvaneEventSource OnReinitializeCauseUserChanged { get; set; } = new();
    public OrvaneEventSource<bool> OnRefreshRequested { get; set; } = new();
    public OrvaneEventSource<int> PointsTransactionSent { get; set; } = new();
    public OrvaneEventSource OnEventStartFailed { get; set; } = new();
    public OrvaneEventSource ClaimRequested { get; set; } = new();
    public OrvaneEventSource<bool, bool, bool> OnIsMultiMetaGameAvailableRead { get; set; } = new();
    public OrvaneEventSource<Optional<IMultiMetaGameLevelingEvent>> OnGetLevelingEvent { get; set; } = new();
    public OrvaneEventSource OnRefreshInternal { get; set; } = new();
    public OrvaneEventSource OnStartNewEvent { get; set; } = new();
    public OrvaneEventSource<bool> OnShouldStartNewEventStateChanged { get; set; } = new();
    public OrvaneEventSource OnSomeEventStarted { get; set; } = new();
    public OrvaneEventSource OnEventRefreshFailed { get; set; } = new();
    public OrvaneEventSource<int, int> OnEventClaimedWithSuccess { get; set; } = new();
    public OrvaneEventSource OnRefreshSkippedDueToDelay { get; set; } = new();
    public OrvaneEventSource OnRefreshSkippedDueToDisabledForUser { get; set; } = new();
    public OrvaneEventSource<bool> OnDelayStateChanged { get; set; } = new();

    public bool IsInitialized { get; private set; }

    public int CurrentLevel => _gameState.CurrentLevel;

    public bool StatusWasEverFetched => _persistence.WasEverStatusFetched;

    private bool IsMultiMetaGameEnabled => _gameState.IsMultiMetaGameEnabled && _config.IsMultiMetaEnabled;

    public bool IsAvailable()
    {
        OnIsMultiMetaGameAvailableRead.Invoke(_gameState.IsMultiMetaGameEnabled, _config.IsMultiMetaEnabled, true);
        return IsMultiMetaGameEnabled;
    }

    public bool IsItTooEarlyForUserJourney() => _config.IsMultiMetaEnabled && !_gameState.IsMultiMetaGameEnabled;

    public string GetCurrentEventId() => _gameState.CurrentEventId;

    /// <summary>The event as the player sees it: with all points that are under way, and with an end that leaves them time to arrive.</summary>
    public Optional<IMultiMetaGameLevelingEvent> GetLevelingEvent()
    {
        Optional<IMultiMetaGameLevelingEvent> view = new();
        if (_gameState.LevelingEvent.TryGetValue(out var held))
        {
            var points = Math.Min(held.PointsCollected + _pointsSend.GetPendingPoints() + _gameState.PointsSentCache, held.PointsRequired);
            view = new(new MultiMetaGameLevelingEvent(
                held.Status, held.StartTime, held.EndTime - _config.DifferenceBetweenReturnedAndRealEventEnd,
                held.PointsRequired, points, _excessPointsManager.GetExcessPoints()));
        }

        OnGetLevelingEvent.Invoke(view);
        return view;
    }

    public Optional<DateTime> GetDelayEndTimeBeforeNextEventStart() =>
        !GetLevelingEvent().HasValue && _gameState.IsDelayBetweenEvents ? _gameState.DelayEndTimeBeforeNextEventStart : new();

    public void RunMultiMetaGame() => RunMultiMetaGamePrivate();

    public void EnableMultiMetaGame()
    {
        if (!_config.IsMultiMetaEnabled) return;

        OnMultiMetaGameEnabled.Invoke(_gameState.IsMultiMetaGameEnabled);
        if (_gameState.IsMultiMetaGameEnabled) return;

        _gameState.SetMultiMetaGameEnabled(true);
        _gameState.SetShouldStartNextEvent(true);
        RunMultiMetaGamePrivate();
    }

    public void Refresh(bool withHighPriority)
    {
        var goesAhead = _eventStateRefresh.IsRefreshRequestEnable() || withHighPriority;
        OnRefreshRequested.Invoke(goesAhead);
        if (!goesAhead) return;

        _eventStateRefresh.OnRefreshRequested();
        RefreshInternal();
    }

    public void AddPoints(int points)
    {
        PointsAddRequested.Invoke(points);
        if (!IsMultiMetaGameEnabled) return;

        var current = GetLevelingEvent();
        if (current.GetValueOrDefault() is { Status: not MultiMetaGameLevelingEventStatus.InProgress })
        {
            KeepForNextEvent(points);
            return;
        }

        if (ExcessPointsManager.GetExcessPointsAfterAdd(points, current).TryGetValue(out var excess))
            KeepForNextEvent(excess, most: current.GetValueOrDefault()!.PointsRequired / 2);

        _pointsSend.AddPoints(points - excess, _gameState.CurrentEventId);
    }

    public void Claim()
    {
        ClaimRequested.Invoke();
        if (!IsMultiMetaGameEnabled) return;

        var levelBefore = CurrentLevel;
        if (!_currentEventClaim.TryClaim()) return;

        OnEventClaimedWithSuccess.Invoke(levelBefore, CurrentLevel);
        eventStart.TryStart();
    }

    private void KeepForNextEvent(int points, int most = int.MaxValue)
    {
        if (points == 0) return;

        _excessPointsManager.AddExcessPoints(points, most);
        OnExcessPointsSet.Invoke(_excessPointsManager.GetExcessPoints());
    }

    private void Initialize() => UsingObjectScope(() =>
    {
        _gameState = new MultiMetaGameState(_persistence, OnShouldStartNewEventStateChanged, OnDelayStateChanged);
        _pointsSend = new MultiMetaGamePointsSend(_transactionsApi, _gameState);
        _eventStateRefresh = new EventStateRefresh(_gameState, _statusProvider, _eventStatusProvider, _timeProvider, _excessPointsManager);
        _currentEventClaim = new CurrentEventClaim(_gameState, _timeProvider);
        eventStart = new EventStart(_gameState, _transactionsApi, _timeProvider, _eventStateRefresh);
        if (!_config.IsConnectionDummy) ForgetOfflineEvents();

        _eventStateRefresh.OnLevelingEventRefreshed += CreateHandler<Optional<IMultiMetaGameLevelingEvent>>(OnLevelingEventRefreshed);
        _eventStateRefresh.OnEventStarted += CreateHandler<IMultiMetaGameLevelingEvent>(AnnounceEvent);
        _eventStateRefresh.OnEventRefreshFailed += CreateHandler(OnEventRefreshFailed);
        _eventStateRefresh.OnProgresssInFTUEDetected += CreateHandler(OnProgressForFTUEDetected);
        _eventStateRefresh.OnStatusFetched += CreateHandler(OnStatusFetched);
        _currentEventClaim.OnEventClaimed += CreateHandler(OnEventClaimed);
        eventStart.OnRequested += CreateHandler(OnStartNewEvent);
        eventStart.OnFailed += CreateHandler(OnEventStartFailed);
        eventStart.OnAccepted += CreateHandler(() => Run(RequestRefreshAndTryAddExcessPoints));
        _pointsSend.OnTransactionsSent += CreateHandler<int>(OnPointsAddedWithSuccess);
        _pointsSend.OnTransactionsRefused += CreateHandler<int>(OnPointsRefused);

        Async.RunAfterFrame(() =>
        {
            IsInitialized = true;
            OnMultiMetaGameInitialized.Invoke(CurrentLevel, _userIdProvider.GetAccountId().Id);
        });
    });

    /// <summary>The developers' offline backend names its events in a way that the real one would refuse for ever.</summary>
    private void ForgetOfflineEvents()
    {
        _pointsSend.ForgetEventsUnless(MultiMetaGameConnection.IsEventId);
        if (_gameState.CurrentEventId.Length == 0 || MultiMetaGameConnection.IsEventId(_gameState.CurrentEventId)) return;

        _gameState.ClearLevelingEvent();
        _gameState.ClearLevelToSetAfterEventFinished();
    }

    // Before the player is let in, the refresh only looks for progress that he has made in another game.
    private void RunMultiMetaGamePrivate()
    {
        if (IsMultiMetaGameEnabled && _gameState.ShouldStartNextEvent) eventStart.TryStart();
        else if (_config.IsMultiMetaEnabled) Run(() => _eventStateRefresh.RefreshEvent(isRetry: false));
    }

    private void RefreshInternal()
    {
        OnRefreshInternal.Invoke();
        if (!IsMultiMetaGameEnabled) OnRefreshSkippedDueToDisabledForUser.Invoke();
        else if (_gameState.IsDelayBetweenEvents) OnRefreshSkippedDueToDelay.Invoke();
        else Run(RequestRefreshAndTryAddExcessPoints);
    }

    private async Task RequestRefreshAndTryAddExcessPoints()
    {
        await Async.WaitFor(_eventStateRefresh.RefreshEvent(isRetry: false));
        if (!_excessPointsManager.ShouldAddExcessPoints(GetLevelingEvent())) return;

        var excess = _excessPointsManager.GetExcessPoints();
        _excessPointsManager.ClearExcessPoints();
        AddPoints(excess);
    }

    private void OnLevelingEventRefreshed(Optional<IMultiMetaGameLevelingEvent> levelingEvent)
    {
        OnLevelingEventRefreshedEvent.Invoke(levelingEvent);
        eventStart.OnRefreshed(levelingEvent.HasValue);

        // In the next frame: a transaction that is accepted at once needs a refresh of its own, and this one has not ended yet.
        if (_pointsSend.HasWaitingPoints) Async.RunAfterFrame(() => _pointsSend.SendWaitingPoints(_gameState.CurrentEventId));
    }

    private void AnnounceEvent(IMultiMetaGameLevelingEvent levelingEvent)
    {
        OnEventStarted.Invoke(levelingEvent);
        OnSomeEventStarted.Invoke();
    }

    private void OnProgressForFTUEDetected()
    {
        _gameState.SetMultiMetaGameEnabled(true);
        RunMultiMetaGamePrivate();
    }

    private void OnStatusFetched()
    {
        _persistence.WasEverStatusFetched = true;
        OnStatusEverFetched.Invoke();
    }

    private void OnPointsAddedWithSuccess(int points)
    {
        PointsTransactionSent.Invoke(points);
        RefreshInternal();
    }

    private void OnPointsRefused(int points)
    {
        KeepForNextEvent(points);
        RefreshInternal();
    }

    private void OnEventClaimed()
    {
        KeepForNextEvent(_pointsSend.TakeQueuedPoints());
        OnEventFinished.Invoke();
    }

    private void OnUserChanged() => RestartAll();

    private void RestartAll()
    {
        Async.CancelAll();
        var wasEnabled = _gameState.IsMultiMetaGameEnabled;
        ClearAll();
        OnReinitializeCauseUserChanged.Invoke();
        Initialize();
        if (wasEnabled) EnableMultiMetaGame();
        else RunMultiMetaGamePrivate();
    }

    private void ClearAll()
    {
        _persistence.ClearAll();
        eventStart.Dispose();
        _currentEventClaim.Dispose();
        _eventStateRefresh.Dispose();
        _pointsSend.Dispose();
        _gameState.Dispose();
        _gameState.ClearDelayBetweenEvents();
        _excessPointsManager.ClearExcessPoints();
    }

    private void Run(Func<Task> operation) => Async.Run(operation, allowMultipleInvocations: true);
}

[AutoRegister]
public sealed class MultiMetaGameService : OrvaneService<MultiMetaGameManager>
{
    public override Type[] Interfaces { get; } =
    [
        typeof(IMultiMetaGame), typeof(IClaimMultiMetaGameLevelingEvent), typeof(IStartMultiMetaGameLevelingEvent),
        typeof(IProgressMultiMetaGameLevelingEvent), typeof(IRefreshMultiMetaGame), typeof(IMultiMetaGameCoreEvents), typeof(IMultiMetaGameIdStatus),
    ];

    protected override void OnStart()
    {
        Service = new MultiMetaGameManager();
        Service.RunMultiMetaGame();
    }
}
