using Orvane.Configuration;

namespace Orvane.MultiMetaGame;

/// <summary>How long one has to play for a point.</summary>
public readonly record struct MultiMetaLotusesPerArtConfig(int SecondsPerOneExp, int SecondsPerOneLotus) : IConfig;

public sealed class MultiMetaGameLotusesPerArtProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new MultiMetaLotusesPerArtConfig(Economy.MultiMetaGameSecondsPerOneExp, SecondsPerOneLotus: 30);
}
