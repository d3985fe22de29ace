namespace Orvane.Services;

public readonly record struct AttributionInfoAdServiceProviderConfig(bool IsEnabled, string Url) : IConfig;
