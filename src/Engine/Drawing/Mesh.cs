using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>A part of a mesh that one material covers: a run of the index list.</summary>
public readonly record struct Submesh(int FirstIndex, int IndexCount, int FirstVertex, int VertexCount);

/// <summary>Triangles in space. Written on the main thread: clear, then points, then what belongs to them, then triangles.</summary>
public sealed class Mesh : EngineObject
{
    public const int UvSets = 4;

    private readonly Vector2[]?[] uvs = new Vector2[UvSets][];
    private readonly List<BlendShape> shapes = [];
    private Vector3[] points = [];
    private Rgba[]? colors;
    private Vector3[]? normals;
    private Vector4[]? tangents;
    private int[] indices = [];
    private Submesh[] submeshes = [new(0, 0, 0, 0)];
    private Bounds? bounds;

    public Mesh(string name = "")
    {
        Name = name;
    }

    /// <summary>Tells the driver that the mesh is written anew many times.</summary>
    public bool ChangesOften { get; set; }

    public int VertexCount => points.Length;
    public int SubmeshCount => submeshes.Length;

    public ReadOnlySpan<Vector3> Points => points;
    public ReadOnlySpan<Rgba> Colors => colors;
    public ReadOnlySpan<Vector3> Normals => normals;
    public ReadOnlySpan<Vector4> Tangents => tangents;
    public ReadOnlySpan<int> Indices => indices;
    public ReadOnlySpan<Submesh> Submeshes => submeshes;

    /// <summary>The box around all points, or the one set by hand until the next <see cref="Clear"/>.</summary>
    public Bounds Bounds
    {
        get => bounds ??= Bounds.Of(points);
        set => bounds = value;
    }

    /// <summary>The parts that changed since the driver's copy was written.</summary>
    internal MeshParts Changed { get; set; } = MeshParts.All;
    internal int Version { get; private set; }
    internal MeshBuffers? Buffers { get; set; }

    public void Clear()
    {
        points = [];
        colors = null;
        normals = null;
        tangents = null;
        indices = [];
        submeshes = [new Submesh(0, 0, 0, 0)];
        Array.Clear(uvs);
        shapes.Clear();
        bounds = null;
        Touch(MeshParts.All);
    }

    public void SetPoints(ReadOnlySpan<Vector3> values)
    {
        Write(ref points!, values, MeshParts.Points);
        bounds = null;
    }

    public void SetColors(ReadOnlySpan<Rgba> values) => Write(ref colors, Fitting(values), MeshParts.Colors);
    public void SetNormals(ReadOnlySpan<Vector3> values) => Write(ref normals, Fitting(values), MeshParts.Normals);

    /// <summary>Texture coordinates of one of the sets 0 to 3.</summary>
    public void SetUv(int set, ReadOnlySpan<Vector2> values) => Write(ref uvs[set], Fitting(values), (MeshParts)((int)MeshParts.Uv0 << set));
    public ReadOnlySpan<Vector2> GetUv(int set) => uvs[set];

    /// <summary>All triangles as one submesh.</summary>
    public void SetTriangles(ReadOnlySpan<int> values)
    {
        Write(ref indices!, values, MeshParts.Indices);
        submeshes = [new Submesh(0, values.Length, 0, points.Length)];
    }

    /// <summary>The triangles of one submesh; the others keep theirs.</summary>
    public void SetTriangles(int submesh, ReadOnlySpan<int> values)
    {
        var lists = new int[Math.Max(submesh + 1, submeshes.Length)][];
        for (var i = 0; i < lists.Length; i++) lists[i] = i == submesh ? values.ToArray() : i < submeshes.Length ? GetTriangles(i).ToArray() : [];

        indices = lists.SelectMany(list => list).ToArray();
        submeshes = new Submesh[lists.Length];
        for (int i = 0, first = 0; i < lists.Length; first += lists[i++].Length)
        {
            var lowest = lists[i].Length == 0 ? 0 : lists[i].Min();
            submeshes[i] = new Submesh(first, lists[i].Length, lowest, lists[i].Length == 0 ? 0 : lists[i].Max() - lowest + 1);
        }

        Touch(MeshParts.Indices);
    }

    public ReadOnlySpan<int> GetTriangles(int submesh) => indices.AsSpan(submeshes[submesh].FirstIndex, submeshes[submesh].IndexCount);

    /// <summary>Cuts the index list into submeshes without copying it.</summary>
    public void SetSubmeshes(ReadOnlySpan<Submesh> values)
    {
        submeshes = values.ToArray();
        Touch(MeshParts.None);
    }

    /// <summary>The colours to be rewritten in place; white before the first use.</summary>
    public Span<Rgba> EditColors()
    {
        if (colors is null)
        {
            colors = new Rgba[points.Length];
            Array.Fill(colors, new Rgba(255, 255, 255));
        }

        Touch(MeshParts.Colors);
        return colors;
    }

    /// <summary>The points to be moved in place. Bounds set by hand stay.</summary>
    public Span<Vector3> EditPoints()
    {
        Touch(MeshParts.Points);
        return points;
    }

    public void RecomputeBounds() => bounds = Bounds.Of(points);

    public void RecomputeNormals() => SetNormals(MeshMaths.Normals(points, indices));

    /// <summary>A named way to deform the mesh; a renderer mixes it in by its weight.</summary>
    public void AddBlendShape(BlendShape shape)
    {
        shapes.Add(shape);
        Touch(MeshParts.None);
    }

    public IReadOnlyList<BlendShape> BlendShapes => shapes;

    public int FindBlendShape(string name) => shapes.FindIndex(shape => shape.Name == name);

    public Mesh Copy()
    {
        var copy = new Mesh(Name)
        {
            points = (Vector3[])points.Clone(), colors = (Rgba[]?)colors?.Clone(), normals = (Vector3[]?)normals?.Clone(),
            tangents = (Vector4[]?)tangents?.Clone(), indices = (int[])indices.Clone(), submeshes = (Submesh[])submeshes.Clone(), bounds = bounds,
        };
        for (var set = 0; set < UvSets; set++) copy.uvs[set] = (Vector2[]?)uvs[set]?.Clone();
        copy.shapes.AddRange(shapes);
        return copy;
    }

    protected override void OnReleased() => Buffers?.Free();

    private ReadOnlySpan<T> Fitting<T>(ReadOnlySpan<T> values) => values.Length == points.Length || values.IsEmpty
        ? values
        : throw new ArgumentException($"Mesh '{Name}' has {points.Length} points, but {values.Length} values of {typeof(T).Name} were given for them.");

    private void Write<T>(ref T[]? field, ReadOnlySpan<T> values, MeshParts part) where T : struct
    {
        if (field?.Length == values.Length) values.CopyTo(field);
        else field = values.ToArray();
        Touch(part);
    }

    private void Touch(MeshParts part)
    {
        Changed |= part;
        Version++;
    }
}

/// <summary>How far each vertex moves at full weight.</summary>
public sealed record BlendShape(string Name, Vector3[] Points, Vector3[]? Normals = null);

[Flags]
internal enum MeshParts
{
    None = 0, Points = 1, Colors = 2, Normals = 4, Tangents = 8, Uv0 = 16, Uv1 = 32, Uv2 = 64, Uv3 = 128, Indices = 256, All = 511,
}
