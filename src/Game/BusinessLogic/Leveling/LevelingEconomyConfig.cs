namespace Orvane.BusinessLogic;

public sealed record LevelingEconomyConfig(int CollectionsUnlockedPerLevel) : IConfig;
