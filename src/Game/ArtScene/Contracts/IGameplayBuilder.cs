namespace Orvane.ArtScene;

/// <summary>The root of a gameplay: builds the opened art.</summary>
public interface IGameplayBuilder : IDisposable
{
    /// <summary>Loads the art and its progress. Called once an art.</summary>
    Task<GameplayDependencies> Build(BuildInfo buildInfo);

    /// <summary>Releases everything that the gameplay has made; the art scene has let go of it.</summary>
    void Unload();
}
