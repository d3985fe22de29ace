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

public enum MultiMetaGameLevelingEventStatus
{
    InProgress = 0,
    Succeeded = 1,
    Failed = 2,
}

/// <summary>The time in which a player may collect the points for the next level. Times are UTC.</summary>
public interface IMultiMetaGameLevelingEvent
{
    DateTime StartTime { get; }
    DateTime EndTime { get; }
    int PointsCollected { get; }
    int PointsRequired { get; }
    int PointsExcess { get; }
    MultiMetaGameLevelingEventStatus Status { get; }
    OrvaneEventSource OnEventEnded { get; set; }
    OrvaneEventSource OnProgressChanged { get; set; }
}

public interface IMultiMetaGameAccess : IDisposable
{
    bool IsMultiMetaGameAvailable();
}

/// <summary>Whether finished arts earn points: there is an event, and the player has begun the journey.</summary>
public interface IMultiMetaPelmoraAvailabilityProvider : IDisposable
{
    bool IsMultiMetaGameAvailable();
}

public interface IMultiMetaGameProgressionInfo : IDisposable
{
    bool HasAnyProgress();
}
