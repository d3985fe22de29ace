using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct CloudVersionConfig(
    string CloudVersionEndpoint,
    string CurrentPlatform,
    string AppID,
    string APIAuth) : IConfig;
