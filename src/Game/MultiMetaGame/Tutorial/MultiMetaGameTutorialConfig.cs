namespace Orvane.MultiMetaGame;

public readonly record struct MultiMetaGameTutorialConfig(IReadOnlyList<string> AppsToShowToShowInTutorial) : IConfig;
