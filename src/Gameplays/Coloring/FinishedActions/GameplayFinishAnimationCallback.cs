using Orvane.ArtScene;

namespace Orvane.Gameplays.Coloring;

/// <summary>Tells the art scene that the finished picture has been presented.</summary>
public sealed class GameplayFinishAnimationCallback : OrvaneObject, IGameplayFinishAnimation
{
    public OrvaneEventSource OnAnimationFinished { get; set; } = new();
}
