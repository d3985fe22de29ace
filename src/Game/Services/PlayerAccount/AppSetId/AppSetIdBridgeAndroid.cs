using Orvane.Engine;

namespace Orvane.Services;

public static class AppSetIdBridgeHelperAndroid
{
    public const string ClassName = "com.orvanedale.orvanenative.appSetId.AppSetIdProvider_Bridge";

    public static NativeObject BridgeClass => BridgeHelper_Android.CreateBridgeJavaClass(ClassName);
}

/// <summary>Asks an Android system for the app-set id.</summary>
public sealed class AppSetIdBridgeAndroid : NativeObject_Bridge_Android
{
    private const string ProvidedCallback = "appSetIdProvided";
    private const string IdKey = "appSetId";

    public AppSetIdBridgeAndroid(bool areDebugLogsEnabled) => CreateNativeObject(
        AppSetIdBridgeHelperAndroid.BridgeClass, "AppSetIdProvider_CreateInstance", CommonHelper_Android.Instance!.Context, guid, areDebugLogsEnabled);

    public MutableAction<string?> OnAppSetIdProvided { get; } = new();

    public void GetAppSet() => CallNativeMethod("getAppSet");

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        if (message.CallbackName != ProvidedCallback)
            OVL.Error((object)$"AppSetIdBridgeAndroid. OnCallbackArrived. Unrecognized callback! Callback name: {message.CallbackName}");
        else if (message.TryGetParameter(IdKey, out var id)) OnAppSetIdProvided.Invoke(id);
    }
}
