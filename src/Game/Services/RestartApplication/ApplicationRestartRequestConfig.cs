namespace Orvane.Services;

public readonly record struct ApplicationRestartRequestConfig(bool IsRestartAvailable) : IConfig;
