/*
 * Turns a coarse thermal state into degrees, though GetTemperature passes no state and so returns
 * 0.
 */
namespace Orvane.Services.Monitors;

/// <summary>Without its native functions it knows no state, and so no temperature.</summary>
public sealed class ThermalPluginIOSBridge : NativeObject_Bridge_iOS
{
    private enum iOSThermalState
    {
        Nominal = 0,
        Fair = 1,
        Serious = 2,
        Critical = 3,
    }

    /// <summary>
    /// Null matches none of the named states and falls to the last arm. The 0 therefore means
    /// unknown, not cold; known states give 36 to 50.
    /// </summary>
    public float GetTemperature() => ToDegrees(null);

    protected override void DisposeObjectOnNativeSide() { }

    protected override void OnCallbackArrived(NativeCallbackMessage message) { }

    private static float ToDegrees(iOSThermalState? state) => state switch
    {
        iOSThermalState.Nominal => 36,
        iOSThermalState.Fair => 41,
        iOSThermalState.Serious => 46,
        iOSThermalState.Critical => 50,
        _ => 0,
    };
}
