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
