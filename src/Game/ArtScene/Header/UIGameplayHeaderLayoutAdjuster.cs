using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services.DeviceInfo;

namespace Orvane.ArtScene;

/// <summary>Makes a row at the top of the screen taller by the notch.</summary>
public sealed class UIGameplayHeaderLayoutAdjuster : OrvaneSceneObject
{
    [Field] private Rectangle header = null!;
    [Inject] private readonly IDeviceHardwareInfo _deviceHardwareInfo = null!;

    protected override void OnWake()
    {
        base.OnWake();
        header.SizeDelta += new Vector2(0, _deviceHardwareInfo.GetTopUnsafeAreaOffset());
    }
}
