using Orvane.Configuration;

namespace Orvane.ArtScene;

public sealed record RewardSystemConfig(RewardSystemScreenPosition Position) : IConfig;

/// <summary>Where the rewards of a gameplay appear.</summary>
public enum RewardSystemScreenPosition
{
    LeftBottom = 0,
    TopRight = 1,
}

public sealed class RewardSystemProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<RewardSystemConfig>(providers)
{
    protected override RewardSystemConfig Create() =>
        new(Gameplay.DisplayGameplayOffersAtBottom ? RewardSystemScreenPosition.LeftBottom : RewardSystemScreenPosition.TopRight);
}
