namespace Orvane.MultiMetaGame;

/// <summary>How long one has to play for a point.</summary>
public readonly record struct MultiMetaLotusesPerArtConfig(int SecondsPerOneExp, int SecondsPerOneLotus) : IConfig;
