using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>What a vertex list holds for one place of a shader's input.</summary>
public readonly record struct VertexPart(int Place, int Buffer, VertexKind Kind, int Offset, int Stride, bool IsPerInstance = false);

public enum VertexKind { Float1, Float2, Float3, Float4, Bytes4 }

public enum UniformKind { Float, Vector2, Vector3, Vector4, Int, Matrix, Texture }

/// <summary>A value that a shader program takes. Textures have a unit instead of a value.</summary>
public readonly record struct Uniform(string Name, int Place, UniformKind Kind, int Count, int Unit);

/// <summary>Triangles of one mesh. With instances, the whole is drawn that many times.</summary>
public readonly record struct Triangles(int FirstIndex, int IndexCount, int Instances = 0);

/// <summary>
/// The few things that the drawing asks of a graphics card, by plain numbers. Everything above it is the same for a real
/// card and for the stand-in that only counts.
/// </summary>
public interface IDrawingDriver : IDisposable
{
    string DeviceName { get; }
    int LargestTexture { get; }

    int MakeTexture(int width, int height, PixelFormat format, bool mipmaps);
    void WriteTexture(int texture, int x, int y, int width, int height, PixelFormat format, ReadOnlySpan<byte> pixels);
    void MakeMipmaps(int texture);
    void SetSampling(int texture, Filter filter, Wrap wrap, bool mipmaps);
    void DeleteTexture(int texture);

    /// <summary>A place to draw into: a texture with depth of its own, if asked for.</summary>
    int MakeTarget(int texture, int width, int height, bool hasDepth);

    /// <summary>A target that only takes depth, into a texture that shaders can compare with.</summary>
    int MakeDepthTarget(int size, out int texture);
    void DeleteTarget(int target);
    void ReadTarget(int target, int x, int y, int width, int height, PixelFormat format, Span<byte> pixels);

    int MakeBuffer();
    void WriteBuffer(int buffer, ReadOnlySpan<byte> bytes, bool changesOften);
    void WriteBufferPart(int buffer, int offset, ReadOnlySpan<byte> bytes);
    void DeleteBuffer(int buffer);
    int MakeVertices(ReadOnlySpan<VertexPart> parts, int indexBuffer);
    void DeleteVertices(int vertices);

    /// <summary>Fails with the compiler's own words when the text is wrong.</summary>
    int MakeProgram(string name, string vertex, string fragment, List<Uniform> uniforms);
    void DeleteProgram(int program);

    /// <summary>Chooses where the next triangles go; 0 is the window.</summary>
    void UseTarget(int target, int x, int y, int width, int height);
    void Clear(Vector4? color, bool depth);
    void UseProgram(int program);
    void SetUniform(in Uniform uniform, ReadOnlySpan<float> values);
    void BindTexture(int unit, int texture);
    void SetState(Blend blend, bool testsDepth, bool writesDepth, bool showsBacks);
    void Draw(int vertices, in Triangles triangles);
}

/// <summary>Something on the graphics card. When nobody holds it any more, it is freed on the main thread.</summary>
internal sealed class DriverHandle(DriverHandle.Kind kind, int id)
{
    public enum Kind { Texture, Target, Buffer, Vertices, Program }

    private static readonly Lock Gate = new();
    private static readonly List<(Kind Kind, int Id)> Unused = [];

    public int Id { get; } = id;

    public void Free()
    {
        GC.SuppressFinalize(this);
        lock (Gate) Unused.Add((kind, Id));
    }

    ~DriverHandle()
    {
        lock (Gate) Unused.Add((kind, Id));
    }

    public static void DeleteUnused(IDrawingDriver driver)
    {
        if (Unused.Count == 0) return;

        lock (Gate)
        {
            foreach (var (kind, id) in Unused)
            {
                if (kind == Kind.Texture) driver.DeleteTexture(id);
                else if (kind == Kind.Target) driver.DeleteTarget(id);
                else if (kind == Kind.Buffer) driver.DeleteBuffer(id);
                else if (kind == Kind.Vertices) driver.DeleteVertices(id);
                else driver.DeleteProgram(id);
            }

            Unused.Clear();
        }
    }

    public static void ForgetUnused()
    {
        lock (Gate) Unused.Clear();
    }
}
