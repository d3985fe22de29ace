/*
 * Passes true on Android devices and false elsewhere; the platform is read again at each GetConfig
 * call.
 */
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.Framework.RestartApplication.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class AutoRestartRequestInfo(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new ApplicationRestartRequestConfig(Platform.IsAndroidDevice);
}
