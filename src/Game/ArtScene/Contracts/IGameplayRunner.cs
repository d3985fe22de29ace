namespace Orvane.ArtScene;

/// <summary>The root of a gameplay: lets the player begin, once all is tied together.</summary>
public interface IGameplayRunner
{
    void Run();
}
