/*
 * Immutable setting that holds whether confetti should play, false by default.
 */
using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.Animations.Config;

public readonly record struct ConfettiAnimationConfig(bool ShouldPlay) : IConfig;
