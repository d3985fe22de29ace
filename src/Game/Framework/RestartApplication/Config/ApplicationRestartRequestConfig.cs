using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.Framework.RestartApplication.Config;

public readonly record struct ApplicationRestartRequestConfig(bool IsRestartAvailable) : IConfig;
