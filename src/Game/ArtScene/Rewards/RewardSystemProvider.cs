using Orvane.ArtScene;

namespace Orvane.Configuration.Providers;

public sealed class RewardSystemProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<RewardSystemConfig>(providers)
{
    protected override RewardSystemConfig Create() =>
        new(Gameplay.DisplayGameplayOffersAtBottom ? RewardSystemScreenPosition.LeftBottom : RewardSystemScreenPosition.TopRight);
}
