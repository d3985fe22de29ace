/*
 * Immutable switches for the stylus, its settings and its hover and haptic view.
 */
using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.ApplePencil.Config;

public readonly record struct ApplePencilConfig(
    bool IsEnabled,
    bool IsPencilSettingsEnabled,
    bool ArePencilHoverAndHapticViewEnabled) : IConfig;
