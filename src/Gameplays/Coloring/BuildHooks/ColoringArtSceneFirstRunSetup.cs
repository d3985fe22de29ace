using Orvane.Pelmora.GameplayContracts.Root;
using Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Builder;

namespace Orvane.Gameplays.Coloring.BuildHooks;

/// <summary>Lets the first pictures tell how new players get along.</summary>
[AutoRegisterUseCase]
public sealed class ColoringArtSceneFirstRunSetup : OrvaneUseCase, IArtSceneFirstRunSetup
{
    public void Apply(IGameplayBuilder gameplayBuilder, bool isFirstRun) => ((IArtColoringSceneBuilder)gameplayBuilder).SetIActionsTracker(isFirstRun);
}
