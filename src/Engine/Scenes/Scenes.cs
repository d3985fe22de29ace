namespace Orvane.Engine;

/// <summary>Loads and unloads scenes by their exact name. Several may be loaded; new nodes go to the active one.</summary>
public static class Scenes
{
    private static readonly List<Scene> LoadedScenes = [];
    private static readonly List<SceneOperation> Operations = [];
    private static Scene? active;

    /// <summary>The scene that takes new nodes. Before the first one is loaded there is an empty scene without a file.</summary>
    public static Scene Active
    {
        get => active ??= Make("");
        set => active = value.IsLoaded ? value : throw new InvalidOperationException($"Scene '{value.Name}' is not loaded.");
    }

    public static IReadOnlyList<Scene> Loaded => LoadedScenes;

    public static Scene? Find(string name) => LoadedScenes.Find(scene => scene.Name == name);

    public static bool IsLoaded(string name) => Find(name) is not null;

    /// <summary>
    /// Loads a scene beside those that are there. Its nodes exist from the next frame on, when all of them have woken;
    /// they start in the same frame.
    /// </summary>
    /// <param name="activate">Whether it begins as soon as it is loaded, or only when the operation allows it.</param>
    /// <exception cref="AssetException">There is no such scene.</exception>
    public static SceneOperation Load(string name, bool activate = true)
    {
        if (!File.Exists(FileOf(name).FullPath))
            throw new AssetException($"There is no scene '{name}'{Spelling.Hint(name, AllNames)}");

        var loading = new SceneOperation(name, isLoading: true) { AllowsActivation = activate };
        Operations.Add(loading);
        return loading;
    }

    /// <summary>Unloads a scene in the next frame: its nodes are destroyed, then the listeners are told.</summary>
    public static SceneOperation Unload(string name)
    {
        if (Find(name) is null) throw new InvalidOperationException($"Scene '{name}' is not loaded.");

        var unloading = new SceneOperation(name, isLoading: false);
        Operations.Add(unloading);
        return unloading;
    }

    /// <summary>Keeps a root node, with all below it, when its scene is unloaded.</summary>
    public static void Keep(Node root)
    {
        var home = Find(KeptName) ?? Make(KeptName);
        root.SetParent(null);
        root.MoveTo(home);
    }

    /// <summary>Makes an empty scene, for tests and tools.</summary>
    public static Scene Make(string name)
    {
        var scene = new Scene(name);
        LoadedScenes.Add(scene);
        return scene;
    }

    /// <summary>The names of all scene files.</summary>
    public static IEnumerable<string> AllNames => Directory.Exists(Folder)
        ? Directory.EnumerateFiles(Folder, "*.xml").Select(file => Path.GetFileNameWithoutExtension(file)!).Order(StringComparer.Ordinal) : [];

    private const string KeptName = "Kept";

    private static string Folder => Path.Combine(PersistentData.AppData, "Scenes");

    private static AssetFile FileOf(string name) => new(name, Path.Combine(Folder, name + ".xml"));

    internal static void Step()
    {
        // What the listeners ask for here begins in the next frame.
        var count = Operations.Count;
        for (var i = 0; i < count; i++)
        {
            var operation = Operations[i];
            if (operation.IsLoading) StepLoading(operation);
            else FinishUnloading(operation);
        }

        if (count > 0) Operations.RemoveAll(static operation => operation.IsDone);
    }

    private static void StepLoading(SceneOperation loading)
    {
        var isNew = loading.Roots is null;
        try
        {
            loading.Roots ??= new NodeReader(FileOf(loading.Name)).ReadRoots("Scene");
        }
        catch (Exception exception)
        {
            loading.Fail(exception);
            return;
        }

        loading.Progress = 0.9f;
        // Waking a large scene fills a frame by itself, and so may reading it.
        if (!loading.AllowsActivation || (isNew && GameLoop.Current.Clock.HasWorkedLong)) return;

        var scene = Make(loading.Name);
        if (active is null or { Name: "" }) active = scene;
        scene.Prototypes = loading.Roots;
        var roots = NodeCopy.Make(loading.Roots);
        foreach (var root in roots) root.Enter(scene);
        foreach (var root in roots) root.WakeAll();
        foreach (var root in roots) root.RefreshActivity();
        loading.Finish(scene);
    }

    private static void FinishUnloading(SceneOperation unloading)
    {
        if (Find(unloading.Name) is { } scene)
        {
            scene.Close();
            LoadedScenes.Remove(scene);
            if (ReferenceEquals(active, scene)) active = LoadedScenes.FirstOrDefault(other => other.Name != KeptName);
        }

        unloading.Finish(null);
    }

    /// <summary>Takes a changed file into a loaded scene.</summary>
    internal static void Renew(string name)
    {
        if (Find(name) is not { Prototypes: { } before } scene) return;

        try
        {
            var after = new NodeReader(FileOf(name)).ReadRoots("Scene");
            NodeMerge.Apply(before, after);
            scene.Prototypes = after;
        }
        catch (AssetException exception)
        {
            Log.Error(exception.Message);
        }
    }

    internal static void CloseAll()
    {
        Operations.Clear();
        while (LoadedScenes.Count > 0)
        {
            LoadedScenes[^1].Close();
            LoadedScenes.RemoveAt(LoadedScenes.Count - 1);
        }

        active = null;
    }
}
