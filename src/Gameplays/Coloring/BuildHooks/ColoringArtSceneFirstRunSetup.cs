using Orvane.ArtScene;

namespace Orvane.Gameplays.Coloring;

/// <summary>Lets the first pictures tell how new players get along.</summary>
[AutoRegisterUseCase]
public sealed class ColoringArtSceneFirstRunSetup : OrvaneUseCase, IArtSceneFirstRunSetup
{
    public void Apply(IGameplayBuilder gameplayBuilder, bool isFirstRun) => (gameplayBuilder as IArtColoringSceneBuilder)?.SetIActionsTracker(isFirstRun);
}
