namespace Orvane.MultiMetaGame;

public interface IExcessPointsProvider
{
    int GetExcessPoints();
}

/// <summary>
/// Keeps points for the next event: of those that this one does not need up to half of what it asks, and all that came after its end.
/// </summary>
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

    /// <summary>Several pictures may be finished before the next event begins.</summary>
    public void AddExcessPoints(int points, int most = int.MaxValue) => _value.Value = Math.Max(_value.Value, Math.Min(_value.Value + points, most));

    public void ClearExcessPoints() => _value.Value = 0;

    public bool ShouldAddExcessPoints(Optional<IMultiMetaGameLevelingEvent> levelingEvent) =>
        GetExcessPoints() >= 1
        && levelingEvent.GetValueOrDefault() is { Status: MultiMetaGameLevelingEventStatus.InProgress } running
        && running.PointsRequired != running.PointsCollected;
}
