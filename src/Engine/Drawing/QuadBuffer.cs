using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Drawing;

/// <summary>Many small shapes in one list of triangles that is written anew each frame.</summary>
internal sealed class QuadBuffer
{
    private Vertex[] vertices = new Vertex[256];
    private int[] indices = new int[384];
    private bool isSent;
    private IDrawingDriver? driver;
    private DriverHandle? vertexBuffer;
    private DriverHandle? indexBuffer;
    private DriverHandle? array;

    [StructLayout(LayoutKind.Sequential)]
    private struct Vertex
    {
        public Vector3 Position;
        public Rgba Color;
        public Vector2 Uv;
        public Vector2 Place;
    }

    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }

    public void Clear() => (VertexCount, IndexCount, isSent) = (0, 0, false);

    public void AddTo(ref Fingerprint print, int firstVertex, int count) => print.Add(MemoryMarshal.AsBytes(vertices.AsSpan(firstVertex, count)));

    public Bounds BoundsOf(int firstVertex, int count)
    {
        var first = vertices[firstVertex].Position;
        var bounds = new Bounds(first, first);
        foreach (ref readonly var vertex in vertices.AsSpan(firstVertex, count)) bounds = bounds.With(vertex.Position);
        return bounds;
    }

    /// <summary>Takes the corners of a shape, placed in the world.</summary>
    /// <param name="rectangle">What the shape fills, for shaders that look at the place within it.</param>
    /// <param name="ownColors">Whether the corners' own colours count.</param>
    public void Add(Shape shape, in Matrix4x4 world, Color color, Vector2 shift, Rectangle? rectangle, bool ownColors = true)
    {
        var corners = shape.Corners;
        if (VertexCount + corners.Length > vertices.Length) Array.Resize(ref vertices, Math.Max(vertices.Length * 2, VertexCount + corners.Length));
        var into = vertices.AsSpan(VertexCount, corners.Length);
        VertexCount += corners.Length;
        Rgba plain = color;
        var isPlain = shape.IsWhite || !ownColors;
        var (x, y) = (world.M41 + shift.X, world.M42 + shift.Y);
        var (min, size) = rectangle is null ? (Vector2.Zero, Vector2.One) : (rectangle.Local.Min, Vector2.Max(rectangle.Size, new Vector2(1e-3f)));
        for (var i = 0; i < corners.Length; i++)
        {
            ref readonly var corner = ref corners[i];
            ref var vertex = ref into[i];
            var place = corner.Place;
            vertex.Position = new Vector3(
                place.X * world.M11 + place.Y * world.M21 + x, place.X * world.M12 + place.Y * world.M22 + y, place.X * world.M13 + place.Y * world.M23 + world.M43);
            vertex.Uv = corner.Uv;
            vertex.Color = isPlain ? plain : (Rgba)((Color)corner.Color * color);
            vertex.Place = (place - min) / size;
        }
    }

    /// <summary>
    /// Fades what <see cref="Add"/> has just placed over one more pixel around the shape: upright edges lie between pixels,
    /// tilted ones would show steps.
    /// </summary>
    public void SoftenEdges(Shape shape, in Matrix4x4 world, float pixel)
    {
        var right = Vector3.Normalize(new Vector3(world.M11, world.M12, world.M13)) * pixel;
        var up = Vector3.Normalize(new Vector3(world.M21, world.M22, world.M23)) * pixel;
        var corners = shape.Corners;
        var first = VertexCount - corners.Length;
        for (var quad = 0; quad < corners.Length; quad += 4)
            for (var side = 0; side < 4; side++)
            {
                var (from, to) = (quad + side, quad + (side + 1) % 4);
                var (a, b) = (corners[from].Place, corners[to].Place);
                var isOutermost = a.X == b.X && (a.X == shape.Min.X || a.X == shape.Max.X) || a.Y == b.Y && (a.Y == shape.Min.Y || a.Y == shape.Max.Y);
                if (isOutermost) AddRim(first + from, first + to, Outwards(a), Outwards(b));
            }

        Vector3 Outwards(Vector2 place) =>
            (place.X == shape.Min.X ? -right : place.X == shape.Max.X ? right : default) + (place.Y == shape.Min.Y ? -up : place.Y == shape.Max.Y ? up : default);
    }

    private void AddRim(int from, int to, Vector3 fromOutwards, Vector3 toOutwards)
    {
        if (VertexCount + 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        var (a, b) = (vertices[from], vertices[to]);
        vertices[VertexCount++] = a;
        vertices[VertexCount++] = Faded(a, fromOutwards);
        vertices[VertexCount++] = Faded(b, toOutwards);
        vertices[VertexCount++] = b;

        static Vertex Faded(Vertex vertex, Vector3 outwards) => vertex with { Position = vertex.Position + outwards, Color = vertex.Color with { A = 0 } };
    }

    /// <summary>Lets a run of corners be drawn after those before.</summary>
    public void AddIndices(int firstVertex, int count)
    {
        var needed = IndexCount + count / 4 * 6;
        if (indices.Length < needed) Array.Resize(ref indices, Math.Max(needed, indices.Length * 2));
        var at = IndexCount;
        for (var quad = firstVertex; quad < firstVertex + count; quad += 4)
        {
            indices[at] = quad;
            indices[at + 1] = quad + 1;
            indices[at + 2] = quad + 2;
            indices[at + 3] = quad;
            indices[at + 4] = quad + 2;
            indices[at + 5] = quad + 3;
            at += 6;
        }

        IndexCount = at;
    }

    /// <summary>Brings all to the graphics card, once, and gives its vertex list.</summary>
    public int Send(IDrawingDriver to)
    {
        if (!ReferenceEquals(driver, to)) Make(to);
        if (isSent) return array!.Id;

        isSent = true;
        to.WriteBuffer(vertexBuffer!.Id, MemoryMarshal.AsBytes(vertices.AsSpan(0, VertexCount)), changesOften: true);
        to.WriteBuffer(indexBuffer!.Id, MemoryMarshal.AsBytes(indices.AsSpan(0, IndexCount)), changesOften: true);
        return array!.Id;
    }

    private void Make(IDrawingDriver to)
    {
        (driver, isSent) = (to, false);
        vertexBuffer = new DriverHandle(to, DriverHandle.Kind.Buffer, to.MakeBuffer());
        indexBuffer = new DriverHandle(to, DriverHandle.Kind.Buffer, to.MakeBuffer());
        var (buffer, stride) = (vertexBuffer.Id, Unsafe.SizeOf<Vertex>());
        array = new DriverHandle(to, DriverHandle.Kind.Vertices, to.MakeVertices([
            new VertexPart((int)VertexPlaces.Position, buffer, VertexKind.Float3, 0, stride),
            new VertexPart((int)VertexPlaces.Color, buffer, VertexKind.Bytes4, 12, stride),
            new VertexPart((int)VertexPlaces.Uv0, buffer, VertexKind.Float2, 16, stride),
            new VertexPart((int)VertexPlaces.Uv0 + 1, buffer, VertexKind.Float2, 24, stride),
        ], indexBuffer.Id));
    }
}
