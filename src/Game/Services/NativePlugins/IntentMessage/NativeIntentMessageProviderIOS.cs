namespace Orvane.Services;

public sealed class NativeIntentMessageProviderIOS : INativeIntentMessageProvider
{
    private readonly StartingParametersProvider_Bridge_iOS bridge = new();

    public NativeIntentMessageProviderIOS() => bridge.Initialize();

    public string? ProvideIntentMessage() => bridge.GetLaunchOptionsURL();

    public void Dispose() => bridge.Dispose();
}

/// <summary>Its native functions are absent from this build.</summary>
public sealed class StartingParametersProvider_Bridge_iOS : NativeObject_Bridge_iOS
{
    public void Initialize() { }

    public string? GetLaunchOptionsURL() => null;

    protected override void DisposeObjectOnNativeSide() { }

    protected override void OnCallbackArrived(NativeCallbackMessage message) => CommonHelper.TryLog(LogType.Information, message.CallbackName);
}
