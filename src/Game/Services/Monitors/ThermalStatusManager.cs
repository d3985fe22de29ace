/*
 * Picks one temperature source when it is constructed, by the platform named in the configuration,
 * and forwards each request to it. The choice is not made again later.
 */
namespace Orvane.Services.Monitors;

/// <summary>Asks the adapter of the platform how warm the device is.</summary>
[AutoRegister]
public class ThermalStatusManager : OrvaneObject, IThermalStatus
{
    [Inject] private readonly AppOpenerConfig _config = default;
    private readonly INativeThermalStatus _adapter;

    /// <summary>
    /// CreateAdapter reads _config, so injection must be complete before this body runs.
    /// </summary>
    public ThermalStatusManager() => _adapter = CreateAdapter();

    public float GetTemperature() => _adapter.GetTemperature();

    private INativeThermalStatus CreateAdapter()
    {
        switch (_config.AdapterPlatform)
        {
            case AdapterPlatform.iOS: return new ThermalStatusIOSAdapter();
            case AdapterPlatform.Android: return new NativeThermalStatusAndroidAdapter(areDebugLogsEnabled: false);
            case AdapterPlatform.Editor: return new ThermalStatusDummyAdapter();
            default:
                // Logged, but callers still get an adapter, and with it the constant 30.
                OVL.Fatal("Unknown platform!");
                return new ThermalStatusDummyAdapter();
        }
    }
}
