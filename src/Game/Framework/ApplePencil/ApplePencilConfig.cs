/*
 * Immutable stylus settings, three independent switches that are off by default.
 */
using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct ApplePencilConfig(
    bool IsEnabled,
    bool IsPencilSettingsEnabled,
    bool ArePencilHoverAndHapticViewEnabled) : IConfig;
