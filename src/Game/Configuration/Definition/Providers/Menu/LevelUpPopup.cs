using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.BusinessLogic.LevelUp.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class LevelUpPopup(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new LevelUpPopupConfig(Economy.DoesSupportExpLeveling);
}
