namespace Orvane.Configuration;

/// <summary>The game that a configuration is made for.</summary>
public interface IGameplayTypeProvider
{
    GameplayType GameplayType { get; }
}

/// <inheritdoc cref="IGameplayTypeProvider"/>
public sealed class GameplayTypeProvider(GameplayType gameplayType) : IGameplayTypeProvider
{
    public GameplayType GameplayType => gameplayType;
}
