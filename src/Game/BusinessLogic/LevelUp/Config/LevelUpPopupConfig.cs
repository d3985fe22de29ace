using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.BusinessLogic.LevelUp.Config;

public readonly record struct LevelUpPopupConfig(bool IsLevelUpEnable) : IConfig;
