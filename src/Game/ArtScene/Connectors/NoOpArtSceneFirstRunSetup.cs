namespace Orvane.ArtScene;

/// <summary>For a gameplay whose first run is like any other.</summary>
[AutoRegisterUseCase]
public class NoOpArtSceneFirstRunSetup : OrvaneUseCase, IArtSceneFirstRunSetup
{
    public void Apply(IGameplayBuilder gameplayBuilder, bool isFirstRun) { }
}
