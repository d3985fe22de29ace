namespace Orvane.MultiMetaGame;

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

public sealed class MultiMetaGameLevelingEvent(
    MultiMetaGameLevelingEventStatus status, DateTime startTime, DateTime endTime, int pointsRequired, int pointsCollected, int pointsExcess)
    : IMultiMetaGameLevelingEvent
{
    public DateTime StartTime => startTime;
    public DateTime EndTime => endTime;
    public MultiMetaGameLevelingEventStatus Status => status;
    public int PointsRequired => pointsRequired;
    public int PointsCollected => pointsCollected;
    public int PointsExcess => pointsExcess;
    public OrvaneEventSource OnEventEnded { get; set; } = new();
    public OrvaneEventSource OnProgressChanged { get; set; } = new();
}
