using Orvane.Engine;

namespace Orvane.Framework;

/// <summary>The device's advertising id.</summary>
public sealed class IDFAProvider : NativeObject_Bridge_Android
{
    private const string USER_IDFA_FILE_NAME = "UserIDFA.txt";
    private const string Complaint = "IDFAProvider_Bridge_Android. OnCallbackArrived. Unrecognized";

    public IDFAProvider()
    {
        if (Device.IsEditor) return;

        CreateNativeObject(
            BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.aidprovider.AIDProvider_Bridge"),
            "AIDProvider_CreateInstance", CommonHelper_Android.Instance!.Context, guid, true);
    }

    public MutableAction<string> OnIDFADelivered { get; } = new();

    /// <summary>The id is delivered later, or never.</summary>
    public void GetIDFAAsync()
    {
        if (HasNativeObject)
        {
            CallNativeMethod("getAIDAsync");
            return;
        }

        var file = Path.Combine(PersistentData.SharedTools, USER_IDFA_FILE_NAME);
        if (!File.Exists(file)) Files.Write(file, Guid.NewGuid().ToString());
        OnIDFADelivered.Invoke(File.ReadAllText(file));
    }

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        if (message.CallbackName != "onIdProvided") OVL.Error((object)$"{Complaint} callback! Callback name: {message.CallbackName}");
        else if (!message.TryGetParameter("AID", out var id)) OVL.Error((object)$"{Complaint} parameters in onIdProvided callback");
        else OnIDFADelivered.Invoke(id);
    }
}
