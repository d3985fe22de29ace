using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct AttributionInfoAdServiceProviderConfig(bool IsEnabled, string Url) : IConfig;
