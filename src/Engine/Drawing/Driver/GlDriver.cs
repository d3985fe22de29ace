using System.Numerics;
using Silk.NET.OpenGL;

namespace Orvane.Engine.Drawing;

/// <summary>Drives a graphics card through OpenGL 3.3. The context must be current on the calling thread.</summary>
public sealed unsafe class GlDriver : IDrawingDriver
{
    private const int UnitForChanges = 31;

    private readonly GL gl;
    private readonly Dictionary<int, TargetInfo> targets = [];
    private readonly int[] boundTextures = new int[UnitForChanges + 1];
    private (Blend Blend, bool TestsDepth, bool WritesDepth, bool ShowsBacks)? state;
    private int activeUnit = -1;
    private int limitedTarget = -1;
    private (int X, int Y, int Width, int Height) limit;
    private int program;
    private int vertices;

    private readonly record struct TargetInfo(uint Frame, uint Color, uint Depth, int Samples, uint Resolved, int Width, int Height);

    /// <param name="getAddress">Finds a function of the current context by its name.</param>
    public GlDriver(Func<string, nint> getAddress)
    {
        gl = GL.GetApi(getAddress);
        var version = gl.GetStringS(StringName.Version) ?? "none";
        gl.GetInteger(GetPName.MajorVersion, out int major);
        gl.GetInteger(GetPName.MinorVersion, out int minor);
        if (major * 10 + minor < 33)
            throw new NotSupportedException($"This program draws with OpenGL 3.3, but the graphics driver offers {version}: install the current driver of the graphics card.");

        DeviceName = gl.GetStringS(StringName.Renderer) ?? "unknown";
        MayForget = gl.IsExtensionPresent("GL_NV_robustness_video_memory_purge");
        LargestTexture = gl.GetInteger(GetPName.MaxTextureSize);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.CullFace(TriangleFace.Back);
        // What a mesh does not bring along: white vertices that look at the viewer.
        gl.VertexAttrib4(VertexPlaces.Color, 1f, 1f, 1f, 1f);
        gl.VertexAttrib3(VertexPlaces.Normal, 0f, 0f, -1f);
        gl.VertexAttrib4(VertexPlaces.Tangent, 1f, 0f, 0f, 1f);
    }

    public string DeviceName { get; }
    public int LargestTexture { get; }

    /// <summary>Whether it loses what was drawn while the computer sleeps or shows a text console. Such a driver says so itself.</summary>
    public bool MayForget { get; }

    public int MakeTexture(int width, int height, PixelFormat format, bool mipmaps)
    {
        var texture = (int)gl.GenTexture();
        BindForChange(texture);
        var (inner, outer, type) = FormatOf(format);
        // Told first, or some drivers take memory for the largest copy alone, and with the next one for all of them anew.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, mipmaps ? BitOperations.Log2((uint)Math.Max(width, height)) : 0);
        gl.TexImage2D(TextureTarget.Texture2D, 0, inner, (uint)width, (uint)height, 0, outer, type, null);
        if (format == PixelFormat.Alpha8)
            foreach (var part in (ReadOnlySpan<TextureParameterName>)[TextureParameterName.TextureSwizzleR, TextureParameterName.TextureSwizzleG, TextureParameterName.TextureSwizzleB, TextureParameterName.TextureSwizzleA])
                gl.TexParameter(TextureTarget.Texture2D, part, (int)GLEnum.Red);
        return texture;
    }

    public void WriteTexture(int texture, int x, int y, int width, int height, PixelFormat format, ReadOnlySpan<byte> pixels)
    {
        BindForChange(texture);
        var (_, outer, type) = FormatOf(format);
        fixed (byte* start = pixels) gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, outer, type, start);
    }

    public void MakeMipmaps(int texture)
    {
        BindForChange(texture);
        gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    public void WriteSmallerCopies(int texture, int width, int height, PixelFormat format, byte[][] copies)
    {
        BindForChange(texture);
        var (inner, outer, type) = FormatOf(format);
        for (var i = 0; i < copies.Length; i++)
        {
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            fixed (byte* start = copies[i]) gl.TexImage2D(TextureTarget.Texture2D, i + 1, inner, (uint)width, (uint)height, 0, outer, type, start);
        }
    }

    public void SetSampling(int texture, Filter filter, Wrap wrap, bool mipmaps)
    {
        BindForChange(texture);
        var small = filter switch
        {
            Filter.Point => mipmaps ? TextureMinFilter.NearestMipmapNearest : TextureMinFilter.Nearest,
            Filter.Bilinear => mipmaps ? TextureMinFilter.LinearMipmapNearest : TextureMinFilter.Linear,
            _ => mipmaps ? TextureMinFilter.LinearMipmapLinear : TextureMinFilter.Linear,
        };
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)small);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)(filter == Filter.Point ? TextureMagFilter.Nearest : TextureMagFilter.Linear));
        var edge = (int)(wrap == Wrap.Repeat ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, edge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, edge);
    }

    public void DeleteTexture(int texture)
    {
        for (var unit = 0; unit < boundTextures.Length; unit++)
            if (boundTextures[unit] == texture) boundTextures[unit] = 0;
        gl.DeleteTexture((uint)texture);
    }

    public int MakeTarget(int texture, int width, int height, bool hasDepth, int samples, PixelFormat format)
    {
        var frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, (uint)texture, 0);
        var (resolved, color) = (0u, 0u);
        if (samples > 1)
        {
            // The picture is drawn into a finer buffer, and comes into the texture when it is done.
            resolved = frame;
            frame = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
            color = gl.GenRenderbuffer();
            gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, color);
            gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, FormatOf(format).Inner, (uint)width, (uint)height);
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, color);
        }

        var depth = 0u;
        if (hasDepth)
        {
            depth = gl.GenRenderbuffer();
            gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
            if (samples > 1) gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, InternalFormat.DepthComponent24, (uint)width, (uint)height);
            else gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent24, (uint)width, (uint)height);
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, depth);
        }

        CheckFrame($"{width} × {height} {format}");
        targets[(int)frame] = new TargetInfo(frame, color, depth, samples, resolved, width, height);
        return (int)frame;
    }

    public int MakeDepthTarget(int size, out int texture)
    {
        texture = (int)gl.GenTexture();
        BindForChange(texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)size, (uint)size, 0, Silk.NET.OpenGL.PixelFormat.DepthComponent, PixelType.Float, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 0);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareFunc, (int)DepthFunction.Lequal);

        var frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, (uint)texture, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
        CheckFrame($"shadows {size}");
        targets[(int)frame] = new TargetInfo(frame, 0, 0, 1, 0, size, size);
        return (int)frame;
    }

    public void FinishTarget(int target)
    {
        if (!targets.TryGetValue(target, out var info) || info.Resolved == 0) return;

        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, info.Frame);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, info.Resolved);
        gl.BlitFramebuffer(0, 0, info.Width, info.Height, 0, 0, info.Width, info.Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, info.Frame);
    }

    public void ShowTarget(int target)
    {
        var info = targets[target];
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, info.Frame);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.Disable(EnableCap.ScissorTest);
        gl.BlitFramebuffer(0, 0, info.Width, info.Height, 0, 0, info.Width, info.Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void DeleteTarget(int target)
    {
        if (!targets.Remove(target, out var info)) return;

        gl.DeleteFramebuffer(info.Frame);
        if (info.Resolved != 0) gl.DeleteFramebuffer(info.Resolved);
        if (info.Color != 0) gl.DeleteRenderbuffer(info.Color);
        if (info.Depth != 0) gl.DeleteRenderbuffer(info.Depth);
    }

    public void ReadTarget(int target, int x, int y, int width, int height, PixelFormat format, Span<byte> pixels)
    {
        var frame = targets.TryGetValue(target, out var info) ? info.Resolved != 0 ? info.Resolved : info.Frame : 0;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frame);
        var (_, outer, type) = FormatOf(format);
        fixed (byte* start = pixels) gl.ReadPixels(x, y, (uint)width, (uint)height, outer, type, start);
    }

    public int MakeBuffer() => (int)gl.GenBuffer();

    public void WriteBuffer(int buffer, ReadOnlySpan<byte> bytes, bool changesOften)
    {
        gl.BindBuffer(BufferTargetARB.CopyWriteBuffer, (uint)buffer);
        fixed (byte* start = bytes)
            gl.BufferData(BufferTargetARB.CopyWriteBuffer, (nuint)bytes.Length, start, changesOften ? BufferUsageARB.StreamDraw : BufferUsageARB.StaticDraw);
    }

    public void WriteBufferPart(int buffer, int offset, ReadOnlySpan<byte> bytes)
    {
        gl.BindBuffer(BufferTargetARB.CopyWriteBuffer, (uint)buffer);
        fixed (byte* start = bytes) gl.BufferSubData(BufferTargetARB.CopyWriteBuffer, offset, (nuint)bytes.Length, start);
    }

    public void DeleteBuffer(int buffer) => gl.DeleteBuffer((uint)buffer);

    public int MakeVertices(ReadOnlySpan<VertexPart> parts, int indexBuffer)
    {
        var made = gl.GenVertexArray();
        gl.BindVertexArray(made);
        vertices = (int)made;
        foreach (var part in parts)
        {
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, (uint)part.Buffer);
            gl.EnableVertexAttribArray((uint)part.Place);
            var isBytes = part.Kind == VertexKind.Bytes4;
            gl.VertexAttribPointer((uint)part.Place, isBytes ? 4 : (int)part.Kind + 1, isBytes ? VertexAttribPointerType.UnsignedByte : VertexAttribPointerType.Float,
                isBytes, (uint)part.Stride, (void*)part.Offset);
            if (part.IsPerInstance) gl.VertexAttribDivisor((uint)part.Place, 1);
        }

        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, (uint)indexBuffer);
        return (int)made;
    }

    public void DeleteVertices(int array)
    {
        if (vertices == array) vertices = 0;
        gl.DeleteVertexArray((uint)array);
    }

    public int MakeProgram(string name, string vertex, string fragment, List<Uniform> uniforms)
    {
        var made = gl.CreateProgram();
        var parts = (Compile(name, ShaderType.VertexShader, vertex), Compile(name, ShaderType.FragmentShader, fragment));
        gl.AttachShader(made, parts.Item1);
        gl.AttachShader(made, parts.Item2);
        gl.LinkProgram(made);
        if (gl.GetProgram(made, ProgramPropertyARB.LinkStatus) == 0)
            throw new AssetException($"The parts of shader '{name}' do not fit together: {gl.GetProgramInfoLog(made)}");

        gl.DeleteShader(parts.Item1);
        gl.DeleteShader(parts.Item2);
        gl.UseProgram(made);
        program = (int)made;
        var units = 0;
        for (uint i = 0, count = (uint)gl.GetProgram(made, ProgramPropertyARB.ActiveUniforms); i < count; i++)
        {
            var uniform = gl.GetActiveUniform(made, i, out var length, out var type);
            var plain = uniform.Replace("[0]", "");
            var kind = type switch
            {
                UniformType.Float => UniformKind.Float,
                UniformType.FloatVec2 => UniformKind.Vector2,
                UniformType.FloatVec3 => UniformKind.Vector3,
                UniformType.FloatVec4 => UniformKind.Vector4,
                UniformType.FloatMat4 => UniformKind.Matrix,
                UniformType.Int or UniformType.Bool => UniformKind.Int,
                UniformType.Sampler2D or UniformType.Sampler2DShadow => UniformKind.Texture,
                _ => throw new NotSupportedException($"Shader '{name}' has a uniform '{plain}' of the kind {type}, which no material can give."),
            };
            var place = gl.GetUniformLocation(made, uniform);
            var unit = kind == UniformKind.Texture ? units++ : -1;
            if (unit >= 0) gl.Uniform1(place, unit);
            uniforms.Add(new Uniform(plain, place, kind, length, unit));
        }

        return (int)made;
    }

    public void DeleteProgram(int id) => gl.DeleteProgram((uint)id);

    public void UseTarget(int target, int x, int y, int width, int height)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, (uint)target);
        gl.Viewport(x, y, (uint)width, (uint)height);
        if (target == limitedTarget)
        {
            var (right, top) = (Math.Min(x + width, limit.X + limit.Width), Math.Min(y + height, limit.Y + limit.Height));
            (x, y) = (Math.Max(x, limit.X), Math.Max(y, limit.Y));
            (width, height) = (Math.Max(0, right - x), Math.Max(0, top - y));
        }

        gl.Scissor(x, y, (uint)width, (uint)height);
        gl.Enable(EnableCap.ScissorTest);
    }

    public void Limit(int target, (int X, int Y, int Width, int Height)? part) => (limitedTarget, limit) = part is { } known ? (target, known) : (-1, default);

    public void Clear(Vector4? color, bool depth)
    {
        if (depth && state is not { WritesDepth: true })
        {
            gl.DepthMask(true);
            state = null;
        }

        if (color is { } value) gl.ClearColor(value.X, value.Y, value.Z, value.W);
        gl.Clear((color is null ? 0 : ClearBufferMask.ColorBufferBit) | (depth ? ClearBufferMask.DepthBufferBit : 0));
    }

    public void UseProgram(int id)
    {
        if (program == id) return;

        gl.UseProgram((uint)id);
        program = id;
    }

    public void SetUniform(in Uniform uniform, ReadOnlySpan<float> values)
    {
        fixed (float* start = values)
            switch (uniform.Kind)
            {
                case UniformKind.Float: gl.Uniform1(uniform.Place, (uint)uniform.Count, start); break;
                case UniformKind.Vector2: gl.Uniform2(uniform.Place, (uint)uniform.Count, start); break;
                case UniformKind.Vector3: gl.Uniform3(uniform.Place, (uint)uniform.Count, start); break;
                case UniformKind.Vector4: gl.Uniform4(uniform.Place, (uint)uniform.Count, start); break;
                case UniformKind.Matrix: gl.UniformMatrix4(uniform.Place, (uint)uniform.Count, false, start); break;
                case UniformKind.Int: gl.Uniform1(uniform.Place, (int)values[0]); break;
            }
    }

    public void BindTexture(int unit, int texture)
    {
        if (boundTextures[unit] == texture) return;

        Activate(unit);
        boundTextures[unit] = texture;
        gl.BindTexture(TextureTarget.Texture2D, (uint)texture);
    }

    /// <summary>On a unit that no shader reads from: the others may be bound for the next draw already.</summary>
    private void BindForChange(int texture)
    {
        Activate(UnitForChanges);
        BindTexture(UnitForChanges, texture);
    }

    private void Activate(int unit)
    {
        if (activeUnit == unit) return;

        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        activeUnit = unit;
    }

    public void SetState(Blend blend, bool testsDepth, bool writesDepth, bool showsBacks)
    {
        if (state == (blend, testsDepth, writesDepth, showsBacks)) return;

        Switch(EnableCap.Blend, blend != Blend.None);
        if (blend == Blend.Multiply) gl.BlendFunc(BlendingFactor.DstColor, BlendingFactor.Zero);
        // Colours come premultiplied; added light has no alpha of its own.
        else gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Switch(EnableCap.DepthTest, testsDepth || writesDepth);
        gl.DepthFunc(testsDepth ? DepthFunction.Lequal : DepthFunction.Always);
        gl.DepthMask(writesDepth);
        Switch(EnableCap.CullFace, !showsBacks);
        state = (blend, testsDepth, writesDepth, showsBacks);
    }

    public void Draw(int array, in Triangles triangles)
    {
        if (vertices != array)
        {
            gl.BindVertexArray((uint)array);
            vertices = array;
        }

        var start = (void*)(triangles.FirstIndex * sizeof(int));
        if (triangles.Instances > 0)
            gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)triangles.IndexCount, DrawElementsType.UnsignedInt, start, (uint)triangles.Instances);
        else gl.DrawElements(PrimitiveType.Triangles, (uint)triangles.IndexCount, DrawElementsType.UnsignedInt, start);
    }

    public void Dispose() => gl.Dispose();

    private void Switch(EnableCap what, bool isOn)
    {
        if (isOn) gl.Enable(what);
        else gl.Disable(what);
    }

    private uint Compile(string name, ShaderType type, string text)
    {
        var shader = gl.CreateShader(type);
        gl.ShaderSource(shader, text);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new AssetException($"Shader '{name}' does not compile as {type}: {gl.GetShaderInfoLog(shader)}");
        return shader;
    }

    private void CheckFrame(string what)
    {
        var status = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (status != GLEnum.FramebufferComplete) throw new InvalidOperationException($"The graphics card cannot draw into a target of {what}: {status}.");
    }

    private static (InternalFormat Inner, Silk.NET.OpenGL.PixelFormat Outer, PixelType Type) FormatOf(PixelFormat format) => format switch
    {
        PixelFormat.Rgba8 => (InternalFormat.Rgba8, Silk.NET.OpenGL.PixelFormat.Rgba, PixelType.UnsignedByte),
        PixelFormat.Rgb8 => (InternalFormat.Rgb8, Silk.NET.OpenGL.PixelFormat.Rgb, PixelType.UnsignedByte),
        PixelFormat.Rg8 => (InternalFormat.RG8, Silk.NET.OpenGL.PixelFormat.RG, PixelType.UnsignedByte),
        PixelFormat.RgbaHalf => (InternalFormat.Rgba16f, Silk.NET.OpenGL.PixelFormat.Rgba, PixelType.HalfFloat),
        _ => (InternalFormat.R8, Silk.NET.OpenGL.PixelFormat.Red, PixelType.UnsignedByte),
    };
}
