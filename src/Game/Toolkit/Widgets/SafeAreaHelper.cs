using System.Numerics;
using Orvane.Engine.Interface;
using Orvane.Services.DeviceInfo;

namespace Orvane.Toolkit;

/// <summary>Keeps its rectangle clear of a notch.</summary>
public class SafeAreaHelper : OrvaneSceneObject
{
    [Inject] private readonly IDeviceHardwareInfo _deviceHardwareInfo = null!;

    public void TryRefreshSize()
    {
        if (_deviceHardwareInfo.HasTopUnsafeArea) Resize();
    }

    public void Resize()
    {
        var notch = new Vector2(0, _deviceHardwareInfo.GetTopUnsafeAreaOffset());
        Rectangle.SizeDelta -= 2 * notch;
        Rectangle.AnchoredPosition -= notch;
    }

    protected override void OnWake()
    {
        base.OnWake();
        TryRefreshSize();
    }
}
