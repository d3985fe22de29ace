using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The plug-in tells the two forms apart; what the engine hears of is a universal link.</summary>
public sealed class IOSNativeProvider : INativeProvider
{
    private IOSBridge? bridge;
    private string? lastUniversalLink;
    private string? lastScheme;

    public OrvaneEventSource<string> OnUniversalLinkArrived { get; set; } = new();
    public OrvaneEventSource<string> OnSchemeArrived { get; set; } = new();

    public void Initialize(bool enableVerboseLogs)
    {
        bridge = new IOSBridge();
        bridge.OnUniversalLinkArrived.Add(HandleUniversalLink);
        bridge.OnSchemeArrived.Add(scheme => OnSchemeArrived.Invoke(lastScheme = scheme));
        SystemEvents.LinkArrived += HandleUniversalLink;
        if (SystemEvents.LastLink is { Length: > 0 } link) HandleUniversalLink(link);
    }

    public string? GetLastUniversalLink() => lastUniversalLink;

    public string? GetLastScheme() => lastScheme;

    public void Dispose()
    {
        SystemEvents.LinkArrived -= HandleUniversalLink;
        bridge?.Dispose();
    }

    private void HandleUniversalLink(string link) => OnUniversalLinkArrived.Invoke(lastUniversalLink = link);
}

public sealed class IOSBridge : NativeObject_Bridge_iOS
{
    public MutableAction<string> OnUniversalLinkArrived { get; } = new();
    public MutableAction<string> OnSchemeArrived { get; } = new();

    protected override void DisposeObjectOnNativeSide() { }

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        if (message.CallbackName == "sendUniversalLink:") TryInvokeDeepLinkActionWithArrivedMessage(message, "UniversalLink", OnUniversalLinkArrived);
        else if (message.CallbackName == "sendScheme:") TryInvokeDeepLinkActionWithArrivedMessage(message, "Scheme", OnSchemeArrived);
        else CommonHelper.TryLog(LogType.Error, "IOSBridge. OnCallbackArrived. Unrecognized callback! Callback name: " + message.CallbackName);
    }

    private static void TryInvokeDeepLinkActionWithArrivedMessage(NativeCallbackMessage message, string key, MutableAction<string> action)
    {
        if (message.TryGetParameter(key, out var link)) action.Invoke(link);
        else CommonHelper.TryLog(
            LogType.Error, $"IOSBridge. TryInvokeDeepLinkActionWithArrivedMessage. Unrecognized parameters in {message.CallbackName} callback");
    }
}
