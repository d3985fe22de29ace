namespace Orvane.Gameplays.Puzzles;

/// <summary>A picture taken from above, and the width and depth of the board that it shows.</summary>
public record struct RenderTextureWithScale(RenderTarget? RenderTexture, Vector2 Scale)
{
    public readonly bool HasTexture => RenderTexture != null;

    public void Clear()
    {
        EngineObject.Destroy(RenderTexture);
        RenderTexture = null;
    }
}

/// <summary>Takes pictures of a part of the board with an orthographic camera that looks straight down.</summary>
public sealed class CameraRenderer(Camera camera)
{
    /// <param name="size">The pixels of the longer side.</param>
    public RenderTextureWithScale Render(int size, Bounds bounds, float paddingFactor)
    {
        var area = bounds.Size.OnBoard();
        var (width, height) = area.X > area.Y ? (size, (int)(size * area.Y / area.X)) : ((int)(size * area.X / area.Y), size);
        return Render(new RenderTarget(Math.Max(1, width), Math.Max(1, height), hasDepth: false, mipmaps: true), bounds, paddingFactor);
    }

    public RenderTextureWithScale Render(RenderTarget texture, Bounds bounds, float paddingFactor)
    {
        camera.Size = bounds.Extents.Z * paddingFactor;
        camera.Node.Position = bounds.Center - camera.Node.Forward;
        camera.Target = texture;
        camera.Render();
        camera.Target = null;
        return new RenderTextureWithScale(texture, bounds.Size.OnBoard() * paddingFactor);
    }
}

/// <summary>Takes every picture into the texture of the first one.</summary>
public sealed class CameraRendererOnSingleTexture(CameraRenderer renderer) : IDisposable
{
    private RenderTextureWithScale picture;

    public RenderTextureWithScale Render(Bounds bounds, int size, float paddingFactor) =>
        picture = picture.HasTexture ? renderer.Render(picture.RenderTexture!, bounds, paddingFactor) : renderer.Render(size, bounds, paddingFactor);

    public void Dispose() => picture.Clear();
}
