using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Drawing;

/// <summary>A checksum of everything that makes up a picture: the same one twice needs no second drawing.</summary>
internal record struct Fingerprint
{
    private ulong value;

    public void Add(long part) => value = (BitOperations.RotateLeft(value, 23) ^ (ulong)part) * 0x9E3779B97F4A7C15;

    public void Add(float part) => Add(BitConverter.SingleToInt32Bits(part));

    public void Add(Fingerprint part) => Add((long)part.value);

    public void Add(Vector4 part) => Add(System.Runtime.InteropServices.MemoryMarshal.AsBytes(new ReadOnlySpan<Vector4>(in part)));

    public void Add(in Matrix4x4 part) => Add(System.Runtime.InteropServices.MemoryMarshal.AsBytes(new ReadOnlySpan<Matrix4x4>(in part)));

    public void Add(EngineObject? thing, int version) => Add(thing is null ? 0 : ((long)thing.GetHashCode() << 32) ^ version);

    public void Add(ReadOnlySpan<byte> bytes)
    {
        foreach (var part in System.Runtime.InteropServices.MemoryMarshal.Cast<byte, long>(bytes)) Add(part);
        for (var i = bytes.Length & ~7; i < bytes.Length; i++) Add(bytes[i]);
    }
}

/// <summary>What one camera draws, in its order.</summary>
internal sealed class DrawList
{
    /// <summary>From this queue on things are see-through and come from back to front.</summary>
    public const int Transparent = 2500;

    private static readonly int SoftRim = Shader.PropertyId("_ExtendVerticesValue");

    private readonly QuadBuffer quads = new();
    private Item[] items = new Item[64];
    private Key[] keys = new Key[64];
    private readonly Vector4[] planes = new Vector4[6];
    private int count;
    private Vector3 eye;
    private Vector3 forward;

    private struct Item
    {
        public Drawable Owner;
        public Mesh? Mesh;
        public int Vertices;
        public Triangles Triangles;
        public Material Material;
        public MaterialValues? Overrides;
        public Matrix4x4 World;

        // Small shapes lie in the shared list instead of a mesh.
        public int FirstQuad, QuadCorners;
    }

    private readonly record struct Key(int Queue, int Order, float Distance, int Place) : IComparable<Key>
    {
        public int CompareTo(Key other)
        {
            if (Queue != other.Queue) return Queue.CompareTo(other.Queue);
            if (Order != other.Order) return Order.CompareTo(other.Order);
            if (Distance != other.Distance) return Distance.CompareTo(other.Distance);
            return Place.CompareTo(other.Place);
        }
    }

    /// <summary>All things by their looks and the part of the screen that each can touch.</summary>
    public List<PicturePart> Parts { get; } = [];

    public bool HasShadowCasters { get; private set; }
    public bool NeedsLight { get; private set; }
    public Bounds CasterBounds { get; private set; }
    public Camera Camera { get; private set; } = null!;

    /// <summary>From the world to the picture.</summary>
    public Matrix4x4 Projection { get; private set; }

    public void Clear()
    {
        Array.Clear(items, 0, count);
        count = 0;
    }

    /// <summary>Takes all that the camera sees.</summary>
    public void Collect(Camera camera, List<Drawable> drawables)
    {
        Clear();
        quads.Clear();
        Parts.Clear();
        HasShadowCasters = NeedsLight = false;
        Camera = camera;
        (eye, forward) = (camera.Node.Position, camera.Node.Forward);
        var projection = camera.View * camera.Projection;
        GetPlanes(projection, planes);
        var (nearest, farthest) = (camera.Far, camera.Near);
        foreach (var drawable in drawables)
        {
            if ((camera.Mask & 1 << drawable.Node.Layer) == 0 || drawable.Node.IsDoomed) continue;

            var bounds = drawable.WorldBounds;
            if (!Sees(bounds)) continue;

            var before = count;
            drawable.Collect(this);
            for (var i = before; i < count; i++) Parts[i] = Parts[i] with { Box = BoxOf(items[i], bounds, projection) };
            var (distance, reach) = (Vector3.Dot(bounds.Center - eye, forward), Vector3.Dot(bounds.Extents, Vector3.Abs(forward)));
            (nearest, farthest) = (Math.Min(nearest, distance - reach), Math.Max(farthest, distance + reach));
            if (count == before || !drawable.CastsShadows) continue;

            for (var i = before; i < count; i++)
            {
                if (!items[i].Material.Shader.Source.State.IsLit) continue;

                CasterBounds = HasShadowCasters ? CasterBounds.With(bounds) : bounds;
                HasShadowCasters = true;
                break;
            }
        }

        keys.AsSpan(0, count).Sort();
        JoinQuads();
        Projection = camera.View * FitDepth(camera, nearest, farthest);
    }

    /// <summary>
    /// Depth is fine only near its beginning: it is spread over what is there, so that surfaces a hundredth of a unit apart
    /// are told apart from a height of 390.
    /// </summary>
    private static Matrix4x4 FitDepth(Camera camera, float nearest, float farthest)
    {
        if (camera.IsOrthographic || nearest >= farthest) return camera.Projection;

        var near = Math.Max(camera.Near, nearest * 0.98f);
        return camera.GetProjection(near, Math.Min(camera.Far, Math.Max(near * 1.01f, farthest * 1.02f)));
    }

    /// <summary>Real pixels for one unit of the world at that place.</summary>
    public float PixelsPerUnit(Vector3 place)
    {
        var height = Camera.IsOrthographic ? Camera.Size : MathF.Tan(float.DegreesToRadians(Camera.FieldOfView) / 2) * Math.Max(0.01f, Vector3.Dot(place - eye, forward));
        return Camera.PixelSize.Y / (2 * height) * (Camera.Target == null ? Renderer.PixelRatio : 1);
    }

    /// <summary>Adds a small shape; neighbours of one material are drawn together.</summary>
    public void Add(Drawable owner, Shape shape, Material material, in Matrix4x4 world, Color color)
    {
        if (shape.Count == 0) return;

        var first = quads.VertexCount;
        quads.Add(shape, world, color, Vector2.Zero, null);
        Fingerprint look = default;
        quads.AddTo(ref look, first, shape.Count);
        Add(owner, null, 0, new Triangles(0, 1), material, owner.Overrides, world, look);
        (items[count - 1].FirstQuad, items[count - 1].QuadCorners, items[count - 1].World) = (first, shape.Count, Matrix4x4.Identity);
    }

    private void JoinQuads()
    {
        if (quads.VertexCount == 0) return;

        var run = -1;
        for (var i = 0; i < count; i++)
        {
            ref var item = ref items[keys[i].Place];
            if (item.QuadCorners == 0)
            {
                run = -1;
                continue;
            }

            var isNew = run < 0 || !ReferenceEquals(items[run].Material, item.Material) || item.Overrides is not null || items[run].Overrides is not null;
            if (isNew) run = keys[i].Place;
            var start = isNew ? quads.IndexCount : items[run].Triangles.FirstIndex;
            quads.AddIndices(item.FirstQuad, item.QuadCorners);
            item.Triangles = default;
            items[run].Triangles = new Triangles(start, quads.IndexCount - start);
        }
    }

    public void Add(Drawable owner, Mesh mesh, int submesh, Material material, in Matrix4x4 world)
    {
        var part = mesh.Submeshes[submesh];
        if (part.IndexCount == 0) return;

        Fingerprint look = default;
        look.Add(mesh, mesh.Version);
        Add(owner, mesh, 0, new Triangles(part.FirstIndex, part.IndexCount), material, owner.OverridesFor(submesh), world, look);
    }

    /// <summary>Adds triangles whose buffers the owner keeps itself.</summary>
    /// <param name="version">That of what the buffers hold.</param>
    public void Add(Drawable owner, int vertices, in Triangles triangles, Material material, in Matrix4x4 world, int version)
    {
        Fingerprint look = default;
        look.Add(version);
        Add(owner, null, vertices, triangles, material, owner.Overrides, world, look);
    }

    private void Add(Drawable owner, Mesh? mesh, int vertices, in Triangles triangles, Material material, MaterialValues? overrides, in Matrix4x4 world, Fingerprint look)
    {
        if (count == items.Length)
        {
            Array.Resize(ref items, count * 2);
            Array.Resize(ref keys, count * 2);
        }

        ref var item = ref items[count];
        item.Owner = owner;
        item.Mesh = mesh;
        item.Vertices = vertices;
        item.Triangles = triangles;
        item.Material = material;
        item.Overrides = overrides;
        item.World = world;
        item.QuadCorners = 0;
        var queue = material.Queue;
        var distance = Vector3.Dot(world.Translation - eye, forward);
        keys[count] = new Key(queue, owner.Order, queue >= Transparent ? -distance : distance, count);
        count++;
        NeedsLight |= material.Shader.Source.State.IsLit;
        look.Add(material, material.Version);
        look.Add(vertices ^ (long)triangles.IndexCount << 32);
        look.Add(owner.Order);
        if (overrides is not null) look.Add(overrides.Version + 1);
        overrides?.AddSurfaces(ref look);
        material.Values.AddSurfaces(ref look);
        look.Add(world);
        Parts.Add(new PicturePart(look, Rect.Everywhere));
    }

    /// <summary>What of the screen a thing can touch: all of it, when its shader may put it anywhere, or the picture has depth.</summary>
    private Rect BoxOf(in Item item, Bounds bounds, in Matrix4x4 projection)
    {
        if (!Camera.IsOrthographic || !item.Material.Shader.Source.StaysInPlace) return Rect.Everywhere;

        // Letters may reach beyond the room that a text takes.
        if (item.QuadCorners > 0) bounds = quads.BoundsOf(item.FirstQuad, item.QuadCorners);
        if (item.Overrides is null || !item.Overrides.TryGet(SoftRim, out var rim)) rim = item.Material.GetVector(SoftRim);
        // It is up to twice as wide at sharp corners.
        var world = item.World;
        var reach = 2 * rim.X * new Vector3(MathF.Abs(world.M11) + MathF.Abs(world.M21), MathF.Abs(world.M12) + MathF.Abs(world.M22), MathF.Abs(world.M13) + MathF.Abs(world.M23));
        var seen = new Bounds(bounds.Min - reach, bounds.Max + reach).Transformed(projection);
        return Rect.FromCorners((seen.Min.AsVector2() + Vector2.One) / 2 * Screen.Size, (seen.Max.AsVector2() + Vector2.One) / 2 * Screen.Size);
    }

    public void Draw(IDrawingDriver driver, PassValues values)
    {
        for (var i = 0; i < count; i++)
        {
            ref var item = ref items[keys[i].Place];
            if (item.Triangles.IndexCount == 0) continue;

            var state = item.Material.Shader.Source.State;
            ShaderProgram.Use(driver, values, item.Material, item.Overrides, item.World);
            driver.SetState(state.Blend, state.TestsDepth, state.WritesDepth, state.ShowsBacks);
            driver.Draw(item.QuadCorners > 0 ? quads.Send(driver) : item.Mesh is null ? item.Vertices : MeshBuffers.Of(item.Mesh, driver).Vertices, item.Triangles);
        }
    }

    /// <summary>Draws only the depth of what throws shadows.</summary>
    public void DrawCasters(IDrawingDriver driver, PassValues values, Material caster, Material instancedCaster)
    {
        driver.SetState(Blend.None, testsDepth: true, writesDepth: true, showsBacks: true);
        for (var i = 0; i < count; i++)
        {
            ref var item = ref items[keys[i].Place];
            if (!item.Owner.CastsShadows || !item.Material.Shader.Source.State.IsLit) continue;

            var material = item.Triangles.Instances > 0 ? instancedCaster : caster;
            ShaderProgram.Use(driver, values, material, null, item.World);
            driver.Draw(item.Mesh is null ? item.Vertices : MeshBuffers.Of(item.Mesh, driver).Vertices, item.Triangles);
        }
    }

    private static void GetPlanes(in Matrix4x4 m, Span<Vector4> planes)
    {
        var (x, y, z, w) = (new Vector4(m.M11, m.M21, m.M31, m.M41), new Vector4(m.M12, m.M22, m.M32, m.M42),
            new Vector4(m.M13, m.M23, m.M33, m.M43), new Vector4(m.M14, m.M24, m.M34, m.M44));
        planes[0] = w + x;
        planes[1] = w - x;
        planes[2] = w + y;
        planes[3] = w - y;
        planes[4] = w + z;
        planes[5] = w - z;
    }

    public bool Sees(Bounds bounds)
    {
        var (center, half) = (bounds.Center, bounds.Extents);
        foreach (var plane in planes)
        {
            var normal = new Vector3(plane.X, plane.Y, plane.Z);
            if (Vector3.Dot(normal, center) + plane.W + Vector3.Dot(Vector3.Abs(normal), half) < 0) return false;
        }

        return true;
    }
}
