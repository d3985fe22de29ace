namespace Orvane.Configuration;

public interface IGameplayTypeProvider
{
    GameplayType GameplayType { get; }
}
