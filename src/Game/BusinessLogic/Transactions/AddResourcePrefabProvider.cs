/*
 * Finds the template for a reward type in a configuration asset that lists pairs of type and node.
 */
using Orvane.Engine;

namespace Orvane.BusinessLogic;

public interface IResourcePrefabProvider
{
    Node? Prefab { get; }
}

/// <summary>The template that flies for one kind of reward.</summary>
public class AddResourcePrefabProvider(ResourceType resourceType) : IResourcePrefabProvider
{
    /// <summary>
    /// Looked up once, at construction. Null when the asset does not load, has no entry for the
    /// type, or the entry has no node; with two entries for a type, the first wins.
    /// </summary>
    public Node? Prefab { get; } =
        Assets.Load<ResourceAnimationPrefabsConfig>("ResourceAnimationPrefabsConfig")?.prefabs.Find(entry => entry.resourceType == resourceType)?.prefab;
}

public sealed class ResourceAnimationPrefabsConfig : DataAsset
{
    [Field] public List<ResourceAnimationPrefab> prefabs = [];
}

public sealed class ResourceAnimationPrefab
{
    [Field] public ResourceType resourceType;
    [Field] public Node? prefab;
}
