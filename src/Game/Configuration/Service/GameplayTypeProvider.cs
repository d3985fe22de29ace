using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Framework.Configuration.Service;

public sealed class GameplayTypeProvider(GameplayType gameplayType) : IGameplayTypeProvider
{
    public GameplayType GameplayType => gameplayType;
}
