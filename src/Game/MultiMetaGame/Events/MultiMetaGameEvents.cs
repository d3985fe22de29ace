using System.Globalization;
using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>Nobody asks anything of it: it only listens.</summary>
public interface IMultiMetaGameEvents;

/// <summary>Writes all that the journey does into the log, and tells analytics the dozen things that matter.</summary>
[AutoRegister(AutoStart.Enable)]
public sealed class MultiMetaGameEvents : OrvaneObject, IMultiMetaGameEvents
{
    private const string Category = "MultiMetaGame";
    private const string CONNECTION_TAG = "CONNECTION";
    private const string RESOURCES_TAG = "RESOURCES";
    private const string RANKINGS_TAG = "RANKINGS";
    private const string CORE_EVENTS_TAG = "CORE";
    private const string REWARDS_TAG = "REWARDS";

    [Inject] private readonly IMultiMetaGameConnection _connection = null!;
    [Inject] private readonly IMultiMetaGameResourcesProvider _resourcesProvider = null!;
    [Inject] private readonly IMultiMetaGameRankingsProvide _rankingsProvider = null!;
    [Inject] private readonly IMultiMetaGame _core = null!;
    [Inject] private readonly ISpecificRewardProvider _rewardsInfoProvider = null!;
    [Inject] private readonly IMultiMetaGameUserIdProvider _userIdProvider = null!;
    [Inject] private readonly IMultiMetaRewardForLevelClaimEvents _rewardForLevelClaimEvents = null!;
    [Inject] private readonly IMultiMetaGameLevelRewardProvider _rewardForLevelRewardProvider = null!;
    [AutoDispose] private readonly MultiMetaGameAnalyticsPersistence _analyticsPersistence = new();
    [AutoDispose] private readonly LongGapBetweenEventsDetector _eventsGapDetector;
    [AutoDispose] private readonly EventStatusChangedDetector _eventStatusChangedDetector;
    private readonly IMultiMetaGameCoreDiagnosticEvents _coreEvents;

    public MultiMetaGameEvents()
    {
        _coreEvents = (IMultiMetaGameCoreDiagnosticEvents)_core;
        _eventsGapDetector = new LongGapBetweenEventsDetector(_coreEvents);
        _eventsGapDetector.OnLongGapDetected += CreateHandler<TimeSpan, InternetQuality>(OnLongGap);
        _eventStatusChangedDetector = new EventStatusChangedDetector(_core, _coreEvents);
        _eventStatusChangedDetector.OnEventStatusChanged += CreateHandler(OnMultiMetaGameStateChanged);
        ListenToConnection();
        ListenToDownloads();
        ListenToEngine();
        ListenToRewards();
    }

    [LogEvent(Category, "OnStarted", ["level", "accountId"])]
    public OrvaneEventSource<int, string> OnMultiMetaStarted { get; set; } = new();

    [LogEvent(Category, "OnPointsSubmitted", ["count", "withSuccess", "eventId"])]
    public OrvaneEventSource<int, bool, string> OnPointsSubmittedAnalyticsEvent { get; set; } = new();

    [LogEvent(Category, "OnRewardClaimed", ["rewardMessage"])]
    public OrvaneEventSource<string> OnRewardClaimedEvent { get; set; } = new();

    [LogEvent(Category, "OnEventClaimed", ["levelBeforeClaim", "levelAfterClaim"])]
    public OrvaneEventSource<int, int> OnEventClaimedWithSuccessEvent { get; set; } = new();

    [LogEvent(Category, "OnAccountIdChanged")]
    public OrvaneEventSource OnAccountIdChanged { get; set; } = new();

    [LogEvent(Category, "OnAvailabilityChanged", ["isMultiMetaAvailable", "isAvailableFromConfig", "isRolloutOnForUser"])]
    public OrvaneEventSource<bool, bool, bool> OnAvailabilityChanged { get; set; } = new();

    [LogEvent(Category, "OnGapBetweenEventsDetected", ["secondsBetweenEvents", "internetQuality"])]
    public OrvaneEventSource<int, string> OnGapBetweenEventsDetected { get; set; } = new();

    [LogEvent(Category, "UnauthorizedErrorOccur", ["accountId", "message"])]
    public OrvaneEventSource<string, string> OnUnauthorizedOccur { get; set; } = new();

    [LogEvent(Category, "BeforePointsSubmitting", ["pointsToAdd", "currentPointsCount"])]
    public OrvaneEventSource<int, int> BeforePointsSubmit { get; set; } = new();

    [LogEvent(Category, "OnStateChangedDetected", ["level", "pointsCount", "currentEventId", "currentEventStatus"])]
    public OrvaneEventSource<int, int, string, string> OnMultiMetaGameStateChanged { get; set; } = new();

    [LogEvent(Category, "OnRewardForLevelUpClaimed", ["rewardMessage"])]
    public OrvaneEventSource<string> OnRewardForLevelUpClaimedEvent { get; set; } = new();

    [LogEvent(Category, "OnNextRewardAvailabilityTimeChanged", ["time"])]
    public OrvaneEventSource<string> OnNextRewardAvailabilityTimeChanged { get; set; } = new();

    private static string Describe<T>(Optional<T> answer) => answer.HasValue ? $"response: {answer}" : "no response";

    private void ListenToConnection()
    {
        _connection.OnStatusProvided += CreateHandler<string, Optional<MultiMetaGameStatusResponse>>(
            (id, status) => Tell(CONNECTION_TAG, $"Status provided for user ID: {id}, {Describe(status)}"));
        _connection.OnEventStatusProvided += CreateHandler<string, Optional<MultiMetaGameEventStatusResponse>>(
            (id, status) => Tell(CONNECTION_TAG, $"Event status provided for event ID: {id}, {Describe(status)}"));
        _connection.OnNewEventStarted += CreateHandler<string, StartingEventResult>(
            (id, result) => Tell(CONNECTION_TAG, $"New event started with transaction ID: {id}, response: {result}"));
        _connection.OnPointsSubmitted += CreateHandler<string, bool, string, int>((playerId, isAccepted, eventId, points) =>
        {
            Tell(CONNECTION_TAG, $"Points submitted for user {playerId} with success: {isAccepted}, event: {eventId}, points: {points}");
            OnPointsSubmittedAnalyticsEvent.Invoke(points, isAccepted, eventId);
        });
        _connection.OnFatalErrorOccured += CreateHandler<string>(OnConnectionError);
    }

    private void ListenToDownloads()
    {
        _resourcesProvider.OnResourcesReadyStateChanged += CreateHandler<bool>(isReady => Tell(RESOURCES_TAG, $"Resources ready state changed to: {isReady}"));
        _resourcesProvider.OnMissingResourcesDetected += Telling(RESOURCES_TAG, "Missing resources detected");
        _resourcesProvider.OnDownloaded += CreateHandler<TimeSpan>(time => Tell(RESOURCES_TAG, $"Downloaded resources in seconds: {time.TotalSeconds}"));
        _rankingsProvider.OnRankingsChanged += Telling(RANKINGS_TAG, "New rankings downloaded");
    }

    private void ListenToEngine()
    {
        const string tag = CORE_EVENTS_TAG;
        _coreEvents.OnMultiMetaGameInitialized += CreateHandler<int, string>(OnInitialized);
        if (_coreEvents.IsInitialized) OnInitialized(_core.CurrentLevel, _userIdProvider.GetAccountId().Id);
        _coreEvents.OnReinitializeCauseUserChanged += Telling(tag, "Reinitialized cause user changed");
        _coreEvents.OnReinitializeCauseUserChanged += CreateHandler(OnAccountIdChanged);
        _coreEvents.OnMultiMetaGameEnabled += CreateHandler<bool>(was => Tell(tag, $"MultiMetaGame is enable, was enabled before: {was}"));
        _coreEvents.OnRefreshRequested += CreateHandler<bool>(can => Tell(tag, $"Refresh requested, can refresh: {can}"));
        _coreEvents.PointsAddRequested += CreateHandler<int>(OnPointsAddRequested);
        _coreEvents.ClaimRequested += Telling(tag, "Claim requested");
        _coreEvents.OnEventClaimedWithSuccess += CreateHandler<int, int>((before, after) =>
        {
            Tell(tag, $"Event claimed: lev before: {before}, lev after: {after}");
            OnEventClaimedWithSuccessEvent.Invoke(before, after);
        });
        _coreEvents.OnIsMultiMetaGameAvailableRead += CreateHandler<bool, bool, bool>(OnAvailabilityRead);
        _coreEvents.OnRefreshInternal += Telling(tag, "Refresh internal");
        _coreEvents.OnStartNewEvent += Telling(tag, "Start new event");
        _coreEvents.OnShouldStartNewEventStateChanged += CreateHandler<bool>(should => Tell(tag, $"Should start new event state changed to: {should}"));
        _coreEvents.OnSomeEventStarted += Telling(tag, "Some event started");
        _coreEvents.OnEventFinished += Telling(tag, "Event finished");
        _coreEvents.OnEventStartFailed += Telling(tag, "Event failed to start");
        _coreEvents.PointsTransactionSent += CreateHandler<int>(points => Tell(tag, $"Points transaction sent: {points}"));
    }

    private void ListenToRewards()
    {
        _rewardForLevelRewardProvider.OnRewardAvailableDateChanged += CreateHandler<DateTime>(
            date => OnNextRewardAvailabilityTimeChanged.Invoke(date.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture)));
        _rewardsInfoProvider.OnRewardClaimed += CreateHandler<string>(reward =>
        {
            Tell(REWARDS_TAG, "Reward claimed: " + reward);
            OnRewardClaimedEvent.Invoke(reward);
        });
        _rewardForLevelClaimEvents.OnRewardClaimed += CreateHandler<string>(reward =>
        {
            Tell(REWARDS_TAG, "Reward for level up claimed: " + reward);
            OnRewardForLevelUpClaimedEvent.Invoke(reward);
        });
    }

    private void OnInitialized(int level, string accountId)
    {
        Tell(CORE_EVENTS_TAG, "Initialized");
        OnMultiMetaStarted.Invoke(level, accountId);
    }

    private void OnConnectionError(string message)
    {
        if (!message.Contains("Unauthorized", StringComparison.Ordinal))
        {
            OVL.Error("Connection error occured: " + message);
            return;
        }

        var playerId = _userIdProvider.GetAccountId().Id;
        OVL.Fatal("Unauthorized error occured " + playerId);
        OnUnauthorizedOccur.Invoke(playerId, message);
    }

    private void OnLongGap(TimeSpan gap, InternetQuality quality)
    {
        Tell(CORE_EVENTS_TAG, $"Long gap detected, seconds: {gap.TotalSeconds}, internet quality: {quality}");
        OnGapBetweenEventsDetected.Invoke((int)gap.TotalSeconds, quality.ToString());
    }

    private void OnPointsAddRequested(int points)
    {
        Tell(CORE_EVENTS_TAG, $"Points add requested: {points}");
        if (_core.GetLevelingEvent().TryGetValue(out var current)) BeforePointsSubmit.Invoke(points, current.PointsCollected);
        else OVL.Info($"No leveling event on before points submitted, current level: {_core.CurrentLevel}");
    }

    private void OnAvailabilityRead(bool isEnabled, bool isInConfig, bool isRolledOut)
    {
        Tell(CORE_EVENTS_TAG, $"Is multi meta available: {isEnabled}, is available from config: {isInConfig}, is rollout on for user: {isRolledOut}");
        if (!_analyticsPersistence.ShouldLogStateChanged(isEnabled, isInConfig, isRolledOut)) return;

        _analyticsPersistence.UpdateState(isEnabled, isInConfig, isRolledOut);
        OnAvailabilityChanged.Invoke(isEnabled, isInConfig, isRolledOut);
    }

    private EventSink Telling(string tag, string text) => CreateHandler(() => Tell(tag, text));

    private void Tell(string tag, string text) => OVL.Info($"{tag} {text}");
}

/// <summary>The availability that analytics were last told.</summary>
public sealed class MultiMetaGameAnalyticsPersistence : OrvaneObject
{
    private readonly PrefsValue<bool> _multiMetaGameEnabled = new("MultiMetaGameAnalyticsPersistence_MultiMetaGameEnabled", false);
    private readonly PrefsValue<bool> _rolloutForUserIsOn = new("MultiMetaGameAnalyticsPersistence_RolloutForUserIsOn", false);
    private readonly PrefsValue<bool> _isAvailableFromConfig = new("MultiMetaGameAnalyticsPersistence_IsAvailableFromConfig", false);

    public bool ShouldLogStateChanged(bool isEnabled, bool isInConfig, bool isRolledOut) =>
        (_multiMetaGameEnabled.Value, _isAvailableFromConfig.Value, _rolloutForUserIsOn.Value) != (isEnabled, isInConfig, isRolledOut);

    public void UpdateState(bool isEnabled, bool isInConfig, bool isRolledOut) =>
        (_multiMetaGameEnabled.Value, _isAvailableFromConfig.Value, _rolloutForUserIsOn.Value) = (isEnabled, isInConfig, isRolledOut);
}
