using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>What all shaders of one camera's picture know: where it looks from, and the lights.</summary>
internal sealed class PassValues
{
    private static int lastId;
    private readonly Vector4[] lightDirections = new Vector4[3];
    private readonly Vector4[] lightColors = new Vector4[3];
    private readonly Vector4[] spot = new Vector4[2];
    private Matrix4x4 viewProjection;
    private Matrix4x4 shadowProjection;
    private Vector3 eye;
    private float hasShadows;
    private int shadowMap;

    public int Id { get; private set; }

    public void Begin(in Matrix4x4 projection, Vector3 from)
    {
        Id = ++lastId;
        viewProjection = projection;
        eye = from;
        hasShadows = 0;
        shadowMap = 0;
    }

    /// <summary>Takes the two strongest directional lights and the first spot, and the shadows of the first.</summary>
    public void TakeLights(List<Light> lights, int shadowTexture, in Matrix4x4 shadowView)
    {
        Array.Clear(lightColors);
        var suns = 0;
        foreach (var light in lights)
        {
            var color = light.Color.ToLinear() * light.Strength;
            if (light.Kind == LightKind.Directional && suns < 2)
            {
                lightDirections[suns] = new Vector4(-light.Node.Forward, 0);
                lightColors[suns++] = color.ToVector();
            }
            else if (light.Kind == LightKind.Spot && lightColors[2] == default)
            {
                lightDirections[2] = new Vector4(-light.Node.Forward, MathF.Cos(float.DegreesToRadians(light.Angle / 2)));
                lightColors[2] = color.ToVector();
                spot[0] = new Vector4(light.Node.Position, light.Range);
            }
        }

        (shadowMap, shadowProjection, hasShadows) = (shadowTexture, shadowView, shadowTexture == 0 ? 0 : 1);
    }

    /// <summary>Binds what other programs may have replaced since.</summary>
    public void Bind(IDrawingDriver driver, List<Uniform> uniforms)
    {
        foreach (var uniform in uniforms)
            if (uniform.Kind == UniformKind.Texture) driver.BindTexture(uniform.Unit, shadowMap);
    }

    public void Set(IDrawingDriver driver, in Uniform uniform)
    {
        switch (uniform.Name)
        {
            case "ViewProjection": driver.SetUniform(uniform, ShaderProgram.AsFloats(in viewProjection)); break;
            case "Eye": driver.SetUniform(uniform, ShaderProgram.AsFloats(in eye)); break;
            case "LightDirections": driver.SetUniform(uniform, System.Runtime.InteropServices.MemoryMarshal.Cast<Vector4, float>(lightDirections)); break;
            case "LightColors": driver.SetUniform(uniform, System.Runtime.InteropServices.MemoryMarshal.Cast<Vector4, float>(lightColors)); break;
            case "SpotPlace": driver.SetUniform(uniform, ShaderProgram.AsFloats(in spot[0])); break;
            case "AmbientLight":
                var ambient = Renderer.Ambient.ToLinear().ToVector();
                driver.SetUniform(uniform, ShaderProgram.AsFloats(in ambient));
                break;
            case "ShadowProjection": driver.SetUniform(uniform, ShaderProgram.AsFloats(in shadowProjection)); break;
            case "HasShadows": driver.SetUniform(uniform, [hasShadows]); break;
            case "ShadowMap": driver.BindTexture(uniform.Unit, shadowMap); break;
            default: throw new InvalidOperationException($"A shader asks for '{uniform.Name}', which no pass knows; names of materials begin with '_'.");
        }
    }
}
