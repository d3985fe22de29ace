namespace Orvane.Services;

/// <summary>Has a frame counter for each place and runs that of the open one.</summary>
internal sealed class FpsTrackingManager : OrvaneObject
{
    private readonly Dictionary<PerformanceTrackingContext, FpsTracker> trackers =
        Enum.GetValues<PerformanceTrackingContext>().ToDictionary(context => context, context => new FpsTracker(context));

    private PerformanceTrackingContext currentContext = PerformanceTrackingContext.AppOpening;

    public void StartTracking(PerformanceTrackingContext context)
    {
        StopTracking();
        currentContext = context;
        trackers[context].StartTracking();
    }

    public void StopTracking() => trackers[currentContext].StopTracking();

    public void OnFrameEnded(float frameTime) => trackers[currentContext].OnFrameEnded(frameTime);

    protected override void OnDispose()
    {
        foreach (var tracker in trackers.Values) tracker.Dispose();
        base.OnDispose();
    }
}
