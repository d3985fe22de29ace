using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The places whose frame rates and loading times are told apart.</summary>
public enum PerformanceTrackingContext
{
    AppOpening = 0,
    MainScene = 1,
    ArtScene = 2,
}

/// <summary>Measures how smooth a place runs, or while places change, how long that takes.</summary>
public class PerformanceTracker : OrvaneSceneObject
{
    [AutoDispose] private FpsTrackingManager? _fpsTrackingManager;
    private LoadingTimeTracker _loadingTimeTracker = null!;

    public new void Initialize()
    {
        _loadingTimeTracker = new LoadingTimeTracker();
        _fpsTrackingManager = new FpsTrackingManager();
    }

    public void TrackFps(PerformanceTrackingContext context)
    {
        _loadingTimeTracker.StopTracking();
        _fpsTrackingManager!.StartTracking(context);
    }

    public void TrackLoadingTime(PerformanceTrackingContext from, PerformanceTrackingContext to)
    {
        _fpsTrackingManager!.StopTracking();
        _loadingTimeTracker.StartTracking(from, to);
    }

    protected override void OnUpdate() => _fpsTrackingManager?.OnFrameEnded(GameTime.Delta);
}
