using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.CloudVersionChecker.Config;

public readonly record struct CloudVersionConfig(
    string CloudVersionEndpoint,
    string CurrentPlatform,
    string AppID,
    string APIAuth) : IConfig;
