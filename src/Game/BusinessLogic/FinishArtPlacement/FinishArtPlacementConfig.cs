using Orvane.Configuration;

namespace Orvane.BusinessLogic;

public readonly record struct FinishArtPlacementConfig(string ReferrerSource) : IConfig;

public sealed class CrossPromoConfigResolver : IConfigGenerator
{
    public void CreateConfig()
    {
    }

    public IConfig GetConfig() => new FinishArtPlacementConfig("cross_promo");

    public bool CheckConfigResolveAsExpected() => true;
}
