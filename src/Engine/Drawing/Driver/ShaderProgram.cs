using System.Numerics;
using System.Runtime.InteropServices;

namespace Orvane.Engine.Drawing;

/// <summary>A compiled shader, and what its inputs held last.</summary>
internal sealed class ShaderProgram
{
    private static readonly Vector4 NoTiling = new(1, 1, 0, 0);

    private readonly DriverHandle handle;
    private readonly List<Uniform> pass = [];
    private readonly List<(Uniform Uniform, int Property, int TextureOf)> own = [];
    private readonly Uniform? world;
    private readonly HashSet<int> blackByDefault;
    private (int Material, int Overrides) lastVersions;
    private int lastPass;

    private ShaderProgram(IDrawingDriver driver, ShaderSource source, ProgramKind kind)
    {
        List<Uniform> uniforms = [];
        handle = new DriverHandle(driver, DriverHandle.Kind.Program, driver.MakeProgram(source.Name, source.Vertex(kind), source.Fragment(kind), uniforms));
        blackByDefault = source.BlackByDefault;
        foreach (var uniform in uniforms)
        {
            if (uniform.Name == "World") world = uniform;
            else if (uniform.Name[0] != '_') pass.Add(uniform);
            else own.Add((uniform, Shader.PropertyId(uniform.Name), uniform.Name.EndsWith("_Pixels", StringComparison.Ordinal) ? Shader.PropertyId(uniform.Name[..^7]) : 0));
        }
    }

    /// <summary>Lets the material's program draw for this pass.</summary>
    public static void Use(IDrawingDriver driver, PassValues values, Material material, MaterialValues? overrides, in Matrix4x4 place, bool hasRoundMask = false)
    {
        var programs = material.Shader.Programs;
        var kind = new ProgramKind(material.Variant, hasRoundMask);
        if (!programs.TryGetValue(kind, out var program) || !ReferenceEquals(program.handle.Driver, driver))
            programs[kind] = program = new ShaderProgram(driver, material.Shader.Source, kind);
        program.Set(driver, values, material, overrides, place);
    }

    private void Set(IDrawingDriver driver, PassValues values, Material material, MaterialValues? overrides, in Matrix4x4 place)
    {
        driver.UseProgram(handle.Id);
        if (lastPass != values.Id)
        {
            lastPass = values.Id;
            foreach (var uniform in pass) values.Set(driver, uniform);
        }
        else values.Bind(driver, pass);

        var versions = (material.Version, overrides?.Version ?? 0);
        var isKnown = lastVersions == versions;
        lastVersions = versions;
        foreach (var (uniform, property, textureOf) in own)
        {
            if (uniform.Kind == UniformKind.Texture) driver.BindTexture(uniform.Unit, SurfaceCopies.Get(TextureFor(property, material, overrides), driver));
            else if (!isKnown) SetValue(driver, uniform, property, textureOf, material, overrides);
        }

        if (world is { } uniformOfPlace) driver.SetUniform(uniformOfPlace, AsFloats(in place));
    }

    internal static ReadOnlySpan<float> AsFloats<T>(in T value) where T : struct =>
        MemoryMarshal.Cast<T, float>(MemoryMarshal.CreateReadOnlySpan(in value, 1));

    private void SetValue(IDrawingDriver driver, in Uniform uniform, int property, int textureOf, Material material, MaterialValues? overrides)
    {
        Vector4 value;
        if (textureOf != 0)
        {
            var surface = TextureFor(textureOf, material, overrides);
            value = new Vector4(surface.Width, surface.Height, 1f / surface.Width, 1f / surface.Height);
        }
        else if (overrides is null || !overrides.TryGet(property, out value))
        {
            if (!material.Values.TryGet(property, out value))
                value = uniform.Name.EndsWith("_ST", StringComparison.Ordinal) ? NoTiling : material.Shader.Source.Defaults.GetValueOrDefault(property);
        }

        driver.SetUniform(uniform, AsFloats(in value));
    }

    private Surface TextureFor(int property, Material material, MaterialValues? overrides)
    {
        var texture = overrides is not null && overrides.HasTexture(property) ? overrides.GetTexture(property) : material.Values.GetTexture(property);
        return texture != null ? texture : blackByDefault.Contains(property) ? Texture.Black : Texture.White;
    }
}
