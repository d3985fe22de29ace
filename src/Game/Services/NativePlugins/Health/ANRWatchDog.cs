/*
 * Brings reports of a hung application from the phone to the log and the game. On Android a report
 * passes from the native callback to the bridge's action, then to the adapter's, then to the
 * manager, which logs it and raises its own action. Initialize builds this chain and OnDestroyed
 * takes it apart from the manager's end. In the editor and on iOS the adapter does nothing, so no
 * report comes from there.
 */
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Hears from the phone that the application has hung, as soon as it runs again.</summary>
public sealed class ANRWatchDog : Singleton<ANRWatchDog>
{
    private INativeANRWatchDog? adapter;

    public MutableAction<string> OnANRReported { get; } = new();

    public new void Initialize()
    {
        adapter = GetSpecificAdapter();
        adapter.Initialize(areDebugLogsEnabled: false);
        // The manager subscribes a method, not its public action, so that a report is logged
        // before it is passed on.
        adapter.OnANRReported += OnANRReportedFromAdapter;
    }

    protected override void OnDestroyed()
    {
        // Unsubscribed while the adapter is still held; once the field is null there is nothing
        // left to remove the handler from. The null checks cover a manager that was never
        // initialized.
        adapter?.OnANRReported.Remove(OnANRReportedFromAdapter);
        adapter?.Dispose();
        adapter = null;
        base.OnDestroyed();
    }

    private static INativeANRWatchDog GetSpecificAdapter()
    {
        if (PlatformRecognitionNative.IsAndroidMobile) return new ANRWatchDog_Adapter_Android();
        if (PlatformRecognitionNative.IsEditor || PlatformRecognitionNative.IsIOSMobile) return new ANRWatchDog_Adapter_Disabled();
        throw PlatformRecognitionNative.Unsupported();
    }

    private void OnANRReportedFromAdapter(string report)
    {
        // Logged first, so the report is not lost if a handler throws.
        OVL.Error(report);
        OnANRReported.Invoke(report);
    }
}

public interface INativeANRWatchDog : IDisposable
{
    MutableAction<string> OnANRReported { get; set; }
    void Initialize(bool areDebugLogsEnabled);
}

public sealed class ANRWatchDog_Adapter_Disabled : INativeANRWatchDog
{
    public MutableAction<string> OnANRReported { get; set; } = new();

    public void Initialize(bool areDebugLogsEnabled) { }

    public void Dispose() { }
}

public sealed class ANRWatchDog_Adapter_Android : INativeANRWatchDog
{
    private ANRWatchDog_Bridge_Android? bridge;

    public MutableAction<string> OnANRReported { get; set; } = new();

    public void Initialize(bool areDebugLogsEnabled)
    {
        bridge = new ANRWatchDog_Bridge_Android(areDebugLogsEnabled);
        // Links the bridge's action to the adapter's, so a callback reaches whoever subscribed to
        // the adapter. Dispose removes the same link.
        bridge.OnANRReported.Add(OnANRReported);
    }

    public void Dispose()
    {
        bridge?.OnANRReported.Remove(OnANRReported);
        bridge?.Dispose();
        // With the field cleared, a second Dispose does nothing.
        bridge = null;
    }
}

public sealed class ANRWatchDog_Bridge_Android : NativeObject_Bridge_Android
{
    /// <summary>
    /// Set before the constructor's body runs, which creates the native object from it.
    /// </summary>
    private readonly NativeObject javaClass = BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.anrwatchdog.ANRWatchDog_Bridge");

    public ANRWatchDog_Bridge_Android(bool areDebugLogsEnabled) =>
        CreateNativeObject(javaClass, "ANRWatchDog_CreateInstance", CommonHelper_Android.Instance!.Context, guid, areDebugLogsEnabled);

    public MutableAction<string> OnANRReported { get; } = new();

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        var name = message.CallbackName;
        CommonHelper.TryLog(LogType.Information, "ANRWatchDog_Bridge_Android. OnCallbackArrived. Callback name: " + name);
        // A report needs both the name "onAppNotResponding" and a "message" parameter. Otherwise
        // only an error about the callback is logged, and OnANRReported stays silent.
        if (name != "onAppNotResponding")
            CommonHelper.TryLog(LogType.Error, "ANRWatchDog_Bridge_Android. OnCallbackArrived. Unrecognized callback! Callback name: " + name);
        else if (!message.TryGetParameter("message", out var report))
            CommonHelper.TryLog(LogType.Error, "ANRWatchDog_Bridge_Android. OnCallbackArrived. Unrecognized parameters in onAppNotResponding callback");
        else OnANRReported.Invoke(report);
    }
}
