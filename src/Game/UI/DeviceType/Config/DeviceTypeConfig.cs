using Orvane.Framework.Configuration.Configs;

namespace Orvane.UI.DeviceType.Config;

public readonly record struct DeviceTypeConfig(bool IsTablet) : IConfig;
