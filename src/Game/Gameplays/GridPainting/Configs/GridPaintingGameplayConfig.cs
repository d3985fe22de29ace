/*
 * Immutable settings for grid painting: the frame rate and a condition for drag haptics.
 */
using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.Gameplays.GridPainting.Configs;

public readonly record struct GridPaintingGameplayConfig(int TargetFrameRate, bool DragHapticsRequireApplePencil) : IConfig;
