using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>What the name of a device holds when it belongs to a developer.</summary>
public sealed class DeveloperDevicesDB : DataAsset
{
    // A shorter name could be part of anybody's.
    private const int ShortestName = 8;

    [Field] private string _developerDeviceName = "";
    [Field] private string _developerE2ETestsDeviceNameSuffix = "";

    public string DeveloperDeviceName => _developerDeviceName;
    public string DeveloperE2ETestsDeviceName => _developerDeviceName + _developerE2ETestsDeviceNameSuffix;
    public bool HasValidDeveloperDeviceName => DeveloperDeviceName.Length >= ShortestName;
    public bool HasValidDeveloperE2ETestsDeviceName => DeveloperE2ETestsDeviceName.Length >= ShortestName;
}
