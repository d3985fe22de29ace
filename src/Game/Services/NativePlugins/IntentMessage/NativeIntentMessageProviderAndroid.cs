using Orvane.Engine;

namespace Orvane.Services;

public interface INativeIntentMessageProvider : IDisposable
{
    /// <summary>Still enciphered.</summary>
    string? ProvideIntentMessage();
}

public sealed class NativeIntentMessageProviderAndroid(bool areDebugLogsEnabled) : INativeIntentMessageProvider
{
    private readonly StartingParametersProvider_Bridge_Android bridge = new(areDebugLogsEnabled);

    public string? ProvideIntentMessage() => bridge.GetStartingParameters();

    public string? GetLastHandledIntentUriData() => bridge.GetLastHandledIntentUriData();

    public void Dispose() => bridge.Dispose();
}

public sealed class StartingParametersProvider_Bridge_Android : NativeObject_Bridge_Android
{
    private readonly NativeObject bridgeAndroidJavaClass = BridgeHelper_Android.CreateBridgeJavaClass(
        "com.orvanedale.orvanenative.startingparametersprovider.StartingParametersProvider_Bridge");

    public StartingParametersProvider_Bridge_Android(bool areDebugLogsEnabled) => CreateNativeObject(
        bridgeAndroidJavaClass, "StartingParametersProvider_CreateInstance", CommonHelper_Android.Instance!.Context, areDebugLogsEnabled);

    public string? GetStartingParameters() => CallNativeMethod<string?>("getStartingParameters");

    public string? GetLastHandledIntentUriData() => CallNativeMethod<string?>("getLastHandledIntentUriData");

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message) => CommonHelper.TryLog(LogType.Information, message.CallbackName);
}
