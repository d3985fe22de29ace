using Orvane.Configuration;

namespace Orvane.Services;

public readonly record struct ApplicationRestartRequestConfig(bool IsRestartAvailable) : IConfig;

public sealed class AutoRestartRequestInfo(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new ApplicationRestartRequestConfig(Platform.IsAndroidDevice);
}
