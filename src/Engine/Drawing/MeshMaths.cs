using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>Normals and tangents worked out from triangles.</summary>
internal static class MeshMaths
{
    public static Vector3[] Normals(ReadOnlySpan<Vector3> points, ReadOnlySpan<int> indices)
    {
        var normals = new Vector3[points.Length];
        for (var i = 0; i + 2 < indices.Length; i += 3)
        {
            var (a, b, c) = (indices[i], indices[i + 1], indices[i + 2]);
            // Not normalised: larger triangles weigh more.
            var normal = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            normals[a] += normal;
            normals[b] += normal;
            normals[c] += normal;
        }

        for (var i = 0; i < normals.Length; i++) normals[i] = Normalized(normals[i], new Vector3(0, 0, -1));
        return normals;
    }

    public static Vector4[] Tangents(ReadOnlySpan<Vector3> points, ReadOnlySpan<Vector3> normals, ReadOnlySpan<Vector2> uv, ReadOnlySpan<int> indices)
    {
        var along = new Vector3[points.Length];
        var across = new Vector3[points.Length];
        for (var i = 0; i + 2 < indices.Length && !uv.IsEmpty; i += 3)
        {
            var (a, b, c) = (indices[i], indices[i + 1], indices[i + 2]);
            var (side1, side2) = (points[b] - points[a], points[c] - points[a]);
            var (uv1, uv2) = (uv[b] - uv[a], uv[c] - uv[a]);
            var area = uv1.X * uv2.Y - uv2.X * uv1.Y;
            if (MathF.Abs(area) < 1e-12f) continue;

            var u = (side1 * uv2.Y - side2 * uv1.Y) / area;
            var v = (side2 * uv1.X - side1 * uv2.X) / area;
            foreach (var corner in (ReadOnlySpan<int>)[a, b, c])
            {
                along[corner] += u;
                across[corner] += v;
            }
        }

        var tangents = new Vector4[points.Length];
        for (var i = 0; i < tangents.Length; i++)
        {
            var normal = normals[i];
            var tangent = Normalized(along[i] - normal * Vector3.Dot(normal, along[i]), Vector3.UnitX);
            var hand = Vector3.Dot(Vector3.Cross(normal, tangent), across[i]) < 0 ? -1 : 1;
            tangents[i] = new Vector4(tangent, hand);
        }

        return tangents;
    }

    private static Vector3 Normalized(Vector3 value, Vector3 fallback)
    {
        var length = value.Length();
        return length < 1e-20f ? fallback : value / length;
    }
}
