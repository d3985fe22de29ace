namespace Orvane.ArtScene;

public readonly record struct GridPaintingGameplayConfig(int TargetFrameRate, bool DragHapticsRequireApplePencil) : IConfig;
