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
