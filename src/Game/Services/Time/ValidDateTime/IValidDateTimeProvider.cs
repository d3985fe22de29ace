namespace Orvane.Services;

/// <summary>The time as a server tells it, for all that a player must not reach by turning the device's clock.</summary>
public interface IValidDateTimeProvider
{
    /// <summary>After every answer of the server, also a failed one.</summary>
    OrvaneEventSource OnRefreshed { get; set; }

    DateTime CurrentLocalDateTime { get; }

    /// <summary>Whether the current time comes from the server.</summary>
    bool IsValid { get; }

    /// <summary>The end of the dailies' grace period while that lies ahead, else the last validated time.</summary>
    DateTime LastValidLocalDateTime { get; }

    /// <summary>Whether there ever was a validated time, in this run or an earlier one.</summary>
    bool IsLastValidDateValid { get; }

    DateTime LastValidUtcDateTime { get; }

    /// <summary>The best known time, in UTC.</summary>
    DateTime CurrentDateTime { get; }

    /// <summary>Milliseconds of the last valid local time since 1970.</summary>
    double GetCurrentDateInMillis();
}
