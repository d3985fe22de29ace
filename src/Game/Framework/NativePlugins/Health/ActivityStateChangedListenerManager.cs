using Orvane.Engine;

namespace Orvane.Framework;

/// <summary>The phone keeps two marker files while the application is paused. One that is still there at a start may mean a hang.</summary>
public sealed class ActivityStateChangedListenerManager : NativeObject_Bridge_Android
{
    public ActivityStateChangedListenerManager()
    {
        if (Device.IsEditor) return;

        var (paused, stopped) = (Path.Combine(PersistentData.Folder, "onActivityPause"), Path.Combine(PersistentData.Folder, "onActivityStop"));
        CreateNativeObject(
            BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.activityStateListener.ActivityStateListener_Bridge"),
            "ActivityStateListener_CreateInstance", CommonHelper_Android.Instance!.Context, guid, false, paused, stopped);
        TryLogAboutPotentialAnr(paused, Errors.PotentialAnrDetected.OnActivityPaused.LogEvent);
        TryLogAboutPotentialAnr(stopped, Errors.PotentialAnrDetected.OnActivityStopped.LogEvent);
    }

    public void SetEventIdFromAppInstall(int eventNumber)
    {
        if (HasNativeObject) CallNativeMethod("setFilesBody", $"{eventNumber}");
    }

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message) { }

    private static void TryLogAboutPotentialAnr(string marker, Action<int> log)
    {
        if (!File.Exists(marker)) return;

        try
        {
            log(int.TryParse(File.ReadAllText(marker), out var eventNumber) ? eventNumber : 0);
            File.Delete(marker);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            OVL.Warning(failure);
        }
    }
}
