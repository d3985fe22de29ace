using Orvane.Engine;

namespace Orvane.Framework;

/// <summary>Hears from the phone that the application has hung, as soon as it runs again.</summary>
public sealed class ANRWatchDog : NativeObject_Bridge_Android
{
    private const string Complaint = "ANRWatchDog_Bridge_Android. OnCallbackArrived. Unrecognized";

    public ANRWatchDog()
    {
        if (Device.IsEditor) return;

        CreateNativeObject(
            BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.anrwatchdog.ANRWatchDog_Bridge"),
            "ANRWatchDog_CreateInstance", CommonHelper_Android.Instance!.Context, guid, false);
    }

    public MutableAction<string> OnANRReported { get; } = new();

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        if (message.CallbackName != "onAppNotResponding") OVL.Error((object)$"{Complaint} callback! Callback name: {message.CallbackName}");
        else if (!message.TryGetParameter("message", out var report)) OVL.Error((object)$"{Complaint} parameters in onAppNotResponding callback");
        else
        {
            OVL.Error((object)report);
            OnANRReported.Invoke(report);
        }
    }
}
