using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>Its native functions are absent from this build, so a share only ends.</summary>
public sealed class Share_Adapter_iOS : ShareEvents, INativeShareAdapter
{
    private Share_Bridge_iOS? bridge;

    public void Initialize(bool enableDebugLogs)
    {
        bridge = new Share_Bridge_iOS();
        bridge.OnImageWithTextShared.Add(TellImageShared);
        bridge.OnTextShared.Add(TellTextShared);
    }

    public void ShareImageWithText(Texture image, string text, Action? onShareEnded) =>
        Share("Share_Adapter_iOS. ShareImageWithText. Bridge is null!", onShareEnded);

    public void ShareText(string text, Action? onShareEnded) => Share("Share_Adapter_iOS. ShareText. Bridge is null!", onShareEnded);

    public void ShareImageWithHashTag(Texture image, string hashTag, Action? onShareEnded) =>
        Share("Share_Adapter_iOS. ShareImageWithHashTag. Bridge is null!", onShareEnded);

    public bool IsFacebookAppInstalled() => false;

    public void Dispose()
    {
        bridge?.Dispose();
        bridge = null;
    }

    private void Share(object withoutBridge, Action? onShareEnded)
    {
        if (bridge is null) OVL.Error(withoutBridge);
        onShareEnded?.Invoke();
    }
}

public sealed class Share_Bridge_iOS : NativeObject_Bridge_iOS
{
    public MutableAction OnImageWithTextShared { get; } = new();
    public MutableAction OnTextShared { get; } = new();

    /// <summary>The native side calls this directly, and not by a message.</summary>
    public static void OnFacebookShareResult(bool isSuccess, string message) =>
        OVL.Info((object)$"[FacebookShare] Success: {isSuccess}, Message: {message}");

    protected override void DisposeObjectOnNativeSide() { }

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        if (message.CallbackName == "shareImage:withText:") OnImageWithTextShared.Invoke();
        else if (message.CallbackName == "shareText:") OnTextShared.Invoke();
        else CommonHelper.TryLog(LogType.Error, "Share_Bridge_iOS. OnCallbackArrived. Unrecognized callback! Callback name: " + message.CallbackName);
    }
}
