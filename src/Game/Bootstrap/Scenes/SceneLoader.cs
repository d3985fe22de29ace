using Orvane.Engine;

namespace Orvane.Bootstrap;

/// <summary>Lets a scene begin that was loaded in the background.</summary>
public interface ISceneLoadingHandler
{
    void AllowSceneActivation();
}

internal sealed class SceneLoadingHandler(SceneOperation loading) : ISceneLoadingHandler
{
    public void AllowSceneActivation() => loading.AllowsActivation = true;
}

/// <summary>Loads scenes beside the open ones, and keeps count of them.</summary>
public class SceneLoader : OrvaneSceneObject
{
    private readonly List<SceneNames> _loadedScenes = [];
    private SceneNames? _sceneLoadedAsynchronously;

    /// <summary>In the order in which they came. A scene is listed from its request on, and gone with the request to unload it.</summary>
    public IReadOnlyList<SceneNames> LoadedScenes => _loadedScenes;

    public void LoadSceneAdditive(SceneNames scene, bool makeActiveAfterLoad)
    {
        ThrowIfLoading(scene);
        var loading = Scenes.Load(scene.ToString());
        _loadedScenes.Add(scene);
        if (makeActiveAfterLoad) loading.Completed += _ => SetActiveScene(scene);
    }

    /// <summary>The scene waits until the result lets it begin. Until then no other one can be loaded.</summary>
    public ISceneLoadingHandler LoadSceneAdditiveAsync(SceneNames scene, bool makeActiveAfterLoad)
    {
        ThrowIfLoading(scene);
        var loading = Scenes.Load(scene.ToString(), activate: false);
        _sceneLoadedAsynchronously = scene;
        loading.Completed += _ =>
        {
            _loadedScenes.Add(scene);
            if (makeActiveAfterLoad) SetActiveScene(scene);
            _sceneLoadedAsynchronously = null;
        };
        return new SceneLoadingHandler(loading);
    }

    /// <summary>Unloads what is loaded; all is done at once for a scene that is not.</summary>
    /// <param name="scene">The scene.</param>
    /// <param name="onCompleted">Receives the engine's operation, if there was one.</param>
    public void UnloadSceneAsync(SceneNames scene, Action<SceneOperation?>? onCompleted)
    {
        if (Scenes.IsLoaded(scene.ToString()))
        {
            var unloading = Scenes.Unload(scene.ToString());
            unloading.Completed += onCompleted;
            unloading.Completed += _ => SceneResourcesCleanup();
        }
        else
        {
            onCompleted?.Invoke(null);
            SceneResourcesCleanup();
        }

        _loadedScenes.Remove(scene);
    }

    /// <summary>None while the engine's active scene is not one of ours.</summary>
    public SceneNames? GetActiveScene() => Enum.TryParse<SceneNames>(Scenes.Active.Name, out var scene) ? scene : null;

    public void SetActiveScene(SceneNames scene) =>
        Scenes.Active = Scenes.Find(scene.ToString()) ?? throw new InvalidOperationException($"Scene {scene} is not loaded.");

    private static void SceneResourcesCleanup() => Assets.ReleaseUnused();

    private void ThrowIfLoading(SceneNames scene)
    {
        if (_sceneLoadedAsynchronously is { } pending) throw new AnotherSceneIsLoadedException(pending, scene);
    }
}

public sealed class AnotherSceneIsLoadedException(SceneNames loaded, SceneNames requested) : InvalidOperationException(
    $"Scene {loaded} is now loaded asynchronously and scene {requested} cannot be loaded at this time");
