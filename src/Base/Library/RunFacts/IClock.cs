namespace Orvane.Library;

/// <summary>The time of the application, and calls at a later one.</summary>
public interface IClock
{
    DateTime UtcTime { get; }
    DateTime LocalTime { get; }

    /// <summary>Calls back after the time span, or at once when it is not above zero. Cancel the result to drop the call.</summary>
    CancellationTokenSource CallAfterTime(Action callback, TimeSpan span);

    /// <summary>Calls back in the next frame. Cancel the result to drop the call.</summary>
    CancellationTokenSource CallAfterFrame(Action callback);
}
