namespace Orvane.Services.Monitors;

public interface IThermalStatus
{
    /// <summary>How warm the device is, in degrees Celsius.</summary>
    float GetTemperature();
}
