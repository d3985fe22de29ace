/*
 * Compares the device's name with two names from the config, one for developers and one for
 * end-to-end tests. Each answer is worked out at the first question and kept in its nullable
 * field, so the instance doesn't notice a later change.
 */
using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>Tells by its name whether a device belongs to a developer. That opens nothing.</summary>
public sealed class DeveloperDeviceChecker
{
    private readonly DeveloperDevicesDB _developerDevicesConfig = DBs.DeveloperDevicesConfig;
    private bool? _isDeveloperDevice;
    private bool? _isDeveloperE2ETestsDevice;

    public bool IsDeveloperDevice() => _isDeveloperDevice ??=
        _developerDevicesConfig.HasValidDeveloperDeviceName && IsDeviceContainName(_developerDevicesConfig.DeveloperDeviceName);

    public bool IsDeveloperE2ETestDevice() => _isDeveloperE2ETestsDevice ??=
        _developerDevicesConfig.HasValidDeveloperE2ETestsDeviceName && IsDeviceContainName(_developerDevicesConfig.DeveloperE2ETestsDeviceName);

    public static bool IsDeviceContainName(string reqName)
    {
        // Case counts, and the name may stand anywhere: "Dev" is found in "MyDev-1" but not in
        // "mydev-1".
        if (Device.Name.Length == 0 || !Device.Name.Contains(reqName, StringComparison.Ordinal)) return false;

        Log.Plain($"DebugConsoleEasyOpener: your device: {Device.Name} is developer device");
        return true;
    }
}
