namespace Orvane.Engine;

/// <summary>Loads and unloads scenes by their exact name. Several may be loaded; new nodes go to the active one.</summary>
public static class Scenes
{
    private static readonly List<Scene> LoadedScenes = [];
    private static Scene? active;

    /// <summary>The scene that takes new nodes. Before the first one is loaded there is an empty scene without a file.</summary>
    public static Scene Active
    {
        get => active ??= Make("");
        set => active = value.IsLoaded ? value : throw new InvalidOperationException($"Scene '{value.Name}' is not loaded.");
    }

    public static IReadOnlyList<Scene> Loaded => LoadedScenes;

    public static Scene? Find(string name) => LoadedScenes.Find(scene => scene.Name == name);

    /// <summary>Makes an empty scene, for tests and tools.</summary>
    public static Scene Make(string name)
    {
        var scene = new Scene(name);
        LoadedScenes.Add(scene);
        return scene;
    }

    internal static void Step() { }

    internal static void CloseAll()
    {
        while (LoadedScenes.Count > 0)
        {
            LoadedScenes[^1].Close();
            LoadedScenes.RemoveAt(LoadedScenes.Count - 1);
        }

        active = null;
    }
}
