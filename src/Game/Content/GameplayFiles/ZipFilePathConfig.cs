using Orvane.Configuration;

namespace Orvane.Content;

public readonly record struct ZipFilePathConfig(ContentFormatType ContentFormat) : IConfig;

public sealed class ZipFilePathConfigBinder(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new ZipFilePathConfig(SKU.ContentFormat);
}
