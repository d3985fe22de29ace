using Orvane.Services;

namespace Orvane.Tools;

/// <summary>Reports an impression that nobody has seen.</summary>
public sealed class DebugConsoleAdsRevenue : OrvaneSceneObject
{
    public void OnFakeRevenue_0_01()
    {
        const float PerThousand = 10;
        var listener = GetDependency<IImpressionListener>();
        listener.OnImpressionForRevenueStep(PerThousand);
        listener.OnImpression(PerThousand, GetDependency<IAdsPersonalizationService>().AreAdsPersonalized);
    }
}
