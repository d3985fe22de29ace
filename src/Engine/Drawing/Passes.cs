using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>Draws whole surfaces through a material: copies, blurs and the like.</summary>
public static class Passes
{
    private static readonly Dictionary<string, Material> Known = [];
    private static readonly PassValues Values = new();
    private static Mesh? cover;

    /// <summary>Copies a surface into a target, through a material if one is given.</summary>
    /// <param name="scale">The part of the source that is shown; a negative height turns it upside down.</param>
    public static void Copy(Surface source, RenderTarget target, Material? material = null, Vector2? scale = null, Vector2? offset = null)
    {
        var through = material != null ? material : Get("Copy");
        var before = through.MainTexture;
        through.MainTexture = source;
        var (size, start) = (scale ?? Vector2.One, offset ?? Vector2.Zero);
        through.SetTextureScale("_MainTex", size);
        through.SetTextureOffset("_MainTex", start);
        Draw(Renderer.Driver, through, SurfaceCopies.GetFrame(target, Renderer.Driver), 0, 0, target.Width, target.Height);
        target.Version++;
        through.MainTexture = before;
        through.SetTextureScale("_MainTex", Vector2.One);
        through.SetTextureOffset("_MainTex", Vector2.Zero);
    }

    /// <summary>Blurs a surface into a target of the same look, softer with each round.</summary>
    public static void Blur(Surface source, RenderTarget target, float size, int rounds = 3)
    {
        var blur = Get("Blur");
        var other = RenderTarget.Borrow(target.Width, target.Height);
        Copy(source, target);
        for (var round = 0; round < rounds; round++)
        {
            blur.SetFloat("_BlurSize", size * (round + 1));
            Copy(target, other, blur);
            Copy(other, target);
        }

        RenderTarget.GiveBack(other);
    }

    internal static Material Get(string shader)
    {
        if (!Known.TryGetValue(shader, out var material)) Known[shader] = material = new Material(shader);
        return material;
    }

    internal static void Draw(IDrawingDriver driver, Material material, int frame, int x, int y, int width, int height)
    {
        if (cover is null)
        {
            cover = new Mesh("Cover");
            cover.SetPoints([new Vector3(-1, -1, 0), new Vector3(-1, 1, 0), new Vector3(1, 1, 0), new Vector3(1, -1, 0)]);
            cover.SetUv(0, [Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX]);
            cover.SetTriangles([0, 1, 2, 0, 2, 3]);
        }

        Values.Begin(Matrix4x4.Identity, default);
        driver.UseTarget(frame, x, y, width, height);
        ShaderProgram.Use(driver, Values, material, null, Matrix4x4.Identity);
        driver.SetState(material.Shader.Source.State.Blend, testsDepth: false, writesDepth: false, showsBacks: true);
        driver.Draw(MeshBuffers.Of(cover, driver).Vertices, new Triangles(0, 6));
        driver.FinishTarget(frame);
    }
}
