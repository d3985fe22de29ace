using Orvane.Toolkit;

namespace Orvane.Configuration.Providers;

public sealed class DeviceTypeProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new DeviceTypeConfig();
}
