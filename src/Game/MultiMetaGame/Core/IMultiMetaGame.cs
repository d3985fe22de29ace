namespace Orvane.MultiMetaGame;

/// <summary>The journey that all five games share.</summary>
public interface IMultiMetaGame
{
    int CurrentLevel { get; }
    OrvaneEventSource<IMultiMetaGameLevelingEvent> OnEventStarted { get; set; }
    OrvaneEventSource OnEventFinished { get; set; }
    OrvaneEventSource<Optional<IMultiMetaGameLevelingEvent>> OnLevelingEventRefreshedEvent { get; set; }

    bool IsAvailable();
    Optional<IMultiMetaGameLevelingEvent> GetLevelingEvent();
    Optional<DateTime> GetDelayEndTimeBeforeNextEventStart();

    /// <summary>The journey is switched on, but this player has not been let in yet.</summary>
    bool IsItTooEarlyForUserJourney();

    string GetCurrentEventId();
}

public interface IClaimMultiMetaGameLevelingEvent
{
    /// <summary>Takes on the level that the ended event has brought, and asks for the next event.</summary>
    void Claim();
}

public interface IProgressMultiMetaGameLevelingEvent
{
    void AddPoints(int points);
}

public interface IStartMultiMetaGameLevelingEvent
{
    /// <summary>Lets the player in.</summary>
    void EnableMultiMetaGame();
}

public interface IRefreshMultiMetaGame
{
    /// <summary>Without priority the backend is asked once in five minutes at most.</summary>
    void Refresh(bool withHighPriority);
}

public interface IMultiMetaGameCoreEvents
{
    /// <summary>Comes before the journey is switched on, and tells whether it already was.</summary>
    OrvaneEventSource<bool> OnMultiMetaGameEnabled { get; set; }

    OrvaneEventSource<int> PointsAddRequested { get; set; }
    OrvaneEventSource<int> OnExcessPointsSet { get; set; }
    OrvaneEventSource<IMultiMetaGameLevelingEvent> OnEventStarted { get; set; }
}

/// <summary>Whether the journey's backend knows the player: it does once it has told his status.</summary>
public interface IMultiMetaGameIdStatus
{
    /// <summary>After every status, not only the first.</summary>
    OrvaneEventSource OnStatusEverFetched { get; set; }

    bool StatusWasEverFetched { get; }
}

/// <summary>All that the engine tells of itself, for logs and analytics. It is no service: cast <see cref="IMultiMetaGame"/>.</summary>
public interface IMultiMetaGameCoreDiagnosticEvents
{
    /// <summary>Whether <see cref="OnMultiMetaGameInitialized"/> has come: the engine may be older than whoever listens.</summary>
    bool IsInitialized { get; }

    OrvaneEventSource<int, string> OnMultiMetaGameInitialized { get; set; }
    OrvaneEventSource OnReinitializeCauseUserChanged { get; set; }
    OrvaneEventSource<bool> OnMultiMetaGameEnabled { get; set; }
    OrvaneEventSource<bool> OnRefreshRequested { get; set; }
    OrvaneEventSource ClaimRequested { get; set; }
    OrvaneEventSource<bool, bool, bool> OnIsMultiMetaGameAvailableRead { get; set; }
    OrvaneEventSource<Optional<IMultiMetaGameLevelingEvent>> OnGetLevelingEvent { get; set; }
    OrvaneEventSource OnRefreshInternal { get; set; }
    OrvaneEventSource OnStartNewEvent { get; set; }
    OrvaneEventSource<bool> OnShouldStartNewEventStateChanged { get; set; }
    OrvaneEventSource OnSomeEventStarted { get; set; }
    OrvaneEventSource OnEventFinished { get; set; }
    OrvaneEventSource<int, int> OnEventClaimedWithSuccess { get; set; }
    OrvaneEventSource<int> PointsAddRequested { get; set; }
    OrvaneEventSource<int> PointsTransactionSent { get; set; }
    OrvaneEventSource OnEventStartFailed { get; set; }

    string GetCurrentEventId();
}
