namespace Orvane.Toolkit;

public readonly record struct DeviceTypeConfig(bool IsTablet) : IConfig;
