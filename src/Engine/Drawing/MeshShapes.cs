using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>Ready shapes that face the viewer, or up.</summary>
public static class MeshShapes
{
    private static readonly Dictionary<string, Mesh> Made = [];

    /// <summary>A square of one unit that faces the viewer.</summary>
    public static Mesh Quad { get; } = Make("Quad", [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)], new Vector3(0, 0, -1));

    /// <summary>A square of ten units on the ground.</summary>
    public static Mesh Plane { get; } = Make("Plane", [new(-5, 0, -5), new(-5, 0, 5), new(5, 0, 5), new(5, 0, -5)], Vector3.UnitY);

    /// <summary>
    /// The shape of that name, for templates: "Shapes/Quad", "Shapes/Plane", "Shapes/Box", "Shapes/Ball", "Shapes/Gem", or that of an
    /// <see cref="IMeshMaker"/>; none for other names.
    /// </summary>
    public static Mesh? Find(string name)
    {
        if (Made.TryGetValue(name, out var known) && !known.IsDestroyed) return known;

        var mesh = name switch
        {
            "Shapes/Quad" => Quad,
            "Shapes/Plane" => Plane,
            "Shapes/Box" => MakeBox(),
            "Shapes/Ball" => MakeBall(),
            "Shapes/Gem" => MakeGem(),
            _ when name.Split('/') is ["Shapes", var own] && TypeNames.Find(own + "Mesh", typeof(IMeshMaker)) is { } maker =>
                ((IMeshMaker)Activator.CreateInstance(maker)!).Make(),
            _ => null,
        };
        if (mesh is not null) Made[name] = mesh;
        return mesh;
    }

    /// <summary>A ball of one unit across.</summary>
    public static Mesh MakeBall(int steps = 24)
    {
        // A box bent outward has its triangles more even than one made of rings.
        var mesh = MakeBox(0.5f, steps / 4);
        mesh.Name = "Ball";
        return mesh;
    }

    /// <summary>A cut stone on a square of one unit, flat below and seen from above.</summary>
    public static Mesh MakeGem()
    {
        List<Vector3> points = [];
        List<int> triangles = [];
        Vector3[] rim = Ring(0.5f, 0.12f, 0.36f);
        Vector3[] table = Ring(0.29f, 0.34f, 0.2f);
        for (var i = 0; i < 8; i++)
        {
            var next = (i + 1) % 8;
            AddFace(rim[i], table[i], table[next]);
            AddFace(rim[i], table[next], rim[next]);
            AddFace(new Vector3(0, 0.34f, 0), table[next], table[i]);
            AddFace(rim[i] with { Y = 0 }, rim[i], rim[next]);
            AddFace(rim[i] with { Y = 0 }, rim[next], rim[next] with { Y = 0 });
        }

        var mesh = new Mesh("Gem");
        mesh.SetPoints(points.ToArray());
        mesh.SetTriangles(triangles.ToArray());
        mesh.RecomputeNormals();
        return mesh;

        // A square with cut corners, from the upper middle with the clock as seen from above.
        static Vector3[] Ring(float reach, float height, float cut) =>
        [
            new(-cut, height, reach), new(cut, height, reach), new(reach, height, cut), new(reach, height, -cut),
            new(cut, height, -reach), new(-cut, height, -reach), new(-reach, height, -cut), new(-reach, height, cut),
        ];

        // Each face has points of its own, so that it shines as one.
        void AddFace(Vector3 a, Vector3 b, Vector3 c)
        {
            var outward = (a + b + c) / 3 - new Vector3(0, 0.05f, 0);
            if (Vector3.Dot(Vector3.Cross(b - a, c - a), outward) < 0) (b, c) = (c, b);
            triangles.AddRange([points.Count, points.Count + 1, points.Count + 2]);
            points.AddRange([a, b, c]);
        }
    }

    /// <summary>A box of one unit with rounded edges.</summary>
    public static Mesh MakeBox(float rounding = 0.06f, int steps = 3)
    {
        List<Vector3> points = [];
        List<Vector3> normals = [];
        List<Vector2> uv = [];
        List<int> triangles = [];
        var lines = new float[(steps + 1) * 2];
        for (var i = 0; i <= steps; i++)
        {
            lines[i] = -1 + i / (float)steps;
            lines[steps + 1 + i] = i / (float)steps;
        }

        var inner = 0.5f - rounding;
        for (var side = 0; side < 6; side++)
        {
            var axis = side / 2;
            var facing = side % 2 == 0 ? 1f : -1f;
            var first = points.Count;
            for (var row = 0; row < lines.Length; row++)
                for (var column = 0; column < lines.Length; column++)
                {
                    // The first half of the lines bends around the lower edge, the second around the upper one.
                    var (u, v) = (Edge(column), Edge(row));
                    var core = new Vector3(u.Core, v.Core, inner);
                    var way = Vector3.Normalize(new Vector3(u.Bend, v.Bend, 1));
                    points.Add(Turn(core + way * rounding));
                    normals.Add(Turn(way));
                    uv.Add(new Vector2(column, row) / (lines.Length - 1));
                }

            for (var row = 0; row < lines.Length - 1; row++)
                for (var column = 0; column < lines.Length - 1; column++)
                {
                    var at = first + row * lines.Length + column;
                    var up = at + lines.Length;
                    triangles.AddRange(facing > 0 ? [at, at + 1, up + 1, at, up + 1, up] : [at, up + 1, at + 1, at, up, up + 1]);
                }

            (float Core, float Bend) Edge(int line) => line <= steps ? (-inner, MathF.Tan(lines[line] * MathF.PI / 4)) : (inner, MathF.Tan(lines[line] * MathF.PI / 4));

            Vector3 Turn(Vector3 value) => axis switch
            {
                0 => new Vector3(value.Z * facing, value.X, value.Y),
                1 => new Vector3(value.Y, value.Z * facing, value.X),
                _ => new Vector3(value.X, value.Y, value.Z * facing),
            };
        }

        var mesh = new Mesh("Box");
        mesh.SetPoints(points.ToArray());
        mesh.SetNormals(normals.ToArray());
        mesh.SetUv(0, uv.ToArray());
        // Front faces run clockwise in a left-handed world.
        for (var i = 0; i < triangles.Count; i += 3)
        {
            var (a, b, c) = (points[triangles[i]], points[triangles[i + 1]], points[triangles[i + 2]]);
            if (Vector3.Dot(Vector3.Cross(b - a, c - a), normals[triangles[i]]) < 0) (triangles[i + 1], triangles[i + 2]) = (triangles[i + 2], triangles[i + 1]);
        }

        mesh.SetTriangles(triangles.ToArray());
        return mesh;
    }

    private static Mesh Make(string name, Vector3[] points, Vector3 normal)
    {
        var mesh = new Mesh(name);
        mesh.SetPoints(points);
        mesh.SetNormals([normal, normal, normal, normal]);
        mesh.SetUv(0, [Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX]);
        mesh.SetTriangles([0, 1, 2, 0, 2, 3]);
        return mesh;
    }
}
