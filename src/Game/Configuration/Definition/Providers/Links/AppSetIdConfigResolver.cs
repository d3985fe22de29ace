using Orvane.Framework.AppSetId.Config;
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class AppSetIdConfigResolver(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AppSetIdConfig(Platform.IsEditor || Platform.IsAppleDevice);
}
