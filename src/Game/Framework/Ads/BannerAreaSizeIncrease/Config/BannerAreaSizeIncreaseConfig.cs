using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.Ads.BannerAreaSizeIncrease.Config;

public readonly record struct BannerAreaSizeIncreaseConfig(int SizeIncrease) : IConfig;
