namespace Orvane.Engine;

/// <summary>A node with all below it, described by a file and ready to be copied into a scene.</summary>
public sealed class Template : EngineObject
{
    private Template(Node prototype, HashSet<string> includes) => (Prototype, IncludedTemplates) = (prototype, includes);

    /// <summary>The node that is copied. It belongs to no scene and nothing on it wakes, but its fields may be read.</summary>
    public Node Prototype { get; private set; }

    internal HashSet<string> IncludedTemplates { get; private set; }

    public T? Get<T>() where T : class => Prototype.Get<T>();

    /// <summary>Makes a copy under the parent, or in the active scene. What is active in it has woken when the call returns.</summary>
    public Node Instantiate(Node? parent = null, string? name = null) => Prototype.Copy(parent, name);

    /// <summary>The same, for its component of that kind.</summary>
    public T Instantiate<T>(Node? parent = null, string? name = null) where T : class =>
        Instantiate(parent, name).Get<T>() ?? throw new InvalidOperationException($"Template '{Name}' has no {typeof(T).Name}.");

    internal static Template Read(AssetFile file)
    {
        var reader = new NodeReader(file);
        var root = reader.ReadRoots("Node")[0];
        return new Template(root, reader.Includes) { Name = Path.GetFileName(file.Name) };
    }

    internal bool Includes(string template) => IncludedTemplates.Contains(template);

    /// <summary>Takes a changed file, also into the copies that live.</summary>
    internal void Renew(AssetFile file)
    {
        var renewed = Read(file);
        NodeMerge.Apply([Prototype], [renewed.Prototype]);
        (Prototype, IncludedTemplates) = (renewed.Prototype, renewed.IncludedTemplates);
    }
}
