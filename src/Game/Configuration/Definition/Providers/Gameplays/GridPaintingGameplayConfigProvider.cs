using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.Gameplays.GridPainting.Configs;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class GridPaintingGameplayConfigProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<GridPaintingGameplayConfig>(providers)
{
    protected override GridPaintingGameplayConfig Create() => new(
        Platform.IsAppleDevice ? Gameplay.GameplayTargetFrameRateHighQuality : Gameplay.GameplayTargetFrameRateLowQuality,
        Gameplay.DragHapticsRequireApplePencil);
}
