using Orvane.Configuration;

namespace Orvane.Framework;

public record struct HapticsConfig(bool IsEnabled) : IConfig;
