/*
 * Reads the battery temperature from a Java object, which the constructor creates with the context
 * and the log switch. Each reading is a call to the native side; nothing is cached here.
 */
using Orvane.Engine;

namespace Orvane.Services.Monitors;

public sealed class ThermalPluginAndroidBridge : NativeObject_Bridge_Android
{
    private readonly NativeObject bridgeAndroidJavaClass =
        BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.thermalPlugin.ThermalPlugin_Bridge");

    /// <summary>
    /// The field above is initialized before this body runs, so the class is ready for use.
    /// </summary>
    public ThermalPluginAndroidBridge(bool areDebugLogsEnabled) => CreateNativeObject(
        bridgeAndroidJavaClass, "ThermalPluginNative_CreateInstance", CommonHelper_Android.Instance!.Context, areDebugLogsEnabled);

    /// <summary>The battery's, in degrees Celsius.</summary>
    public float GetTemperature() => CallNativeMethod<float>("getBatteryTemperature");

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    /// <summary>
    /// Readings are fetched by calls, so messages are ignored.
    /// </summary>
    protected override void OnCallbackArrived(NativeCallbackMessage message) { }
}
