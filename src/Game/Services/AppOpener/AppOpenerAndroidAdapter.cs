/*
 * Opens sister applications and their store pages on Android. The adapter picks from an
 * ApplicationInfoDto what the Java side takes: the package id to open an application, the scheme
 * to ask whether it is installed. Store pages bypass the bridge and go to SystemActions as a link.
 * The bridge holds a native object, created in its constructor and given up through Dispose.
 */
using Orvane.Engine;

namespace Orvane.Services;

public sealed class AppOpenerAndroidAdapter : INativeAppOpener
{
    private readonly AppOpenerAndroidBridge bridge = new(areDebugLogsEnabled: false);

    public void OpenApp(ApplicationInfoDto appInfo, string message) => bridge.OpenApp(appInfo.BundleId, message);

    public bool IsAppInstalled(ApplicationInfoDto appInfo)
    {
        var isInstalled = bridge.IsAppInstalled(appInfo.Scheme + Links.Separator);
        OVL.Debug("result: " + isInstalled);
        return isInstalled;
    }

    public void OpenStore(ApplicationInfoDto appInfo, ReferrerData? referrerData)
    {
        // EscapeDataString throws on null, so a missing package id becomes an empty text.
        var link = "market://details?id=" + Uri.EscapeDataString(appInfo.BundleId ?? "");
        // The pattern fails on null, and the link then ends after the id. The campaign text is
        // escaped as a whole, so its "&" and "=" become %26 and %3D and it stays one single
        // parameter.
        if (referrerData is var (source, medium, campaign))
            link += "&referrer=" + Uri.EscapeDataString("utm_source=" + source + "&utm_medium=" + medium + "&utm_campaign=" + campaign);
        OVL.Info((object)("Opening store with url: " + link));
        SystemActions.Open(link);
    }

    public void Dispose() => bridge.Dispose();
}

public sealed class AppOpenerAndroidBridge : NativeObject_Bridge_Android
{
    public AppOpenerAndroidBridge(bool areDebugLogsEnabled) => CreateNativeObject(
        BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.appopener.AppOpener_Bridge"),
        "AppOpenerNative_CreateInstance", CommonHelper_Android.Instance!.Context, areDebugLogsEnabled);

    public void OpenApp(string? packageId, string message) => CallNativeMethod("openApp", packageId, message);

    public bool IsAppInstalled(string scheme) => CallNativeMethod<bool>("isAppInstalled", scheme);

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message) => CommonHelper.TryLog(LogType.Information, message.CallbackName);
}
