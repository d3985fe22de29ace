namespace Orvane.Engine;

/// <summary>A loaded scene with its root nodes.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    public string Name { get; }
    public bool IsLoaded { get; internal set; } = true;
    public IReadOnlyList<Node> Roots => RootList;

    internal List<Node> RootList { get; } = [];

    /// <summary>What its file describes; none for a scene that code has made.</summary>
    internal IReadOnlyList<Node>? Prototypes { get; set; }

    internal void AddRoot(Node node) => RootList.Add(node);

    internal void Close()
    {
        while (RootList.Count > 0) EngineObject.DestroyNow(RootList[^1]);
        IsLoaded = false;
    }
}
