using Orvane.Engine;

namespace Orvane.Platform.Plugins;

/// <summary>Tells the temperature that the engine believes in, which developers can set.</summary>
public sealed class ThermalPlugin
{
    public Status ThermalPluginNative_CreateInstance(Activity activity, bool areLogsEnabled) => new();

    public sealed class Status
    {
        public float GetBatteryTemperature() => Hardware.Temperature;

        public void Dispose() { }
    }
}
