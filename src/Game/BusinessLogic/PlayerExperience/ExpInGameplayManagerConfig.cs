namespace Orvane.BusinessLogic;

public readonly record struct ExpInGameplayManagerConfig(bool IsExpEnable) : IConfig;
