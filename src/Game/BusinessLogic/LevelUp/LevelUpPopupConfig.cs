namespace Orvane.BusinessLogic;

public readonly record struct LevelUpPopupConfig(bool IsLevelUpEnable) : IConfig;
