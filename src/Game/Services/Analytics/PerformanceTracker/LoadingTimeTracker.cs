using System.Diagnostics;

namespace Orvane.Services;

internal sealed class LoadingTimeTracker
{
    private readonly Stopwatch _stopwatch = new();
    private PerformanceTrackingContext _from;
    private PerformanceTrackingContext _to;

    public void StartTracking(PerformanceTrackingContext from, PerformanceTrackingContext to)
    {
        StopTracking();
        (_from, _to) = (from, to);
        _stopwatch.Restart();
    }

    /// <summary>Reports the time, if one is being taken.</summary>
    public void StopTracking()
    {
        if (!_stopwatch.IsRunning) return;

        var time = FloatMethods.Round((float)_stopwatch.Elapsed.TotalSeconds, 2);
        _stopwatch.Reset();
        DevicePerformance.PerformanceTracker.LoadingTime.LogEvent(_from, _to, time);
    }
}
