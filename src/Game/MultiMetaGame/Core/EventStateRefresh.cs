using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>Asks the backend for the player's level and event, until it has answered, and notices events that begin and end.</summary>
public sealed class EventStateRefresh(
    MultiMetaGameState gameState,
    IMultiMetaGameStatusProvider statusProvider,
    IMultiMetaGameEventStatusProvider eventStatusProvider,
    IValidDateTimeProvider timeProvider,
    IExcessPointsProvider excessPoints) : OrvaneObject
{
    // The client's growing delay paces the requests that fail; one that throws has never reached it.
    private const float SecondsBeforeRetry = 0.1f;
    private const float SecondsAfterError = 3;

    private readonly IMultiMetaGameStatusProvider _statusProvider = statusProvider;
    private readonly IMultiMetaGameEventStatusProvider _eventStatusProvider = eventStatusProvider;
    private readonly IValidDateTimeProvider _timeProvider = timeProvider;
    private readonly IExcessPointsProvider _excessPoints = excessPoints;
    private readonly MultiMetaGameState _gameState = gameState;
    private readonly TimeSpan _refreshEventRequestDelay = TimeSpan.FromMinutes(5);
    private DateTime _lastEventRefreshTimeRequest;
    private CancellationTokenSource endOfEvent = new();

    public OrvaneEventSource<Optional<IMultiMetaGameLevelingEvent>> OnLevelingEventRefreshed { get; set; } = new();
    public OrvaneEventSource OnEventRefreshFailed { get; set; } = new();
    public OrvaneEventSource<IMultiMetaGameLevelingEvent> OnEventStarted { get; set; } = new();

    /// <summary>The player has not been let in here, but is on his way in another game.</summary>
    public OrvaneEventSource OnProgresssInFTUEDetected { get; set; } = new();

    public OrvaneEventSource OnStatusFetched { get; set; } = new();

    /// <summary>Stays set between the attempts of a refresh that fails.</summary>
    public bool IsRefreshingEvent { get; private set; }

    public bool IsRefreshRequestEnable() =>
        !_timeProvider.CurrentDateTime.IsWithin(_refreshEventRequestDelay, of: _lastEventRefreshTimeRequest);

    public void OnRefreshRequested() => _lastEventRefreshTimeRequest = _timeProvider.CurrentDateTime;

    public async Task RefreshEvent(bool isRetry)
    {
        OVL.Info("Refreshing event started");
        if (IsRefreshingEvent && !isRetry)
        {
            await Async.WaitUntil(() => !IsRefreshingEvent);
            return;
        }

        IsRefreshingEvent = true;
        try
        {
            if (await TryRefresh()) return;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            OVL.Error(error);
            await Async.Delay(SecondsAfterError);
        }

        OnEventRefreshFailed.Invoke();
        RetryRefreshEvent();
    }

    public void RetryRefreshEvent() => RefreshAfter(SecondsBeforeRetry, isRetry: true, Async.CancellationToken);

    protected override void OnDispose()
    {
        endOfEvent.Cancel();
        base.OnDispose();
    }

    private async Task<bool> TryRefresh()
    {
        if (!(await Async.WaitFor(_statusProvider.GetStatus())).TryGetValue(out var status))
        {
            OVL.Info("Refreshing failed to get status");
            return false;
        }

        OVL.Info("Status received");
        OnStatusFetched.Invoke();
        if (!_gameState.IsMultiMetaGameEnabled)
        {
            IsRefreshingEvent = false;
            DetectProgress(status);
            return true;
        }

        var eventId = _gameState.ShouldStartNextEvent ? "" : status.CurrentEventId.GetValueOrDefault(_gameState.CurrentEventId);
        if (eventId.Length == 0)
        {
            _gameState.SetLevelingEvent(new());
            _gameState.SetShouldStartNextEvent(true);
        }
        else if (!await TryFollow(eventId, status))
        {
            return false;
        }

        OVL.Info("Refreshing event finished");
        OnLevelingEventRefreshed.Invoke(_gameState.LevelingEvent);
        IsRefreshingEvent = false;
        return true;
    }

    private void DetectProgress(MultiMetaGameStatusResponse status)
    {
        if (!IsNotFtueWithMultiMetaGame(status)) return;

        if (!status.CurrentEventId.HasValue) _gameState.SetShouldStartNextEvent(true);
        OnProgresssInFTUEDetected.Invoke();
    }

    // This request must follow the status in the same frame. Points that slipped in between could end the event,
    // and the claim would apply the level from before.
    private async Task<bool> TryFollow(string eventId, MultiMetaGameStatusResponse status)
    {
        if (!(await Async.WaitFor(_eventStatusProvider.GetEventStatus(eventId))).TryGetValue(out var eventStatus))
        {
            OVL.Info("Refreshing failed to get current event status");
            return false;
        }

        // Claimed while the answer was under way: taking it on again would let it be claimed twice.
        if (_gameState.ShouldStartNextEvent) return true;

        if (eventStatus == MultiMetaGameEventStatusResponse.Unknown)
        {
            _gameState.ClearLevelingEvent();
            _gameState.ClearPointsSentCache();
            _gameState.SetShouldStartNextEvent(true);
            return true;
        }

        if (status.CurrentEventId.HasValue) _gameState.ClearPointsSentCache();
        var levelingEvent = RefreshLevelingEvent(eventStatus);
        ScheduleRefreshOnEventFinishedByTimeout(levelingEvent.EndTime);
        if (eventId != _gameState.CurrentEventId)
        {
            OnNewEventStarting(eventId, status);
            OnEventStarted.Invoke(levelingEvent);
        }

        TrySetEventEnded(eventStatus, status);
        return true;
    }

    private static bool IsNotFtueWithMultiMetaGame(MultiMetaGameStatusResponse status) => status.CurrentLevel != 1 || status.CurrentEventId.HasValue;

    private void OnNewEventStarting(string eventId, MultiMetaGameStatusResponse status)
    {
        _gameState.SetCurrentEventId(eventId);
        _gameState.SetCurrentLevel(status.CurrentLevel);
        _gameState.ClearLevelToSetAfterEventFinished();
        _gameState.SetShouldStartNextEvent(false);
    }

    private MultiMetaGameLevelingEvent RefreshLevelingEvent(MultiMetaGameEventStatusResponse answer)
    {
        var levelingEvent = new MultiMetaGameLevelingEvent(
            answer.CurrentEventStatus, answer.CurrentEventStartTime, answer.CurrentEventEndTime,
            answer.RequiredPoints, answer.PointsCollected, _excessPoints.GetExcessPoints());
        _gameState.SetLevelingEvent(new(levelingEvent));
        return levelingEvent;
    }

    private void ScheduleRefreshOnEventFinishedByTimeout(DateTime endTime)
    {
        var seconds = (endTime - _timeProvider.CurrentDateTime).TotalSeconds;
        OVL.Info($"Refreshing, time to finish current event: {seconds} seconds");
        if (seconds <= 0) return;

        // An event lasts for days, and each return to the window comes by here.
        endOfEvent.Cancel();
        endOfEvent = new CancellationTokenSource();
        RefreshAfter((float)(seconds + 1), isRetry: false, endOfEvent.Token);
    }

    private void TrySetEventEnded(MultiMetaGameEventStatusResponse eventStatus, MultiMetaGameStatusResponse status)
    {
        if (eventStatus.CurrentEventStatus is not (MultiMetaGameLevelingEventStatus.Succeeded or MultiMetaGameLevelingEventStatus.Failed)) return;

        OVL.Info("Event is ready to claim");
        _gameState.SetLevelToSetAfterEventFinished(status.CurrentLevel);
    }

    private void RefreshAfter(float seconds, bool isRetry, CancellationToken token) => Async.Run(async () =>
    {
        await Async.Delay(seconds, token);
        await RefreshEvent(isRetry);
    }, allowMultipleInvocations: true);
}
