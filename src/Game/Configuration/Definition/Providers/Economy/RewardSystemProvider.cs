/*
 * Puts the reward system at the bottom left if the gameplay shows its offers at the bottom, and at
 * the top right otherwise.
 */
using Orvane.Framework.Configuration.UseCases;
using Orvane.Legacy.Base.Gameplay.RewardSystem.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class RewardSystemProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<RewardSystemConfig>(providers)
{
    protected override RewardSystemConfig Create() =>
        new(Gameplay.DisplayGameplayOffersAtBottom ? RewardSystemScreenPosition.LeftBottom : RewardSystemScreenPosition.TopRight);
}
