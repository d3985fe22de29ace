/*
 * Reports a gameplay type that cannot be handled, naming it in the message.
 */
using Orvane.Configuration;

namespace Orvane.Gameplays;

public sealed class UnsupportedGameplayTypeException(GameplayType gameplayType)
    : ArgumentException($"Unsupported gameplay type detected: {gameplayType}");
