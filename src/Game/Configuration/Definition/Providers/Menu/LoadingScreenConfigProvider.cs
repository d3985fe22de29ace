using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;
using Orvane.RidevaZazer.Framework.LoadingScreen.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class LoadingScreenConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new LoadingScreenConfig(Gameplay.HideLoadingScreenBeforeRunGameplay);
}
