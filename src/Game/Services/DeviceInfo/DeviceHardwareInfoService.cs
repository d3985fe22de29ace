using Orvane.Engine;

namespace Orvane.Services.DeviceInfo;

/// <inheritdoc cref="IDeviceHardwareInfo"/>
[AutoRegister]
public class DeviceHardwareInfoService : OrvaneObject, IDeviceHardwareInfo
{
    [Inject] private readonly IDeviceHardwareInfosDBProvider _databases = null!;
    [Inject] private readonly DeviceInfoConfig _config;
    [Inject] private readonly IForceDeviceInfo _forced = null!;

    public bool HasTopUnsafeArea => GetTopUnsafeAreaOffset() > 0;

    public bool IsSupportingApplePencil =>
        _forced.IsSupportingApplePencil ?? (IsSupporting(ApplePencilGeneration.FirstGen) || IsSupportingApplePencilGen2);

    public bool IsSupportingApplePencilGen2 => _forced.IsSupportingApplePencilGen2 ?? IsSupporting(ApplePencilGeneration.SecondGen);

    public bool IsDeviceWithSuperAmoledDisplay => _forced.IsDeviceWithSuperAmoledDisplay
        ?? ((_config.IsEditor || _config.IsAndroidDevice) && Find(_databases.AndroidDB.DeviceHardwareInfos) is { hasSuperAmoledDisplay: true });

    private IOSDeviceHardwareInfo? AppleDevice => _config.IsEditor || _config.IsAppleDevice ? Find(_databases.IosDB.DeviceHardwareInfos) : null;

    public int GetTopUnsafeAreaOffset() => _forced.TopUnsafeAreaOffset ?? AppleDevice?.unsafeAreaOffset ?? 0;

    public float GetBottomUnsafeAreaOffset() => _forced.BottomUnsafeAreaOffset
        ?? (AppleDevice is not { hasHomeIndicator: true } ? 0
            : Device.Model.Contains("iPad") ? _config.IpadBottomUnsafeOffset : _config.IphoneBottomUnsafeOffset);

    private bool IsSupporting(ApplePencilGeneration generation) => AppleDevice is { supportsApplePencil: true } device && device.generation == generation;

    // An id stands for all models whose names hold it.
    private T? Find<T>(List<T> devices) where T : DeviceHardwareInfo =>
        _config.IsEditor ? null : devices.Find(device => device.deviceHardwareIDs.Exists(id => Device.Model.Contains(id)));
}

/// <inheritdoc cref="IApplePencilSupportInfoProvider"/>
[AutoRegisterUseCase]
public class ApplePencilSupportInfoProvider : OrvaneUseCase, IApplePencilSupportInfoProvider
{
    [Inject] private readonly IDeviceHardwareInfo _deviceHardwareInfo = null!;

    public bool IsApplePencilSupported() => _deviceHardwareInfo.IsSupportingApplePencil;

    public bool IsApplePencilGen2Supported() => _deviceHardwareInfo.IsSupportingApplePencilGen2;
}
