using Orvane.Services;

namespace Orvane.Configuration.Providers;

public sealed class AutoRestartRequestInfo(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new ApplicationRestartRequestConfig(Platform.IsAndroidDevice);
}
