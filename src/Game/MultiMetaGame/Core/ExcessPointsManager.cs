namespace Orvane.MultiMetaGame;

public interface IExcessPointsProvider
{
    int GetExcessPoints();
}

/// <summary>Keeps for the next event what this one does not need, up to half of what it asks.</summary>
public sealed class ExcessPointsManager : OrvaneObject, IExcessPointsProvider
{
    private readonly PrefsValue<int> _value = new("ExcessPoints_value", 0);

    public static Optional<int> GetExcessPointsAfterAdd(int points, Optional<IMultiMetaGameLevelingEvent> levelingEvent)
    {
        if (levelingEvent.GetValueOrDefault() is not { Status: MultiMetaGameLevelingEventStatus.InProgress } running) return new();

        var excess = Math.Min(points + running.PointsCollected - running.PointsRequired, running.PointsRequired / 2);
        return excess > 0 ? new(excess) : new();
    }

    public int GetExcessPoints() => _value.Value;

    public void SetExcessPoints(int points) => _value.Value = points;

    public void ClearExcessPoints() => SetExcessPoints(0);

    public bool ShouldAddExcessPoints(Optional<IMultiMetaGameLevelingEvent> levelingEvent) =>
        GetExcessPoints() >= 1
        && levelingEvent.GetValueOrDefault() is { Status: MultiMetaGameLevelingEventStatus.InProgress } running
        && running.PointsRequired != running.PointsCollected;
}
