using Orvane.Services;

namespace Orvane.Configuration.Providers;

public sealed class AppSetIdConfigResolver(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AppSetIdConfig(Platform.IsEditor || Platform.IsAppleDevice);
}
