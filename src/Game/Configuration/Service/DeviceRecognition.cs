using Orvane.Engine;

namespace Orvane.Configuration;

public sealed class DeviceRecognition(string appId) : IDeviceRecognition
{
    public IApplicationRecognition Application { get; } = new ApplicationRecognition(appId);
    public IPlatformRecognition Platform { get; } = new PlatformRecognition();
    public IDeviceTypeRecognition DeviceType { get; } = new DeviceTypeRecognition();
}

public sealed class ApplicationRecognition(string appId) : IApplicationRecognition
{
    public string Version => Device.ApplicationVersion;
    public string AppID => appId;
}

/// <summary>An Android phone, unless the program was started as an editor.</summary>
public sealed class PlatformRecognition : IPlatformRecognition
{
    public bool IsAppleDevice => false;
    public bool IsAndroidDevice => !Device.IsEditor;
    public string PlatformName => Device.IsEditor ? "editor" : "android";
    public bool IsEditor => Device.IsEditor;
    public bool IsStandaloneSystemTest => false;
}

public sealed class DeviceTypeRecognition : IDeviceTypeRecognition
{
    private readonly PrefsValue<bool> forceTabletDetection = new("ForceTabletDetection", false);

    public bool IsTablet => forceTabletDetection.Value || Screen.IsWide;
}
