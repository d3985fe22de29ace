using System.Numerics;
using System.Runtime.InteropServices;

namespace Orvane.Engine.Drawing;

/// <summary>One of many equal things. Those with alpha 0 are not drawn.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Instance
{
    public Vector3 Position;
    public float Scale;
    public Quaternion Rotation;

    /// <summary>The colour as light: it is not converted.</summary>
    public Color Color;

    /// <summary>Four values for the shader, such as which neighbours are there.</summary>
    public Vector4 Values;

    public Instance(Vector3 position, Color color, float scale = 1)
    {
        Position = position;
        Color = color;
        Scale = scale;
        Rotation = Quaternion.Identity;
    }
}

/// <summary>A mesh, and perhaps a material of its own, for things nearer than a distance; the last one serves all beyond.</summary>
public readonly record struct DetailLevel(Mesh Mesh, float UpTo, Material? Material = null);

/// <summary>
/// Draws one mesh many thousand times, each with its own place and colour. Changes of a frame land together when it is drawn.
/// </summary>
public sealed class InstanceRenderer : Drawable
{
    // Whole groups are culled, sent and given a level of detail: finer groups cost more calls, larger ones more bytes.
    private const int GroupSize = 256;

    private readonly List<Group> groups = [];
    private readonly Dictionary<Vector3, Group> filling = [];
    private readonly List<(Group Group, int At)> places = [];
    private DetailLevel[] levels = [];
    private int version;

    private sealed class Group
    {
        public readonly Instance[] Instances = new Instance[GroupSize];
        public int Count;
        public int ChangedFrom = int.MaxValue;
        public int ChangedTo;
        public Bounds? Bounds;
        public DriverHandle? Buffer;
        public DriverHandle?[] Vertices = [];
    }

    public int Count => places.Count;

    /// <summary>Things that are added within one cube of this edge stay a group, in whatever order they come.</summary>
    [Field] public float GroupEdge { get; set; } = 16;

    /// <summary>
    /// None gives each group the level of its middle. Otherwise a group is drawn with every level that one of its things may have, and
    /// the shader keeps each thing's own; this is the share by which their distances may differ from those of the levels.
    /// </summary>
    public float? LevelScatter { get; set; }

    /// <summary>Meshes from near to far.</summary>
    public DetailLevel[] Levels
    {
        get => levels;
        set
        {
            levels = value;
            foreach (var group in groups) group.Vertices = [];
            version++;
        }
    }

    [Field] public Mesh? Mesh { get => levels.Length == 0 ? null : levels[0].Mesh; set => Levels = value == null ? [] : [new DetailLevel(value, float.PositiveInfinity)]; }

    public override Bounds WorldBounds
    {
        get
        {
            if (groups.Count == 0) return default;

            var all = BoundsOf(groups[0]);
            for (var i = 1; i < groups.Count; i++) all = all.With(BoundsOf(groups[i]));
            return all.Transformed(Node.World);
        }
    }

    public Instance this[int place]
    {
        get => places[place].Group.Instances[places[place].At];
        set => Edit(place) = value;
    }

    /// <summary>Adds one and gives its place.</summary>
    public int Add(in Instance instance)
    {
        var cube = Vector3.Round(instance.Position / GroupEdge);
        if (!filling.TryGetValue(cube, out var group) || group.Count == GroupSize) groups.Add(filling[cube] = group = new Group());
        places.Add((group, group.Count++));
        Edit(Count - 1) = instance;
        return Count - 1;
    }

    /// <summary>The instance to be changed in place.</summary>
    public ref Instance Edit(int place)
    {
        var (group, at) = places[place];
        group.Bounds = null;
        group.ChangedFrom = Math.Min(group.ChangedFrom, at);
        group.ChangedTo = Math.Max(group.ChangedTo, at + 1);
        version++;
        return ref group.Instances[at];
    }

    public void Clear()
    {
        groups.Clear();
        filling.Clear();
        places.Clear();
        version++;
    }

    internal override void Collect(DrawList list)
    {
        var material = SharedMaterial;
        if (levels.Length == 0 || material == null) return;

        var (driver, world) = (Renderer.Driver, Node.World);
        foreach (var group in groups)
        {
            var bounds = BoundsOf(group).Transformed(world);
            if (!list.Sees(bounds)) continue;

            var (nearest, farthest) = LevelsOf(bounds, list.Camera.Node.Position);
            for (var level = nearest; level <= farthest; level++)
            {
                var mesh = levels[level].Mesh;
                var vertices = Send(group, level, mesh, driver);
                list.Add(this, vertices, new Triangles(0, mesh.Indices.Length, group.Count), levels[level].Material ?? material, world, version);
            }
        }
    }

    private (int Nearest, int Farthest) LevelsOf(Bounds bounds, Vector3 eye)
    {
        var away = Vector3.Abs(bounds.Center - eye);
        if (LevelScatter is not { } scatter) return (LevelAt(away.Length()), LevelAt(away.Length()));

        var (least, most) = (Vector3.Max(away - bounds.Extents, Vector3.Zero).Length(), (away + bounds.Extents).Length());
        return (LevelAt(least / (1 + scatter)), LevelAt(most / (1 - scatter)));
    }

    private int LevelAt(float distance)
    {
        for (var i = 0; i < levels.Length - 1; i++)
            if (distance < levels[i].UpTo) return i;
        return levels.Length - 1;
    }

    private Bounds BoundsOf(Group group)
    {
        if (group.Bounds is { } known) return known;

        var (min, max, scale) = (new Vector3(float.MaxValue), new Vector3(float.MinValue), 0f);
        foreach (ref readonly var instance in group.Instances.AsSpan(0, group.Count))
        {
            min = Vector3.Min(min, instance.Position);
            max = Vector3.Max(max, instance.Position);
            scale = Math.Max(scale, instance.Scale);
        }

        var reach = levels.Length == 0 ? Vector3.Zero : new Vector3(levels[0].Mesh.Bounds.Extents.Length() * scale);
        return (group.Bounds = new Bounds(min - reach, max + reach)).Value;
    }

    private static int Send(Group group, int level, Mesh mesh, IDrawingDriver driver)
    {
        if (!ReferenceEquals(group.Buffer?.Driver, driver))
        {
            group.Buffer = new DriverHandle(driver, DriverHandle.Kind.Buffer, driver.MakeBuffer());
            driver.WriteBuffer(group.Buffer.Id, MemoryMarshal.AsBytes(group.Instances.AsSpan()), changesOften: true);
            group.Vertices = [];
        }
        else if (group.ChangedFrom < group.ChangedTo)
        {
            var changed = group.Instances.AsSpan(group.ChangedFrom..group.ChangedTo);
            driver.WriteBufferPart(group.Buffer!.Id, group.ChangedFrom * Marshal.SizeOf<Instance>(), MemoryMarshal.AsBytes(changed));
        }

        (group.ChangedFrom, group.ChangedTo) = (int.MaxValue, 0);
        if (group.Vertices.Length <= level) Array.Resize(ref group.Vertices, level + 1);
        return (group.Vertices[level] ??= MakeVertices(group, mesh, driver)).Id;
    }

    private static DriverHandle MakeVertices(Group group, Mesh mesh, IDrawingDriver driver)
    {
        var buffers = MeshBuffers.Of(mesh, driver);
        Span<VertexPart> parts = stackalloc VertexPart[16];
        var count = buffers.Describe(parts);
        var (buffer, stride) = (group.Buffer!.Id, Marshal.SizeOf<Instance>());
        foreach (var (place, offset) in ((uint, int)[])[(VertexPlaces.InstancePlace, 0), (VertexPlaces.InstanceTurn, 16), (VertexPlaces.InstanceColor, 32), (VertexPlaces.InstanceValues, 48)])
            parts[count++] = new VertexPart((int)place, buffer, VertexKind.Float4, offset, stride, IsPerInstance: true);
        return new DriverHandle(driver, DriverHandle.Kind.Vertices, driver.MakeVertices(parts[..count], buffers.Indices));
    }
}
