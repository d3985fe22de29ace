using Orvane.Configuration;

namespace Orvane.BusinessLogic;

public readonly record struct LevelUpPopupConfig(bool IsLevelUpEnable) : IConfig;

public sealed class LevelUpPopup(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new LevelUpPopupConfig(Economy.DoesSupportExpLeveling);
}
