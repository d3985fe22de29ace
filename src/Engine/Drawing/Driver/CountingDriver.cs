using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>Stands in for a graphics card where nobody looks: it draws nothing and counts what it is told.</summary>
public sealed class CountingDriver : IDrawingDriver
{
    private int last;

    public string DeviceName => "none";
    public int LargestTexture => 8192;
    public int DrawCalls { get; private set; }
    public long BytesWritten { get; private set; }

    /// <summary>The part of a target that was drawn anew last, while the rest stayed.</summary>
    public (int X, int Y, int Width, int Height)? LastPart { get; private set; }

    public int MakeTexture(int width, int height, PixelFormat format, bool mipmaps) => ++last;
    public void WriteTexture(int texture, int x, int y, int width, int height, PixelFormat format, ReadOnlySpan<byte> pixels) => BytesWritten += pixels.Length;
    public void MakeMipmaps(int texture) { }
    public void WriteSmallerCopies(int texture, int width, int height, PixelFormat format, byte[][] copies) => BytesWritten += copies.Sum(copy => copy.Length);
    public void SetSampling(int texture, Filter filter, Wrap wrap, bool mipmaps) { }
    public void DeleteTexture(int texture) { }
    public int MakeTarget(int texture, int width, int height, bool hasDepth, int samples, PixelFormat format) => ++last;
    public void FinishTarget(int target) { }
    public void ShowTarget(int target) { }

    public int MakeDepthTarget(int size, out int texture)
    {
        texture = ++last;
        return ++last;
    }

    public void DeleteTarget(int target) { }
    public void ReadTarget(int target, int x, int y, int width, int height, PixelFormat format, Span<byte> pixels) => pixels.Clear();
    public int MakeBuffer() => ++last;
    public void WriteBuffer(int buffer, ReadOnlySpan<byte> bytes, bool changesOften) => BytesWritten += bytes.Length;
    public void WriteBufferPart(int buffer, int offset, ReadOnlySpan<byte> bytes) => BytesWritten += bytes.Length;
    public void DeleteBuffer(int buffer) { }
    public int MakeVertices(ReadOnlySpan<VertexPart> parts, int indexBuffer) => ++last;
    public void DeleteVertices(int vertices) { }
    public int MakeProgram(string name, string vertex, string fragment, List<Uniform> uniforms) => ++last;
    public void DeleteProgram(int program) { }
    public void UseTarget(int target, int x, int y, int width, int height) { }
    public void Limit(int target, (int X, int Y, int Width, int Height)? part) => LastPart = part ?? LastPart;
    public void Clear(Vector4? color, bool depth) { }
    public void UseProgram(int program) { }
    public void SetUniform(in Uniform uniform, ReadOnlySpan<float> values) { }
    public void BindTexture(int unit, int texture) { }
    public void SetState(Blend blend, bool testsDepth, bool writesDepth, bool showsBacks) { }
    public void Draw(int vertices, in Triangles triangles) => DrawCalls++;
    public void Dispose() { }
}
