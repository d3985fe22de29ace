namespace Orvane.Engine.Drawing;

/// <summary>A kind of look: the programs of the graphics card that all materials of this kind share.</summary>
public sealed class Shader : EngineObject
{
    private static readonly Dictionary<string, int> Ids = [];
    private static readonly Dictionary<string, Shader> Known = [];

    internal Shader(string name, ShaderSource source)
    {
        Name = name;
        Source = source;
    }

    internal ShaderSource Source { get; private set; }

    /// <summary>The programs by their kind, made at the first use.</summary>
    internal Dictionary<ProgramKind, ShaderProgram> Programs { get; } = [];

    /// <summary>The number of a property name, resolved once for quick access.</summary>
    public static int PropertyId(string property)
    {
        if (!Ids.TryGetValue(property, out var id)) Ids[property] = id = Ids.Count + 1;
        return id;
    }

    /// <summary>The shader of that name; none when there is no such file.</summary>
    public static Shader? Find(string name)
    {
        if (Known.TryGetValue(name, out var shader) && !shader.IsDestroyed) return shader;
        // The application's own shaders stand among its assets, the engine's in the program.
        shader = Assets.Load<Shader>($"Shaders/{name}") ?? (ShaderSource.Read(name) is { } source ? new Shader(name, source) : null);
        if (shader is not null) Known[name] = shader;
        return shader;
    }

    /// <summary>Takes a changed text; all materials show it from the next frame on.</summary>
    internal void Renew(ShaderSource source)
    {
        Source = source;
        Programs.Clear();
        Renderer.Refresh();
    }

    internal static Shader Get(string name) => Find(name) ?? throw new InvalidOperationException($"There is no shader '{name}'.");
}
