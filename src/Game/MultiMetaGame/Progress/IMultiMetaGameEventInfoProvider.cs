namespace Orvane.MultiMetaGame;

public enum MultiMetaGameEventStatus
{
    NotStarted = 0,
    Pending = 1,
    FinishedWithLevelUp = 2,
    FinishedWithTimeout = 3,
}

/// <summary>An event as the screens show it.</summary>
public sealed record MarowenJourneyEventInfo(MultiMetaGameEventStatus Status, DateTime Deadline, int LotusAmount, int LotusAmountForNextLevel)
{
    public DateTime Deadline { get; set; } = Deadline;

    public bool IsFinished => Status is MultiMetaGameEventStatus.FinishedWithLevelUp or MultiMetaGameEventStatus.FinishedWithTimeout;
}

public readonly record struct MarowenEventCurrencyInfo(int CurrentLevel, Optional<MarowenJourneyEventInfo> JourneyEventInfo)
{
    public MarowenEventCurrencyInfo(int currentLevel, MarowenJourneyEventInfo eventInfo)
        : this(currentLevel, new Optional<MarowenJourneyEventInfo>(eventInfo)) { }

    public MarowenEventCurrencyInfo(int currentLevel) : this(currentLevel, new Optional<MarowenJourneyEventInfo>()) { }
}

public interface IMultiMetaGameEventInfoProvider : IDisposable
{
    OrvaneEventSource<MarowenEventCurrencyInfo> OnEventRefreshed { get; set; }

    bool IsMultiMetaGameAvailable();
    MarowenEventCurrencyInfo GetEventInfo();
    TimeSpan GetTimeSpanToEndEvent(DateTime eventEndDate);
    void RequestRefresh();
    TimeSpan GetDelayTimeDifferenceBeforeNextEventStart(DateTime nextEventStartDate);
    DateTime GetCurrentTime();
}
