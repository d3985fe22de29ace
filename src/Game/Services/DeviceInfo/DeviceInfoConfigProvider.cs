using Orvane.Services.DeviceInfo;

namespace Orvane.Configuration.Providers;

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
