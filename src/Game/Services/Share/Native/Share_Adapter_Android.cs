using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Services;

public sealed class Share_Adapter_Android : ShareEvents, INativeShareAdapter
{
    private Share_Bridge_Android? bridge;

    public void Initialize(bool enableDebugLogs)
    {
        bridge = new Share_Bridge_Android();
        bridge.Initialize(enableDebugLogs);
        bridge.OnImageWithTextShared.Add(TellImageShared);
        bridge.OnTextShared.Add(TellTextShared);
    }

    public void ShareImageWithText(Texture image, string text, Action? onShareEnded)
    {
        if (bridge is null) OVL.Error((object)"Share_Adapter_Android. ShareImageWithText. Bridge is null!");
        else _ = Send(ImageFile.EncodePngBeside(image), text);
        onShareEnded?.Invoke();
    }

    public void ShareText(string text, Action? onShareEnded)
    {
        if (bridge is null) OVL.Error((object)"Share_Adapter_Android. Share. Bridge is null!");
        else bridge.ShareText(text);
        onShareEnded?.Invoke();
    }

    public void ShareImageWithHashTag(Texture image, string hashTag, Action? onShareEnded)
    {
        OVL.Warning((object)"ShareImageWithHashTag is not implemented for Android platform.");
        onShareEnded?.Invoke();
    }

    public bool IsFacebookAppInstalled() => DeveloperSwitches.IsOn(DeveloperSwitches.SharePopup);

    public void Dispose()
    {
        bridge?.OnImageWithTextShared.Remove(TellImageShared);
        bridge?.OnTextShared.Remove(TellTextShared);
        bridge?.Dispose();
        bridge = null;
    }

    private async Task Send(Task<byte[]> encoding, string text)
    {
        var png = await encoding;
        bridge?.ShareImageWithText(Convert.ToBase64String(png), text);
    }
}

public sealed class Share_BridgeHelper_Android
{
    public NativeObject BridgeJavaClass { get; } = BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.share.Share_Bridge");
}

public sealed class Share_Bridge_Android : NativeObject_Bridge_Android
{
    private const string ImageShare = "shareImageWithText";
    private const string TextShare = "shareText";

    private readonly Share_BridgeHelper_Android helper = new();

    public Share_Bridge_Android() => CreateNativeObject(helper.BridgeJavaClass, "share_CreateInstance", CommonHelper_Android.Instance!.Context, guid);

    public MutableAction OnImageWithTextShared { get; } = new();
    public MutableAction OnTextShared { get; } = new();

    public void Initialize(bool enableDebugLogs) => helper.BridgeJavaClass.Call("share_Initialize", enableDebugLogs);

    public void ShareImageWithText(string base64Png, string text) => CallNativeMethod(ImageShare, base64Png, text);

    public void ShareText(string text) => CallNativeMethod(TextShare, text);

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        var name = message.CallbackName;
        CommonHelper.TryLog(LogType.Information, $"Share_Bridge_Android. OnCallbackArrived. Callback name: {name} {message.Parameters}");
        if (name == ImageShare) OnImageWithTextShared.Invoke();
        else if (name == TextShare) OnTextShared.Invoke();
        else CommonHelper.TryLog(LogType.Error, "Share_Bridge_Android. OnCallbackArrived. Unrecognized callback! Callback name: " + name);
    }
}
