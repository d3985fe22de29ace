namespace Orvane.Engine;

/// <summary>A loaded scene: its root nodes, and what was made in it and goes with it.</summary>
public sealed class Scene
{
    private readonly List<EngineObject> owned = [];

    internal Scene(string name) => Name = name;

    public string Name { get; }
    public bool IsLoaded { get; internal set; } = true;
    public IReadOnlyList<Node> Roots => RootList;

    internal List<Node> RootList { get; } = [];

    /// <summary>What its file describes; none for a scene that code has made.</summary>
    internal IReadOnlyList<Node>? Prototypes { get; set; }

    internal void AddRoot(Node node) => RootList.Add(node);

    /// <summary>Frees the asset with the scene, even if nobody disposes of it.</summary>
    internal void Own(EngineObject asset) => owned.Add(asset);

    internal void Close()
    {
        while (RootList.Count > 0) EngineObject.DestroyNow(RootList[^1]);
        foreach (var asset in owned) EngineObject.DestroyNow(asset);
        owned.Clear();
        IsLoaded = false;
    }
}
