using Orvane.BusinessLogic;

namespace Orvane.Configuration.Providers;

public sealed class CrossPromoConfigResolver : IConfigGenerator
{
    public void CreateConfig()
    {
    }

    public IConfig GetConfig() => new FinishArtPlacementConfig("cross_promo");

    public bool CheckConfigResolveAsExpected() => true;
}
