using System.Runtime.InteropServices;

namespace Orvane.Engine.Drawing;

/// <summary>A mesh's copy on the graphics card, one buffer for each kind of value, so that colours can change alone.</summary>
internal sealed class MeshBuffers(IDrawingDriver driver)
{
    private const int Kinds = 8;

    private readonly DriverHandle?[] buffers = new DriverHandle?[Kinds];
    private DriverHandle? indices;
    private DriverHandle? vertices;

    public IDrawingDriver Driver => driver;
    public int Vertices => vertices!.Id;
    public int Indices => indices!.Id;

    public static MeshBuffers Of(Mesh mesh, IDrawingDriver driver)
    {
        if (!ReferenceEquals(mesh.Buffers?.Driver, driver))
        {
            mesh.Buffers = new MeshBuffers(driver);
            mesh.Changed = MeshParts.All;
        }

        if (mesh.Changed != MeshParts.None) mesh.Buffers!.Update(mesh);
        return mesh.Buffers!;
    }

    public void Free()
    {
        foreach (var buffer in buffers) buffer?.Free();
        indices?.Free();
        vertices?.Free();
    }

    /// <summary>The parts of the mesh as inputs of a shader.</summary>
    public int Describe(Span<VertexPart> parts)
    {
        var count = 0;
        for (var i = 0; i < Kinds; i++)
        {
            if (buffers[i] is not { } buffer) continue;

            var (place, kind, size) = i switch
            {
                0 => (VertexPlaces.Position, VertexKind.Float3, 12),
                1 => (VertexPlaces.Color, VertexKind.Bytes4, 4),
                2 => (VertexPlaces.Normal, VertexKind.Float3, 12),
                3 => (VertexPlaces.Tangent, VertexKind.Float4, 16),
                _ => (VertexPlaces.Uv0 + (uint)(i - 4), VertexKind.Float2, 8),
            };
            parts[count++] = new VertexPart((int)place, buffer.Id, kind, 0, size);
        }

        return count;
    }

    private void Update(Mesh mesh)
    {
        var changed = mesh.Changed;
        mesh.Changed = MeshParts.None;
        var isOther = vertices is null;
        isOther |= Write(0, changed, MeshParts.Points, MemoryMarshal.AsBytes(mesh.Points), mesh);
        isOther |= Write(1, changed, MeshParts.Colors, MemoryMarshal.AsBytes(mesh.Colors), mesh);
        isOther |= Write(2, changed, MeshParts.Normals, MemoryMarshal.AsBytes(mesh.Normals), mesh);
        isOther |= Write(3, changed, MeshParts.Tangents, MemoryMarshal.AsBytes(mesh.Tangents), mesh);
        for (var set = 0; set < Mesh.UvSets; set++)
            isOther |= Write(4 + set, changed, (MeshParts)((int)MeshParts.Uv0 << set), MemoryMarshal.AsBytes(mesh.GetUv(set)), mesh);

        indices ??= new DriverHandle(driver, DriverHandle.Kind.Buffer, driver.MakeBuffer());
        if (changed.HasFlag(MeshParts.Indices)) driver.WriteBuffer(indices.Id, MemoryMarshal.AsBytes(mesh.Indices), mesh.ChangesOften);
        if (!isOther) return;

        vertices?.Free();
        Span<VertexPart> parts = stackalloc VertexPart[Kinds];
        vertices = new DriverHandle(driver, DriverHandle.Kind.Vertices, driver.MakeVertices(parts[..Describe(parts)], indices.Id));
    }

    /// <summary>Whether the part is there now and was not before, or the other way round.</summary>
    private bool Write(int place, MeshParts changed, MeshParts part, ReadOnlySpan<byte> bytes, Mesh mesh)
    {
        if (!changed.HasFlag(part)) return false;

        var was = buffers[place] is not null;
        if (bytes.IsEmpty)
        {
            buffers[place]?.Free();
            buffers[place] = null;
            return was;
        }

        buffers[place] ??= new DriverHandle(driver, DriverHandle.Kind.Buffer, driver.MakeBuffer());
        driver.WriteBuffer(buffers[place]!.Id, bytes, mesh.ChangesOften);
        return !was;
    }
}
