namespace Orvane.Services.DeviceInfo;

/// <summary>Whether the device takes a stylus.</summary>
public interface IApplePencilSupportInfoProvider : IDisposable
{
    bool IsApplePencilSupported();
    bool IsApplePencilGen2Supported();
}
