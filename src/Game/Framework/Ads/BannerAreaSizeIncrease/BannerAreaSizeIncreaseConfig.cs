using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct BannerAreaSizeIncreaseConfig(int SizeIncrease) : IConfig;
