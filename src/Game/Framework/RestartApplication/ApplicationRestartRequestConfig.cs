using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct ApplicationRestartRequestConfig(bool IsRestartAvailable) : IConfig;
