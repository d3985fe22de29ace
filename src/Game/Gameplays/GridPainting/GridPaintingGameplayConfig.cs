/*
 * Groups grid painting's frame rate and drag haptics condition as one value.
 */
using Orvane.Configuration;

namespace Orvane.Gameplays;

public readonly record struct GridPaintingGameplayConfig(int TargetFrameRate, bool DragHapticsRequireApplePencil) : IConfig;
