using Orvane.Engine;
using Orvane.Services.DeviceInfo;

namespace Orvane.Toolkit;

/// <summary>Shows developers where a phone would have its notch.</summary>
public sealed class IPhoneXOverlay : OrvaneSceneObject
{
    [Inject] private readonly IDeviceHardwareInfo _deviceHardwareInfo = null!;

    protected override void OnWake()
    {
        base.OnWake();
        if (!Device.IsEditor || !_deviceHardwareInfo.HasTopUnsafeArea) Destroy(Node);
    }
}
