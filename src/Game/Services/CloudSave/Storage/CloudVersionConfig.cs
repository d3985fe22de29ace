namespace Orvane.Services;

public readonly record struct CloudVersionConfig(
    string CloudVersionEndpoint,
    string CurrentPlatform,
    string AppID,
    string APIAuth) : IConfig;
