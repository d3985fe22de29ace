/*
 * Announces the end of the presentation by an event, not a return value.
 */
namespace Orvane.Pelmora.GameplayContracts.Providers.UseCase;

/// <summary>Presents the finished picture.</summary>
public interface IGameplayFinishAnimation : IDisposable
{
    OrvaneEventSource OnAnimationFinished { get; set; }
}
