using Orvane.Configuration;

namespace Orvane.ArtScene;

public sealed class UnsupportedGameplayTypeException(GameplayType gameplayType)
    : ArgumentException($"Unsupported gameplay type detected: {gameplayType}");
