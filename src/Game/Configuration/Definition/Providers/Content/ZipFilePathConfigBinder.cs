/*
 * Passes the SKU's content format to the record for zip file paths, building a new one at each
 * GetConfig call.
 */
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;
using Orvane.Legacy.Pelmora.Base.RemoteContent.Configuration;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class ZipFilePathConfigBinder(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new ZipFilePathConfig(SKU.ContentFormat);
}
