namespace Orvane.Configuration;

public sealed class UnsupportedGameplayType(GameplayType gameplayType)
    : ArgumentException($"Unsupported gameplay type detected: {gameplayType}");
