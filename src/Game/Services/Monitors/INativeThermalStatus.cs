/*
 * Gives the sources of the temperature one shape, so that the caller need not know the platform.
 * The Android and iOS adapters each own a bridge and forward readings and disposal to it; the
 * dummy always answers 30.
 */
namespace Orvane.Services.Monitors;

/// <summary>How one platform tells the temperature.</summary>
public interface INativeThermalStatus : IDisposable
{
    float GetTemperature();
}

public sealed class ThermalStatusDummyAdapter : INativeThermalStatus
{
    public float GetTemperature() => 30;

    public void Dispose() { }
}

public sealed class NativeThermalStatusAndroidAdapter(bool areDebugLogsEnabled) : INativeThermalStatus
{
    /// <summary>
    /// Created and disposed along with the adapter, which is its owner.
    /// </summary>
    private readonly ThermalPluginAndroidBridge _androidBridge = new(areDebugLogsEnabled);

    public float GetTemperature() => _androidBridge.GetTemperature();

    public void Dispose() => _androidBridge.Dispose();
}

public sealed class ThermalStatusIOSAdapter : INativeThermalStatus
{
    private readonly ThermalPluginIOSBridge bridge = new();

    public float GetTemperature() => bridge.GetTemperature();

    public void Dispose() => bridge.Dispose();
}
