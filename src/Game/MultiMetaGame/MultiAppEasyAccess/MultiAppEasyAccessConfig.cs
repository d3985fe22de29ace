namespace Orvane.MultiMetaGame;

public readonly record struct MultiAppEasyAccessConfig(IReadOnlyList<string> AppsInEasyAccessTab) : IConfig;
