/*
 * Connects the game to a Java object that knows the dark mode of the system. The constructor
 * creates that object; afterwards the mode can be asked for directly with isDarkMode, or heard of
 * through OnConfigurationChanged when the native side reports a change. A callback reaches the
 * handlers only with the expected name and parameter.
 */
using Orvane.Engine;

namespace Orvane.Services;

public sealed class DarkMode_BridgeHelper_Android
{
    public NativeObject BridgeJavaClass { get; } = BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.darkmode.DarkMode_Bridge");
}

/// <summary>Whether an Android system shows itself in the dark.</summary>
public sealed class DarkMode_Bridge_Android : NativeObject_Bridge_Android
{
    private const string ConfigurationChangedCallback = "onConfigurationChanged";
    private const string IsDarkModeKey = "isDarkMode";

    /// <summary>
    /// The singleton CommonHelper_Android must exist by now, because its activity is handed to the
    /// native side.
    /// </summary>
    public DarkMode_Bridge_Android(bool areDebugLogsEnabled) => CreateNativeObject(
        new DarkMode_BridgeHelper_Android().BridgeJavaClass,
        "darkMode_CreateInstance", CommonHelper_Android.Instance!.Context, guid, areDebugLogsEnabled);

    /// <summary>Called with "true" or "false".</summary>
    public MutableAction<string> OnConfigurationChanged { get; } = new();

    public bool isDarkMode() => CallNativeMethod<bool>("isDarkMode");

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("close");

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        CommonHelper.TryLog(LogType.Information, $"DarkMode_Bridge_Android. OnCallbackArrived. Name: {message.CallbackName}");
        if (message.Parameters is { } parameters)
            CommonHelper.TryLog(LogType.Information, $"DarkMode_Bridge_Android. OnCallbackArrived. Parameters: {parameters}");
        // The name is checked before the parameter, so each mismatch has its own error. The value
        // goes on as the text that arrived, without a check that it is "true" or "false".
        if (message.CallbackName != ConfigurationChangedCallback)
            CommonHelper.TryLog(LogType.Error, $"DarkMode_Bridge_Android. OnCallbackArrived. Unrecognized callback! Callback name: {message.CallbackName}");
        else if (!message.TryGetParameter(IsDarkModeKey, out var isDarkMode))
            CommonHelper.TryLog(LogType.Error, "DarkMode_Bridge_Android. OnCallbackArrived. Unrecognized parameters in onConfigurationChanged callback");
        else OnConfigurationChanged.Invoke(isDarkMode);
    }
}
