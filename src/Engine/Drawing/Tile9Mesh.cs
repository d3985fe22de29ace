using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Drawing;

/// <summary>A frame in the world: a mesh of nine parts whose rims keep their width at every size.</summary>
public sealed class Tile9Mesh : Behaviour
{
    private (Vector2, Insets, Insets) builtFor;

    /// <summary>The whole size in units of the node, around its middle.</summary>
    [Field] public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>The width of the rims in units of the node.</summary>
    [Field] public Insets Rims { get; set; }

    /// <summary>The width of the rims as shares of the texture.</summary>
    [Field] public Insets UvRims { get; set; } = new(0.25f, 0.25f, 0.25f, 0.25f);

    /// <summary>Makes the mesh now; otherwise it follows once a frame.</summary>
    public void Build()
    {
        builtFor = (Size, Rims, UvRims);
        ReadOnlySpan<float> x = [-Size.X / 2, -Size.X / 2 + Rims.Left, Size.X / 2 - Rims.Right, Size.X / 2];
        ReadOnlySpan<float> y = [-Size.Y / 2, -Size.Y / 2 + Rims.Bottom, Size.Y / 2 - Rims.Top, Size.Y / 2];
        ReadOnlySpan<float> u = [0, UvRims.Left, 1 - UvRims.Right, 1];
        ReadOnlySpan<float> v = [0, UvRims.Bottom, 1 - UvRims.Top, 1];
        Span<Vector3> points = stackalloc Vector3[16];
        Span<Vector2> uv = stackalloc Vector2[16];
        Span<int> triangles = stackalloc int[54];
        var count = 0;
        for (var row = 0; row < 4; row++)
            for (var column = 0; column < 4; column++)
            {
                var at = row * 4 + column;
                (points[at], uv[at]) = (new Vector3(x[column], y[row], 0), new Vector2(u[column], v[row]));
                if (row == 3 || column == 3) continue;

                foreach (var corner in (ReadOnlySpan<int>)[at, at + 4, at + 5, at, at + 5, at + 1]) triangles[count++] = corner;
            }

        var renderer = Node.GetOrAdd<MeshRenderer>();
        var mesh = renderer.Mesh != null ? renderer.Mesh : renderer.Mesh = new Mesh("Tile9");
        mesh.Clear();
        mesh.SetPoints(points);
        mesh.SetUv(0, uv);
        mesh.SetTriangles(triangles);
    }

    protected override void OnStart() => Build();

    protected override void OnLateUpdate()
    {
        if (builtFor != (Size, Rims, UvRims)) Build();
    }
}
