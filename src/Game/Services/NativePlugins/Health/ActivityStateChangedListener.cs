/*
 * Reports marker files that an earlier run left behind, each with the number of an event. The
 * listener hands its calls to an adapter; the Android one sends the current number to the native
 * side as the body of the files and, when asked, looks for the pause and stop markers, logs an
 * event for each and deletes it. The paths come from one class, for the native side and the reader
 * to agree on. The dummy does nothing.
 */
using System.Globalization;
using Orvane.Engine;

// An analytics sink is called like the listener, and the other names are as plain.
namespace Orvane.Services.ActivityState;

public sealed class ActivityStateChangedListener(IAdapter adapter) : IDisposable
{
    /// <summary>What the markers are to hold from now on.</summary>
    public void SetEventIdFromAppInstall(int eventNumber) => adapter.SetEventNumberFromAppInstall(eventNumber);

    /// <summary>Reports the markers that the last run has left, and removes them.</summary>
    public void TryLogAboutPotentialAnr() => adapter.TryLogAboutPotentialAnr();

    public void Dispose() => adapter.Dispose();
}

public interface IAdapter : IDisposable
{
    void SetEventNumberFromAppInstall(int eventNumber);
    void TryLogAboutPotentialAnr();
}

public sealed class DummyAdapter : IAdapter
{
    public void SetEventNumberFromAppInstall(int eventNumber) { }

    public void TryLogAboutPotentialAnr() { }

    public void Dispose() { }
}

public sealed class ActivityStateChangedFilesPaths
{
    /// <summary>
    /// A changed name must reach the native side too, which gets its path when the bridge is
    /// created.
    /// </summary>
    public string GetOnPauseFilePath() => Path.Combine(PersistentData.Folder, "onActivityPause");

    public string GetOnStopFilePath() => Path.Combine(PersistentData.Folder, "onActivityStop");
}

public sealed class EventHandler
{
    public void OnPauseFileDetected(int eventNumber) => Errors.PotentialAnrDetected.OnActivityPaused.LogEvent(eventNumber);

    public void OnStopFileDetected(int eventNumber) => Errors.PotentialAnrDetected.OnActivityStopped.LogEvent(eventNumber);
}

/// <summary>
/// Takes over the bridge it is given: disposing of the adapter disposes of the bridge.
/// </summary>
public sealed class AndroidAdapter(ActivityStateChangedFilesPaths filesPaths, AndroidBridge androidBridge, EventHandler eventHandler) : IAdapter
{
    private readonly ActivityStateChangedFilesPaths _filesPaths = filesPaths;
    private readonly EventHandler _eventHandler = eventHandler;
    private AndroidBridge? _androidBridge = androidBridge;

    /// <summary>
    /// Written in the invariant culture, so the text does not depend on the phone's language. After
    /// Dispose the call is ignored.
    /// </summary>
    public void SetEventNumberFromAppInstall(int eventNumber) => _androidBridge?.SetFilesBody(eventNumber.ToString(CultureInfo.InvariantCulture));

    public void TryLogAboutPotentialAnr()
    {
        // The two markers are checked independently, so one call may log both events, the pause
        // first.
        Report(_filesPaths.GetOnPauseFilePath(), _eventHandler.OnPauseFileDetected);
        Report(_filesPaths.GetOnStopFilePath(), _eventHandler.OnStopFileDetected);
    }

    public void Dispose()
    {
        _androidBridge?.Dispose();
        _androidBridge = null;
    }

    private static void Report(string marker, Action<int> log)
    {
        // A missing marker is the ordinary case and is not logged.
        if (!File.Exists(marker)) return;

        try
        {
            // A body that is no number still counts as a marker: "42" logs event 42, while an
            // empty file logs 0.
            log(int.TryParse(File.ReadAllText(marker), out var eventNumber) ? eventNumber : 0);
            // Deleted only after logging, so a marker that could not be read stays for the next
            // attempt. If the deletion itself fails, the same marker will be reported again.
            File.Delete(marker);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            OVL.Warning(failure);
        }
    }
}

public sealed class AndroidBridge : NativeObject_Bridge_Android
{
    public AndroidBridge(bool areDebugLogsEnabled, string pauseFile, string stopFile) => CreateNativeObject(
        BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.activityStateListener.ActivityStateListener_Bridge"),
        "ActivityStateListener_CreateInstance", CommonHelper_Android.Instance!.Context, guid, areDebugLogsEnabled, pauseFile, stopFile);

    public void SetFilesBody(string text) => CallNativeMethod("setFilesBody", text);

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message) { }
}
