/*
 * Builds a thread name from the player's id and an event number and has the native side apply it.
 * The adapter is chosen when the object is created: Android gets one with a bridge to a Java
 * object, the editor and iOS get one that does nothing, and other platforms throw. Nothing comes
 * back, so callbacks are ignored.
 */
using System.Globalization;

namespace Orvane.Services;

/// <summary>Names a thread of the phone after the player and the last event, for the report of a hang to show.</summary>
public sealed class AnrThreadState : IDisposable
{
    private const string THREAD_NAMING_FORMAT = "Guard-{0}-{1}";

    private readonly INativeAnrThreadState _adapter = GetSpecificAdapter();

    /// <summary>
    /// Player "abc" at event 7 gives "Guard-abc-7". A null id is formatted as empty text, which
    /// gives "Guard--7".
    /// </summary>
    public void RenameThread(string? userId, int eventNumber) =>
        _adapter.ChangeThreadName(string.Format(CultureInfo.InvariantCulture, THREAD_NAMING_FORMAT, userId, eventNumber));

    public void Dispose() => _adapter.Dispose();

    private static INativeAnrThreadState GetSpecificAdapter()
    {
        if (PlatformRecognitionNative.IsAndroidMobile) return new AnrThreadStateAdapterAndroid(areDebugLogsEnabled: false);
        if (PlatformRecognitionNative.IsEditor || PlatformRecognitionNative.IsIOSMobile) return new AnrThreadStateAdapterDummy();
        throw PlatformRecognitionNative.Unsupported();
    }
}

public interface INativeAnrThreadState : IDisposable
{
    void ChangeThreadName(string name);
}

public sealed class AnrThreadStateAdapterDummy : INativeAnrThreadState
{
    public void ChangeThreadName(string name) { }

    public void Dispose() { }
}

public sealed class AnrThreadStateAdapterAndroid(bool areDebugLogsEnabled) : INativeAnrThreadState
{
    private readonly AnrThreadStateBridgeAndroid _bridge = new(areDebugLogsEnabled);
    /// <summary>
    /// Stands in for clearing the bridge, whose field is readonly and remains set after Dispose.
    /// </summary>
    private bool _disposed;

    public void ChangeThreadName(string name)
    {
        // The last events are logged while the application is taken apart.
        if (!_disposed) _bridge.ChangeThreadName(name);
    }

    public void Dispose()
    {
        // Set before the bridge is released, so a rename that comes during or after the release is
        // dropped and does not call the native object.
        _disposed = true;
        _bridge.Dispose();
    }
}

public sealed class AnrThreadStateBridgeAndroid : NativeObject_Bridge_Android
{
    /// <summary>
    /// The activity comes from the CommonHelper_Android singleton, which must exist before this
    /// object is created.
    /// </summary>
    public AnrThreadStateBridgeAndroid(bool areDebugLogsEnabled) => CreateNativeObject(
        BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.anrthreadstate.ANRThreadState_Bridge"),
        "ANRThreadState_CreateInstance", CommonHelper_Android.Instance!.Context, areDebugLogsEnabled);

    public void ChangeThreadName(string name) => CallNativeMethod("changeThreadName", name);

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message) { }
}
