using System.Numerics;
using Orvane.Engine;

namespace Orvane.Commons;

public static class SceneNodeExtensions
{
    /// <summary>Hangs the node under the parent, at the origin of the world and in its own size.</summary>
    public static Node Initialize(this Node node, Node? parent)
    {
        node.SetParent(parent);
        node.Position = Vector3.Zero;
        node.LocalScale = Vector3.One;
        return node;
    }

    public static void SetActive(this IEnumerable<Node?> nodes, bool value)
    {
        foreach (var node in nodes)
            if (node != null) node.SetActive(value);
    }

    public static void Print(this object? value, string? label = null) =>
        OVL.Debug(label is null ? value : $"{label}: {value}");

    public static void SafeDestroy(this Node? node)
    {
        if (node == null) return;

        if (Device.IsEditor) EngineObject.DestroyNow(node);
        else EngineObject.Destroy(node);
    }
}
