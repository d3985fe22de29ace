/*
 * Fetches the advertising id on Android in two steps. A request goes through the adapter and the
 * bridge to a Java object and returns nothing; the id comes back as a callback, which the bridge
 * checks and raises through its action to the adapter's. Initialize creates the bridge and links
 * the two actions, so it must precede a request.
 */
using Orvane.Engine;

namespace Orvane.Services;

public sealed class IDFAProvider_Adapter_Android : INativeIDFAProvider
{
    private IDFAProvider_Bridge_Android? bridge;

    public MutableAction<string> OnIDFADelivered { get; set; } = new();

    public void Initialize(bool areDebugLogsEnabled)
    {
        bridge = new IDFAProvider_Bridge_Android(areDebugLogsEnabled);
        bridge.OnIDFADelivered.Add(OnIDFADelivered);
    }

    /// <summary>
    /// The bridge is null before Initialize and after Dispose, and a call then throws a
    /// NullReferenceException.
    /// </summary>
    public void GetIDFAAsync() => bridge!.GetIDFAAsync();

    public void Dispose()
    {
        bridge?.Dispose();
        bridge = null;
    }
}

public sealed class IDFAProvider_BridgeHelper_Android
{
    public NativeObject BridgeJavaClass { get; } = BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.aidprovider.AIDProvider_Bridge");
}

public sealed class IDFAProvider_Bridge_Android : NativeObject_Bridge_Android
{
    /// <summary>
    /// Needs the CommonHelper_Android singleton, whose activity the native object is given.
    /// </summary>
    public IDFAProvider_Bridge_Android(bool areDebugLogsEnabled) => CreateNativeObject(
        new IDFAProvider_BridgeHelper_Android().BridgeJavaClass,
        "AIDProvider_CreateInstance", CommonHelper_Android.Instance!.Context, guid, areDebugLogsEnabled);

    public MutableAction<string> OnIDFADelivered { get; } = new();

    public void GetIDFAAsync() => CallNativeMethod("getAIDAsync");

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        var name = message.CallbackName;
        CommonHelper.TryLog(LogType.Information, "IDFAProvider_Bridge_Android. OnCallbackArrived. Callback name: " + name);
        // Only "onIdProvided" with an "AID" parameter delivers an id. In other cases an error is
        // logged and the handlers hear nothing, so a waiting caller gets no sign of the failure.
        if (name != "onIdProvided")
            CommonHelper.TryLog(LogType.Error, "IDFAProvider_Bridge_Android. OnCallbackArrived. Unrecognized callback! Callback name: " + name);
        else if (!message.TryGetParameter("AID", out var id))
            CommonHelper.TryLog(LogType.Error, "IDFAProvider_Bridge_Android. OnCallbackArrived. Unrecognized parameters in onIdProvided callback");
        else OnIDFADelivered.Invoke(id);
    }
}
