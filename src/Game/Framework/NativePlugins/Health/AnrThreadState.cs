using Orvane.Engine;

namespace Orvane.Framework;

/// <summary>Names a thread of the phone after the player and the last event, for the report of a hang to show.</summary>
public sealed class AnrThreadState : NativeObject_Bridge_Android
{
    public AnrThreadState()
    {
        if (Device.IsEditor) return;

        CreateNativeObject(
            BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.anrthreadstate.ANRThreadState_Bridge"),
            "ANRThreadState_CreateInstance", CommonHelper_Android.Instance!.Context, false);
    }

    public void RenameThread(string? userId, int eventNumber)
    {
        if (HasNativeObject) CallNativeMethod("changeThreadName", $"Guard-{userId}-{eventNumber}");
    }

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message) { }
}
