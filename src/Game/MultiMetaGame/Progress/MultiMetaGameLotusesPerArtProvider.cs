using Orvane.MultiMetaGame;

namespace Orvane.Configuration.Providers;

public sealed class MultiMetaGameLotusesPerArtProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new MultiMetaLotusesPerArtConfig(Economy.MultiMetaGameSecondsPerOneExp, SecondsPerOneLotus: 30);
}
