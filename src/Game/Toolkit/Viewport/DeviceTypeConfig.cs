using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>The window's shape decides, at any time.</summary>
public readonly record struct DeviceTypeConfig : IConfig
{
    public bool IsTablet => Screen.IsWide;
}

public sealed class DeviceTypeProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new DeviceTypeConfig();
}
