/*
 * Passes false in the editor and true everywhere else, building a new record at each GetConfig
 * call.
 */
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.Framework.AppEntryManager.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class AppEntryConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AppEntryConfig(!Platform.IsEditor);
}
