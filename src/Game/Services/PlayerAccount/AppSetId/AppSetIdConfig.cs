using Orvane.Configuration;

namespace Orvane.Services;

public readonly record struct AppSetIdConfig(bool IsDummyAdapter) : IConfig;

public sealed class AppSetIdConfigResolver(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AppSetIdConfig(Platform.IsEditor || Platform.IsAppleDevice);
}
