using System.Numerics;
using System.Runtime.InteropServices;

namespace Orvane.Engine.Drawing;

/// <summary>Turns a line of points into a band of triangles with soft edges.</summary>
internal sealed class Ribbon
{
    private readonly List<Vector3> points = [];
    private readonly List<Vector3> normals = [];
    private readonly List<Rgba> colors = [];
    private readonly List<int> triangles = [];

    public Mesh Mesh { get; } = new("Ribbon") { ChangesOften = true };

    /// <param name="facing">Where the flat side of the band looks.</param>
    public void Build(ReadOnlySpan<Vector3> line, float startWidth, float endWidth, Color start, Color end, Vector3 facing, bool isClosed)
    {
        points.Clear();
        normals.Clear();
        colors.Clear();
        triangles.Clear();
        var count = line.Length;
        for (var i = 0; i < count + (isClosed ? 1 : 0) && count > 1; i++)
        {
            var at = line[i % count];
            var before = i > 0 ? line[(i - 1) % count] : isClosed ? line[^1] : at;
            var after = i < count - 1 || isClosed ? line[(i + 1) % count] : at;
            var share = i / (float)Math.Max(1, count - 1);
            var side = Side(before, at, after, facing) * (startWidth + (endWidth - startWidth) * share) / 2;
            Rgba color = Color.Lerp(start, end, share);
            // Four points across: the band itself, and at both sides a hair that fades out.
            Add(at - side, -side, color with { A = 0 });
            Add(at - side, Vector3.Zero, color);
            Add(at + side, Vector3.Zero, color);
            Add(at + side, side, color with { A = 0 });
            if (i == 0) continue;

            var first = points.Count - 8;
            for (var part = 0; part < 3; part++)
                triangles.AddRange([first + part, first + part + 4, first + part + 5, first + part, first + part + 5, first + part + 1]);
        }

        // A band that only moves or thins keeps its arrays.
        var isNew = Mesh.VertexCount != points.Count;
        if (isNew) Mesh.Clear();
        Mesh.SetPoints(CollectionsMarshal.AsSpan(points));
        Mesh.SetColors(CollectionsMarshal.AsSpan(colors));
        Mesh.SetNormals(CollectionsMarshal.AsSpan(normals));
        if (isNew) Mesh.SetTriangles(CollectionsMarshal.AsSpan(triangles));
    }

    private void Add(Vector3 place, Vector3 outward, Rgba color)
    {
        points.Add(place);
        normals.Add(outward == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(outward));
        colors.Add(color);
    }

    private static Vector3 Side(Vector3 before, Vector3 at, Vector3 after, Vector3 facing)
    {
        var way = after - before;
        if (way.LengthSquared() < 1e-12f) return Vector3.Zero;

        var side = Vector3.Normalize(Vector3.Cross(facing, way));
        // In a bend the band stays as wide as on a straight way, up to twice its reach.
        var arriving = at - before;
        if (arriving.LengthSquared() < 1e-12f || after == at) return side;

        var own = Vector3.Normalize(Vector3.Cross(facing, arriving));
        return side / Math.Max(0.5f, Vector3.Dot(side, own));
    }
}
