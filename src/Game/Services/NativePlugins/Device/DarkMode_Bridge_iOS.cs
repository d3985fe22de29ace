/*
 * Turns the native callback about a changed style into OnModeChanged. The current style is a
 * constant answer here, so a real one can come only through that action.
 */
namespace Orvane.Services;

/// <summary>What <see cref="DarkMode_Bridge_Android"/> is on Android. It knows no preference until it is told one.</summary>
public sealed class DarkMode_Bridge_iOS : NativeObject_Bridge_iOS
{
    private const string StyleChangedCallback = "traitCollectionDidChange:";
    private const string CurrentStyleKey = "currentStyle";

    public MutableAction<string> OnModeChanged { get; } = new();

    public void Initialize(bool areDebugLogsEnabled) { }

    /// <summary>
    /// Does not follow the callbacks: even after OnModeChanged has brought a style, this still
    /// returns "Unspecified".
    /// </summary>
    public string GetCurrentStyle() => "Unspecified";

    protected override void DisposeObjectOnNativeSide() { }

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        // Handlers are called only when both the name and the style parameter are there; otherwise
        // an error is logged.
        if (message.CallbackName != StyleChangedCallback)
            CommonHelper.TryLog(LogType.Error, $"DarkMode_Bridge_iOS. OnCallbackArrived. Unrecognized callback! Callback name: {message.CallbackName}");
        else if (!message.TryGetParameter(CurrentStyleKey, out var style))
            CommonHelper.TryLog(LogType.Error, "DarkMode_Bridge_iOS. OnCallbackArrived. Unrecognized parameters");
        else OnModeChanged.Invoke(style);
    }
}
