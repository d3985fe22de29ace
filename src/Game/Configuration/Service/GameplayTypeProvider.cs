namespace Orvane.Configuration;

public sealed class GameplayTypeProvider(GameplayType gameplayType) : IGameplayTypeProvider
{
    public GameplayType GameplayType => gameplayType;
}
