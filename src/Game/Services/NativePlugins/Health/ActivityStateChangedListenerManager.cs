using Orvane.Services.ActivityState;

namespace Orvane.Services;

/// <summary>The phone keeps two marker files while the application is paused. One that is still there at a start may mean a hang.</summary>
public sealed class ActivityStateChangedListenerManager : IDisposable
{
    private const bool EnableDebugLog = false;

    public ActivityStateChangedListenerManager()
    {
        ActivityStateChangedListener = new ActivityState.ActivityStateChangedListener(GetSpecificAdapter());
        ActivityStateChangedListener.TryLogAboutPotentialAnr();
    }

    public ActivityState.ActivityStateChangedListener ActivityStateChangedListener { get; }

    public void Dispose() => ActivityStateChangedListener.Dispose();

    private static IAdapter GetSpecificAdapter()
    {
        if (PlatformRecognitionNative.IsEditor || PlatformRecognitionNative.IsIOSMobile) return new DummyAdapter();
        if (!PlatformRecognitionNative.IsAndroidMobile) throw PlatformRecognitionNative.Unsupported();

        var paths = new ActivityStateChangedFilesPaths();
        var bridge = new AndroidBridge(EnableDebugLog, paths.GetOnPauseFilePath(), paths.GetOnStopFilePath());
        return new AndroidAdapter(paths, bridge, new ActivityState.EventHandler());
    }
}
