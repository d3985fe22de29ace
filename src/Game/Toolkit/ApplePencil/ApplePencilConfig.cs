namespace Orvane.Toolkit;

public readonly record struct ApplePencilConfig(
    bool IsEnabled,
    bool IsPencilSettingsEnabled,
    bool ArePencilHoverAndHapticViewEnabled) : IConfig;
