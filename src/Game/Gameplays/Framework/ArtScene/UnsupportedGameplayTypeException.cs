using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Legacy.Base.Gameplay;

public sealed class UnsupportedGameplayTypeException(GameplayType gameplayType)
    : ArgumentException($"Unsupported gameplay type detected: {gameplayType}");
