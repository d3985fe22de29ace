/*
 * Tells AppOpenerManager which adapter to create and which application id to name as the referrer.
 */
using Orvane.Configuration;

namespace Orvane.Services;

public readonly record struct AppOpenerConfig(AdapterPlatform AdapterPlatform, string AppId) : IConfig;

public enum AdapterPlatform
{
    Editor = 0,
    Android = 1,
    iOS = 2,
}

public sealed class AppOpenerConfigResolver(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AppOpenerConfig(GetAdapterPlatform(), Application.AppID);

    private AdapterPlatform GetAdapterPlatform()
    {
        // The editor is tested first, so it wins whatever the device tests would answer.
        if (Platform.IsEditor) return AdapterPlatform.Editor;
        if (Platform.IsAndroidDevice) return AdapterPlatform.Android;
        if (Platform.IsAppleDevice) return AdapterPlatform.iOS;

        // An unknown platform is logged and treated as the editor, which gets the dummy adapter.
        OVL.Error("Unknown platform");
        return AdapterPlatform.Editor;
    }
}
