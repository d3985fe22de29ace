using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct DeviceTypeConfig(bool IsTablet) : IConfig;
