using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct InputCapabilitiesConfig(bool SupportsGyroscope) : IConfig;
