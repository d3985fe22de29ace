/*
 * Passes on whether the device is a tablet, the same test that
 * TextureResolutionConfigGeneratorProvider turns into 1 or 0.
 */
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;
using Orvane.UI.DeviceType.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class DeviceTypeProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new DeviceTypeConfig(DeviceType.IsTablet);
}
