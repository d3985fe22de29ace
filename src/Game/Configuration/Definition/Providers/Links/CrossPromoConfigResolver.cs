using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.BusinessLogic.FinishArtPlacement.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class CrossPromoConfigResolver : IConfigGenerator
{
    public void CreateConfig()
    {
    }

    public IConfig GetConfig() => new FinishArtPlacementConfig("cross_promo");

    public bool CheckConfigResolveAsExpected() => true;
}
