namespace Orvane.ArtScene;

/// <summary>Prepares a gameplay for the first run of the application.</summary>
public interface IArtSceneFirstRunSetup : IDisposable
{
    void Apply(IGameplayBuilder gameplayBuilder, bool isFirstRun);
}
