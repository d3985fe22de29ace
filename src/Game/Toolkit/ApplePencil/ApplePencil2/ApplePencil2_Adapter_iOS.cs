/*
 * Carries stylus callbacks from the native side to the application. The bridge checks the name and
 * parameters of a callback and raises one of two events; the adapter sorts touch data by title
 * into four actions and passes taps straight on. Initialize creates the bridge and must come
 * first: before it, registration does nothing and the queries answer false and Off.
 */
using Orvane.Services;
using Orvane.Services.DeviceInfo;

namespace Orvane.Toolkit;

public sealed class ApplePencil2_Adapter_iOS : PencilEvents, INativeApplePencil2Adapter
{
    private ApplePencil2_Bridge_iOS? bridge;
    private bool? couldUseCustomInput;

    public void Initialize(bool enableVerboseLogs)
    {
        bridge = new ApplePencil2_Bridge_iOS();
        bridge.OnPencilDataReceived.Add(OnPencilDataRecived);
        bridge.OnPencilInteractionDidTap.Add(OnDoubleTap);
    }

    public void TryRegisterToDoubleTapAction(bool wasApplePencilEverConnected)
    {
        // Registers only if a stylus was used here before and the device supports the second
        // generation.
        if (!wasApplePencilEverConnected) return;

        using var support = CreateUseCase<IApplePencilSupportInfoProvider>();
        if (support.IsApplePencilGen2Supported()) bridge?.RegisterToDoubleTapAction();
    }

    public bool CouldUseCustomInput()
    {
        // The bridge's first answer is kept. Without a bridge nothing is kept, so a call before
        // Initialize logs an error and gives false, and the next call asks again.
        couldUseCustomInput ??= bridge?.CouldUseCustomInput();
        if (couldUseCustomInput is null) OVL.Error("ApplePencil2_Adapter_iOS. CouldUseCustomInput. Bridge is null!");
        return couldUseCustomInput ?? false;
    }

    public DoubleTapSystemAction GetSystemDoubleTapAction() =>
        bridge is null ? DoubleTapSystemAction.Off : ApplePencil2DataParser.ParseDoubleTapSystemAction(bridge.GetSystemDoubleTapAction());

    protected override void OnDispose()
    {
        // Unhooked first, so that nothing the bridge raises while it is disposed of reaches this
        // adapter.
        bridge?.OnPencilDataReceived.Remove(OnPencilDataRecived);
        bridge?.OnPencilInteractionDidTap.Remove(OnDoubleTap);
        bridge?.Dispose();
        bridge = null;
        base.OnDispose();
    }

    private void OnPencilDataRecived(string title, string text)
    {
        // An empty title or text is refused before titles are compared, and a title must match
        // exactly.
        if (title.Length == 0 || text.Length == 0) OVL.Error("ApplePencil2_Adapter_iOS. OnPencilDataRecived. Json null or without expected keys");
        else if (title == "OnTouchBeganAction") OnTouchBegan.Invoke(text);
        else if (title == "OnTouchesMovedAction") OnTouchesMoved.Invoke(text);
        else if (title == "OnTouchesEndedAction") OnTouchesEnded.Invoke(text);
        else if (title == "OnTouchesCancelledAction") OnTouchesCancelled.Invoke(text);
        else OVL.Error("ApplePencil2_Adapter_iOS. OnPencilDataRecived. empty parameter detected");
    }
}

/// <summary>Its native functions are absent from this build, so it only listens.</summary>
public sealed class ApplePencil2_Bridge_iOS : NativeObject_Bridge_iOS
{
    private const string DataCallback = "sendPencilData:withTitle:";
    private const string TapCallback = "pencilInteractionDidTap:";

    /// <summary>
    /// The names of DoubleTapSystemAction, compared exactly: "Eraser" passes and "eraser" does not.
    /// </summary>
    private readonly string[] pencilDidTapCallbackExpectedParameters = ["Off", "Eraser", "PreviousTool", "ShowColorPallete"];
    /// <summary>
    /// The adapter sorts by the same four titles, so a new one must be added in both places.
    /// </summary>
    private readonly string[] sendPencilDataCallbackExpectedTitles =
        ["OnTouchBeganAction", "OnTouchesMovedAction", "OnTouchesEndedAction", "OnTouchesCancelledAction"];

    /// <summary>Called with the title and the text.</summary>
    public MutableAction<string, string> OnPencilDataReceived { get; } = new();

    public MutableAction<string> OnPencilInteractionDidTap { get; } = new();

    public void RegisterToDoubleTapAction() { }

    public bool CouldUseCustomInput() => false;

    public string GetSystemDoubleTapAction() => "wrong Platform";

    protected override void DisposeObjectOnNativeSide() { }

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        var name = message.CallbackName;
        CommonHelper.TryLog(LogType.Information, $"ApplePencil2_Bridge_iOS. OnCallbackArrived. Callback name: {name} {message.Parameters}");
        switch (name)
        {
            // The title is checked before the text is fetched. A known callback with a missing or
            // unexpected parameter fails its guard and falls to the shared case below, which must
            // stay after the two guarded ones.
            case DataCallback when message.TryGetParameter("title", out var title) && sendPencilDataCallbackExpectedTitles.Contains(title)
                && message.TryGetParameter("textToSend", out var text):
                OnPencilDataReceived.Invoke(title, text);
                break;
            case TapCallback when message.TryGetParameter("DoubleTapSystemAction", out var action) && pencilDidTapCallbackExpectedParameters.Contains(action):
                OnPencilInteractionDidTap.Invoke(action);
                break;
            case DataCallback or TapCallback:
                CommonHelper.TryLog(LogType.Error, "ApplePencil2_Bridge_iOS. OnCallbackArrived. unexpected parameters in " + name);
                break;
            default:
                CommonHelper.TryLog(LogType.Error, "ApplePencil2_Bridge_iOS. OnCallbackArrived. Unrecognized callback! Callback name: " + name);
                break;
        }
    }
}
