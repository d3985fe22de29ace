using Orvane.BusinessLogic;

namespace Orvane.Configuration.Providers;

public sealed class LevelUpPopup(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new LevelUpPopupConfig(Economy.DoesSupportExpLeveling);
}
