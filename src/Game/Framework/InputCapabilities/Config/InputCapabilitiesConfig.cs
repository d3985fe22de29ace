using Orvane.Framework.Configuration.Configs;

namespace Orvane.Domains.Infrastructure.InputCapabilities.Config;

public readonly record struct InputCapabilitiesConfig(bool SupportsGyroscope) : IConfig;
