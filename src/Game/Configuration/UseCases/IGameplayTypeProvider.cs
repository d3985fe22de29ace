namespace Orvane.Framework.Configuration.UseCases;

public interface IGameplayTypeProvider
{
    GameplayType GameplayType { get; }
}
