namespace Orvane.Services;

/// <summary>Who tells the true time, and how the answer is unscrambled.</summary>
public readonly record struct ValidDateTimeConfig(
    string DecodingKey,
    string DateTimeServiceUrlsMapProduction,
    string DateTimeServiceUrlsMapTest) : IConfig;
