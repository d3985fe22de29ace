using Orvane.Configuration;

namespace Orvane.ArtScene;

public readonly record struct GridPaintingGameplayConfig(int TargetFrameRate, bool DragHapticsRequireApplePencil) : IConfig;

public sealed class GridPaintingGameplayConfigProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<GridPaintingGameplayConfig>(providers)
{
    protected override GridPaintingGameplayConfig Create() => new(
        Platform.IsAppleDevice ? Gameplay.GameplayTargetFrameRateHighQuality : Gameplay.GameplayTargetFrameRateLowQuality,
        Gameplay.DragHapticsRequireApplePencil);
}
