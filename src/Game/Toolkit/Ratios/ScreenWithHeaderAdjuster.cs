using Orvane.Services.DeviceInfo;

namespace Orvane.Toolkit;

/// <summary>How far screens with a header keep away from the top.</summary>
public interface IScreenWithHeaderAdjuster : IDisposable
{
    float TopUnsafeAreaOffset { get; }
}

[AutoRegisterUseCase]
public sealed class ScreenWithHeaderAdjuster : OrvaneUseCase, IScreenWithHeaderAdjuster
{
    [Inject] private readonly IDeviceHardwareInfo _deviceHardwareInfo = null!;

    public float TopUnsafeAreaOffset => _deviceHardwareInfo.GetTopUnsafeAreaOffset();
}
