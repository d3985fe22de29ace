using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.BusinessLogic.MultiMetaGame.LotusesPerArtProvider.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class MultiMetaGameLotusesPerArtProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new MultiMetaLotusesPerArtConfig(Economy.MultiMetaGameSecondsPerOneExp, SecondsPerOneLotus: 30);
}
