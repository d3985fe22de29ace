/*
 * Immutable setting whose single switch, false by default, allows the confetti.
 */
using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct ConfettiAnimationConfig(bool ShouldPlay) : IConfig;
