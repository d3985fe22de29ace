using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.BusinessLogic.MultiMetaGame.LotusesPerArtProvider.Config;

/// <summary>How long one has to play for a point.</summary>
public readonly record struct MultiMetaLotusesPerArtConfig(int SecondsPerOneExp, int SecondsPerOneLotus) : IConfig;
