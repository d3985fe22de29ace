namespace Orvane.Services;

public readonly record struct BannerAreaSizeIncreaseConfig(int SizeIncrease) : IConfig;
