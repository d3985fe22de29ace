namespace Orvane.Configuration;

/// <summary>What the configuration knows about the device and the installed application.</summary>
public interface IDeviceRecognition
{
    IApplicationRecognition Application { get; }
    IPlatformRecognition Platform { get; }
    IDeviceTypeRecognition DeviceType { get; }
}

public interface IApplicationRecognition
{
    string Version { get; }

    /// <summary>The store's bundle identifier of the build's application.</summary>
    string AppID { get; }
}

public interface IPlatformRecognition
{
    bool IsAppleDevice { get; }
    bool IsAndroidDevice { get; }

    /// <summary>The platform in lower case, as backends expect it.</summary>
    string PlatformName { get; }
    bool IsEditor { get; }
    bool IsStandaloneSystemTest { get; }
}

public interface IDeviceTypeRecognition
{
    bool IsTablet { get; }
}
