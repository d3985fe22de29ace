using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.PlayerExperience.Config;

public readonly record struct ExpInGameplayManagerConfig(bool IsExpEnable) : IConfig;
