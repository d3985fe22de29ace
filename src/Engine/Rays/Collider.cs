using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine;

/// <summary>A shape that rays hit while it is enabled. Nothing here collides or falls.</summary>
public abstract class Collider : Behaviour
{
    /// <summary>The upright box around the shape in the world.</summary>
    public abstract Bounds WorldBounds { get; }

    /// <summary>How far along the ray, in lengths of its direction, the shape is first met; both are in the node's own measures.</summary>
    internal abstract float? Hit(Vector3 origin, Vector3 direction);

    protected override void OnEnabled() => Rays.Colliders.Add(this);

    protected override void OnDisabled() => Rays.Colliders.Remove(this);
}

public sealed class BoxCollider : Collider
{
    [Field] public Vector3 Center { get; set; }
    [Field] public Vector3 Size { get; set; } = Vector3.One;

    public override Bounds WorldBounds => Bounds.Around(Center, Size).Transformed(Node.World);

    internal override float? Hit(Vector3 origin, Vector3 direction) => Rays.Enter(Bounds.Around(Center, Vector3.Abs(Size)), origin, direction);
}

/// <summary>Hit where the mesh has triangles, from either side. It shares the mesh: what is changed there is hit as changed.</summary>
public sealed class MeshCollider : Collider
{
    private Mesh? mesh;

    /// <summary>The shape; that of the node's renderer unless it is set.</summary>
    [Field]
    public Mesh? Mesh
    {
        get => mesh != null ? mesh : Get<MeshRenderer>()?.Mesh;
        set => mesh = value;
    }

    public override Bounds WorldBounds => Mesh is { } shape && shape != null ? shape.Bounds.Transformed(Node.World) : default;

    internal override float? Hit(Vector3 origin, Vector3 direction)
    {
        if (Mesh is not { } shape || shape == null || Rays.Enter(shape.Bounds, origin, direction) is null) return null;

        float? nearest = null;
        var points = shape.Points;
        var indices = shape.Indices;
        for (var i = 0; i + 2 < indices.Length; i += 3)
            if (Rays.Cross(points[indices[i]], points[indices[i + 1]], points[indices[i + 2]], origin, direction) is { } distance && !(distance >= nearest))
                nearest = distance;
        return nearest;
    }
}
