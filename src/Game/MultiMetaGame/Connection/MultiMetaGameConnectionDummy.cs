using System.Globalization;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>The journey's backend for developers without one: it answers at once, from the device's preferences.</summary>
public sealed class MultiMetaGameConnectionDummy
    : OrvaneObject, IMultiMetaGameEventStatusProvider, IMultiMetaGameStatusProvider, IMultiMetaGameTransactionsApi
{
    private const double HOURS_FOR_SINGLE_EVENT = 1;
    private const int MAX_LEVEL = 30;
    private const int RequiredPoints = 100;
    private const int BonusAfterFailure = 10;

    [Inject] private readonly IValidDateTimeProvider _timeProvider = null!;

    private readonly PrefsList<string> _eventsList = new("MultiMetaGameConnectionDummy_RewardAccessEditor", preload: true);
    private readonly PrefsValue<int> _currentLevel = new("MultiMetaGameConnectionDummy_LevelEditor", 1);
    private readonly PrefsValue<string> _currentEventId = new("MultiMetaGameConnectionDummy_CurrentEventId", "");
    private readonly PrefsValue<int> _pointsBonusForNextEvent = new("MultiMetaGameConnectionDummy_PointsBonusForNextEvent", 0);

    private bool CurrentEventIdHasValue => _currentEventId.Value is not ("" or "0");

    private MultiMetaGameLevelingEventStatus? CurrentStatus => CurrentEventIdHasValue ? FindEventStatus(_currentEventId.Value).CurrentEventStatus : null;

    public Task<Optional<MultiMetaGameEventStatusResponse>> GetEventStatus(string eventId) =>
        Task.FromResult(new Optional<MultiMetaGameEventStatusResponse>(FindEventStatus(eventId)));

    public Task<Optional<MultiMetaGameStatusResponse>> GetStatus()
    {
        if (_currentLevel.Value > MAX_LEVEL) _currentLevel.Value = MAX_LEVEL;

        var level = Math.Min(MAX_LEVEL, _currentLevel.Value + (CurrentStatus == MultiMetaGameLevelingEventStatus.Succeeded ? 1 : 0));
        var status = new MultiMetaGameStatusResponse(level, CurrentEventIdHasValue ? new(_currentEventId.Value) : new());
        return Task.FromResult(new Optional<MultiMetaGameStatusResponse>(status));
    }

    public Task<StartingEventResult> StartNewEvent(string transactionId) => Task.FromResult(new StartingEventResult(Start()));

    public Task<PointsSubmission> SubmitPoints(string eventId, int points, string transactionId)
    {
        var status = FindEventStatus(eventId);
        if (eventId != _currentEventId.Value || status.CurrentEventStatus != MultiMetaGameLevelingEventStatus.InProgress)
            return Task.FromResult(PointsSubmission.TooLate);

        RemoveEventStatus(eventId);
        AddEventStatus(WithPoints(status, points), eventId);
        return Task.FromResult(PointsSubmission.Counted);
    }

    /// <summary>For another player. The bonus stays.</summary>
    public void ClearAll()
    {
        _eventsList.Value.Clear();
        _eventsList.Save();
        (_currentLevel.Value, _currentEventId.Value) = (1, "");
    }

    private static string ParseEventStatus(MultiMetaGameEventStatusResponse status, string id) => new JsonObject
    {
        ["CurrentEventStatus"] = (int)status.CurrentEventStatus,
        ["CurrentEventStartTime"] = status.CurrentEventStartTime.ToString(CultureInfo.InvariantCulture),
        ["CurrentEventEndTime"] = status.CurrentEventEndTime.ToString(CultureInfo.InvariantCulture),
        ["RequiredPoints"] = status.RequiredPoints,
        ["PointsCollected"] = status.PointsCollected,
        ["id"] = id,
    }.ToString();

    private StartingEventResultState Start()
    {
        var last = CurrentStatus;
        if (last == MultiMetaGameLevelingEventStatus.InProgress) return StartingEventResultState.AlreadyStarted;
        if (last == MultiMetaGameLevelingEventStatus.Failed) _pointsBonusForNextEvent.Value = BonusAfterFailure;
        if (last == MultiMetaGameLevelingEventStatus.Succeeded) _currentLevel.Value++;

        if (_currentLevel.Value >= MAX_LEVEL)
        {
            _currentLevel.Value = MAX_LEVEL;
            return StartingEventResultState.Failed;
        }

        var (now, id) = (_timeProvider.CurrentDateTime, Guid.NewGuid().ToString());
        var end = now.AddHours(HOURS_FOR_SINGLE_EVENT);
        AddEventStatus(new(MultiMetaGameLevelingEventStatus.InProgress, now, end, RequiredPoints, _pointsBonusForNextEvent.Value), id);
        (_pointsBonusForNextEvent.Value, _currentEventId.Value) = (0, id);
        return StartingEventResultState.Success;
    }

    private static MultiMetaGameEventStatusResponse WithPoints(MultiMetaGameEventStatusResponse running, int points) =>
        points >= running.RequiredPoints - running.PointsCollected
            ? running with { PointsCollected = running.RequiredPoints, CurrentEventStatus = MultiMetaGameLevelingEventStatus.Succeeded }
            : running with { PointsCollected = running.PointsCollected + points };

    private int PlaceOf(string eventId) => _eventsList.Value.FindIndex(text => JsonNode.Parse(text)["id"].Value == eventId) is >= 0 and var place
        ? place
        : throw new InvalidOperationException($"Event with id {eventId} not found");

    private MultiMetaGameEventStatusResponse FindEventStatus(string eventId) => GetFreshEventStatusResponse(_eventsList.Value[PlaceOf(eventId)]);

    private void RemoveEventStatus(string eventId) => _eventsList.Value.RemoveAt(PlaceOf(eventId));

    private void AddEventStatus(MultiMetaGameEventStatusResponse eventStatus, string eventId)
    {
        _eventsList.Value.Add(ParseEventStatus(eventStatus, eventId));
        _eventsList.Save();
    }

    private MultiMetaGameEventStatusResponse GetFreshEventStatusResponse(string rawEvent)
    {
        var json = JsonNode.Parse(rawEvent);
        var (status, end) = ((MultiMetaGameLevelingEventStatus)json["CurrentEventStatus"].AsInt, ConnectionHelper.ParseTime(json["CurrentEventEndTime"]));
        if (status == MultiMetaGameLevelingEventStatus.InProgress && end < _timeProvider.CurrentDateTime) status = MultiMetaGameLevelingEventStatus.Failed;
        return new(status, ConnectionHelper.ParseTime(json["CurrentEventStartTime"]), end, json["RequiredPoints"].AsInt, json["PointsCollected"].AsInt);
    }
}
