using System.Globalization;

namespace Orvane.MultiMetaGame;

// What the engine needs of a backend. Trouble is an answer here, never an exception: no value or Failed.

public interface IMultiMetaGameStatusProvider
{
    Task<Optional<MultiMetaGameStatusResponse>> GetStatus();
}

public interface IMultiMetaGameEventStatusProvider
{
    Task<Optional<MultiMetaGameEventStatusResponse>> GetEventStatus(string eventId);
}

/// <summary>What changes the backend's state. A transaction counts once, however often its id is sent.</summary>
public interface IMultiMetaGameTransactionsApi
{
    Task<StartingEventResult> StartNewEvent(string transactionId);

    Task<PointsSubmission> SubmitPoints(string eventId, int points, string transactionId);
}

public enum PointsSubmission
{
    /// <summary>Worth another attempt with the same id.</summary>
    Failed = 0,

    /// <summary>Now or before.</summary>
    Counted = 1,

    /// <summary>The event had ended: the points have not been counted, and never will be for it.</summary>
    TooLate = 2,
}

public sealed record MultiMetaGameStatusResponse(int CurrentLevel, Optional<string> CurrentEventId)
{
    public override string ToString() =>
        CurrentEventId.TryGetValue(out var id) ? $"Level: {CurrentLevel}, EventId: {id}" : $"Level: {CurrentLevel}, no event";
}

public sealed record MultiMetaGameEventStatusResponse(
    MultiMetaGameLevelingEventStatus CurrentEventStatus,
    DateTime CurrentEventStartTime,
    DateTime CurrentEventEndTime,
    int RequiredPoints,
    int PointsCollected)
{
    /// <summary>The backend knows of no such event: it has lost its database.</summary>
    public static MultiMetaGameEventStatusResponse Unknown { get; } = new(MultiMetaGameLevelingEventStatus.Failed, default, default, 0, 0);

    public override string ToString() => string.Format(
        CultureInfo.InvariantCulture, "Status: {0}, StartTime: {1}, EndTime: {2}, RequiredPoints: {3}, PointsCollected: {4}",
        CurrentEventStatus, CurrentEventStartTime, CurrentEventEndTime, RequiredPoints, PointsCollected);
}

public enum StartingEventResultState
{
    Failed = 0,
    Success = 1,
    AlreadyStarted = 2,
}

public readonly record struct StartingEventResult(StartingEventResultState ResultState)
{
    public override string ToString() => $"Result: {ResultState}";
}
