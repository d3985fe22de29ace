namespace Orvane.Framework.Configuration.UseCases;

public sealed class UnsupportedGameplayType(GameplayType gameplayType)
    : ArgumentException($"Unsupported gameplay type detected: {gameplayType}");
