using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine;

/// <summary>Where a ray met a collider.</summary>
public readonly record struct RayHit(Node Node, Collider Collider, Vector3 Point, float Distance);

/// <summary>Finds the colliders on a line through the world, however far away. A mask has a bit for each layer.</summary>
public static class Rays
{
    private static readonly RayHit[] One = new RayHit[1];

    internal static List<Collider> Colliders { get; } = [];

    /// <summary>The nearest hit; none when the ray meets nothing.</summary>
    public static RayHit? Cast(Ray ray, int mask = Layers.RayMask) => Cast(ray, One, mask) > 0 ? One[0] : null;

    /// <summary>Fills in the nearest hits, in order, and tells how many there are.</summary>
    public static int Cast(Ray ray, Span<RayHit> hits, int mask = Layers.RayMask)
    {
        var count = 0;
        var direction = Vector3.Normalize(ray.Direction);
        foreach (var collider in Colliders)
        {
            var node = collider.Node;
            // What is flat in one direction has no inside to be asked from.
            if ((mask & 1 << node.Layer) == 0 || node.IsDoomed || !Matrix4x4.Invert(node.World, out var toLocal)) continue;
            if (collider.Hit(Vector3.Transform(ray.Origin, toLocal), Vector3.TransformNormal(direction, toLocal)) is not { } distance) continue;

            var place = count;
            while (place > 0 && hits[place - 1].Distance > distance) place--;
            if (place >= hits.Length) continue;

            var kept = Math.Min(count, hits.Length - 1);
            hits[place..kept].CopyTo(hits[(place + 1)..]);
            hits[place] = new RayHit(node, collider, ray.Origin + direction * distance, distance);
            count = kept + 1;
        }

        return count;
    }

    /// <summary>Where the ray enters the box; 0 from inside.</summary>
    internal static float? Enter(Bounds box, Vector3 origin, Vector3 direction)
    {
        var (near, far) = (0f, float.PositiveInfinity);
        for (var axis = 0; axis < 3; axis++)
        {
            if (direction[axis] == 0)
            {
                if (origin[axis] < box.Min[axis] || origin[axis] > box.Max[axis]) return null;
                continue;
            }

            var (first, second) = ((box.Min[axis] - origin[axis]) / direction[axis], (box.Max[axis] - origin[axis]) / direction[axis]);
            near = Math.Max(near, Math.Min(first, second));
            far = Math.Min(far, Math.Max(first, second));
        }

        return near <= far ? near : null;
    }

    /// <summary>Where the ray crosses the triangle.</summary>
    internal static float? Cross(Vector3 a, Vector3 b, Vector3 c, Vector3 origin, Vector3 direction)
    {
        var (ab, ac) = (b - a, c - a);
        var side = Vector3.Cross(direction, ac);
        var volume = Vector3.Dot(ab, side);
        if (volume == 0) return null;

        var from = origin - a;
        var u = Vector3.Dot(from, side) / volume;
        var across = Vector3.Cross(from, ab);
        var v = Vector3.Dot(direction, across) / volume;
        var distance = Vector3.Dot(ac, across) / volume;
        return u >= 0 && v >= 0 && u + v <= 1 && distance >= 0 ? distance : null;
    }
}
