using Orvane.Pelmora.GameplayContracts.Providers.UseCase;

namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.FinishedActions;

/// <summary>Tells the art scene that the finished picture has been presented.</summary>
public sealed class GameplayFinishAnimationCallback : OrvaneObject, IGameplayFinishAnimation
{
    public OrvaneEventSource OnAnimationFinished { get; set; } = new();
}
