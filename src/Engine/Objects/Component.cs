using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>A part of a node. Components without callbacks of their own are never called by the frame loop.</summary>
public abstract class Component : EngineObject
{
    private Node? node;

    /// <summary>The node that the component belongs to, from the moment it is added on.</summary>
    public Node Node
    {
        get => node ?? throw new InvalidOperationException($"{GetType().Name} is not on a node: add it with Node.Add<{GetType().Name}>().");
        internal set => node = value;
    }

    internal bool HasNode => node is not null;

    public override string Name
    {
        get => node is null ? GetType().Name : node.Name;
        set => Node.Name = value;
    }

    /// <summary>The interface rectangle of the node; fails on a node without one.</summary>
    public Rectangle Rectangle => Node.Rectangle ?? throw new InvalidOperationException($"Node '{Node.Path}' has no rectangle.");

    public T? Get<T>() where T : class => Node.Get<T>();
    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Node.GetInChildren<T>(includeInactive);
    public T? GetInParents<T>(bool includeInactive = false) where T : class => Node.GetInParents<T>(includeInactive);

    public Vector3 Position { get => Node.Position; set => Node.Position = value; }
    public Vector3 LocalPosition { get => Node.LocalPosition; set => Node.LocalPosition = value; }

    internal virtual void Attached() { }

    internal override void Release()
    {
        base.Release();
        node?.Forget(this);
    }
}
