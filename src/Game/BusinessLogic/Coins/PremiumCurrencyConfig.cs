namespace Orvane.BusinessLogic;

public readonly record struct PremiumCurrencyConfig(int CoinsOnStart) : IConfig;
