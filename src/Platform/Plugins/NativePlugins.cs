using Orvane.Framework;
using Orvane.Engine;

namespace Orvane.Platform.Plugins;

/// <summary>The local stand-ins for what a phone's system and its plug-ins provide.</summary>
public static class NativePlugins
{
    private const string Package = "com.orvanedale.orvanenative.";

    /// <summary>To be called once, before the application starts.</summary>
    public static void Register()
    {
        NativeBridge.Register(CommonHelper_Android.PlayerClass, new Player());
        NativeBridge.Register(Package + "darkmode.DarkMode_Bridge", new DarkModePlugin());
        NativeBridge.Register(Package + "thermalPlugin.ThermalPlugin_Bridge", new ThermalPlugin());
        NativeBridge.Register(Package + "startingparametersprovider.StartingParametersProvider_Bridge", new StartingParameters());
    }
}
