namespace Orvane.Toolkit;

public readonly record struct ConfettiAnimationConfig(bool ShouldPlay) : IConfig;
