using Orvane.Configuration;

namespace Orvane.Services.DeviceInfo;

/// <summary>Where the list of known devices is, and how much of the screen's lower edge to keep free on Apple devices.</summary>
public readonly record struct DeviceInfoConfig(
    bool IsAppleDevice,
    bool IsAndroidDevice,
    bool IsEditor,
    float IpadBottomUnsafeOffset,
    float IphoneBottomUnsafeOffset,
    string DeviceInfoBaseUrl,
    string DeviceInfoFileSuffix) : IConfig;

public sealed class DeviceInfoConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new DeviceInfoConfig(
        Platform.IsAppleDevice,
        Platform.IsAndroidDevice,
        Platform.IsEditor,
        IpadBottomUnsafeOffset: 25,
        IphoneBottomUnsafeOffset: 40,
        Environment.GetHost("DEVICE_DB"),
        "_devices_info_v2.json");
}
