using Orvane.Content;

namespace Orvane.Configuration.Providers;

public sealed class ZipFilePathConfigBinder(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new ZipFilePathConfig(SKU.ContentFormat);
}
