namespace Orvane.Toolkit;

public record struct HapticsConfig(bool IsEnabled) : IConfig;
