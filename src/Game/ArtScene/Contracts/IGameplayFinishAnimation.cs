namespace Orvane.ArtScene;

/// <summary>Presents the finished picture.</summary>
public interface IGameplayFinishAnimation : IDisposable
{
    OrvaneEventSource OnAnimationFinished { get; set; }
}
