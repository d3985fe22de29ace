/*
 * Carries one on/off setting as an immutable value, compared by content.
 */
using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.UI.LevelAndExpVisual.Config;

public readonly record struct LevelAndExpVisualConfig(bool IsExpEnable) : IConfig;
