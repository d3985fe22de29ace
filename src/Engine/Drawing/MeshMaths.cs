/*
 * Sums the cross products of the triangles around each point, then scales the sums to length one.
 */
using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>Normals and tangents worked out from triangles.</summary>
internal static class MeshMaths
{
    public static Vector3[] Normals(ReadOnlySpan<Vector3> points, ReadOnlySpan<int> indices)
    {
        var normals = new Vector3[points.Length];
        // One or two indices left over at the end are ignored: seven make two triangles.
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

    private static Vector3 Normalized(Vector3 value, Vector3 fallback)
    {
        // Points without triangles, or whose normals cancel out, have no length to divide by and
        // take the fallback.
        var length = value.Length();
        return length < 1e-20f ? fallback : value / length;
    }
}
