using Orvane.ArtScene;

namespace Orvane.Configuration.Providers;

public sealed class GridPaintingGameplayConfigProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<GridPaintingGameplayConfig>(providers)
{
    protected override GridPaintingGameplayConfig Create() => new(
        Platform.IsAppleDevice ? Gameplay.GameplayTargetFrameRateHighQuality : Gameplay.GameplayTargetFrameRateLowQuality,
        Gameplay.DragHapticsRequireApplePencil);
}
