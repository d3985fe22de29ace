using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.CoreBusinessLogic.Leveling.Config;

public sealed record LevelingEconomyConfig(int CollectionsUnlockedPerLevel) : IConfig;
