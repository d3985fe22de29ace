using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.HapticPlayer.Config;

public record struct HapticsConfig(bool IsEnabled) : IConfig;
