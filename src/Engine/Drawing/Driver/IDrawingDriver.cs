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

    /// <summary>Takes the copies that <see cref="MakeMipmaps"/> would make.</summary>
    void WriteSmallerCopies(int texture, int width, int height, PixelFormat format, byte[][] copies);
    void SetSampling(int texture, Filter filter, Wrap wrap, bool mipmaps);
    void DeleteTexture(int texture);

    /// <summary>A place to draw into: a texture with depth of its own, if asked for, and smooth edges with several samples.</summary>
    int MakeTarget(int texture, int width, int height, bool hasDepth, int samples, PixelFormat format);

    /// <summary>Brings a picture with several samples into its texture.</summary>
    void FinishTarget(int target);

    /// <summary>Copies a target into the window, which has its size.</summary>
    void ShowTarget(int target);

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

    /// <summary>Keeps all of a target but one part as it is, whatever is drawn there; none lifts that.</summary>
    void Limit(int target, (int X, int Y, int Width, int Height)? part);
    void Clear(Vector4? color, bool depth);
    void UseProgram(int program);
    void SetUniform(in Uniform uniform, ReadOnlySpan<float> values);
    void BindTexture(int unit, int texture);
    void SetState(Blend blend, bool testsDepth, bool writesDepth, bool showsBacks);
    void Draw(int vertices, in Triangles triangles);
}
