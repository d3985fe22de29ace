namespace Orvane.Gameplays.Puzzles;

/// <summary>Takes the picture of all pieces that lie, from which the ground makes their shade.</summary>
public interface ICombinedAmbientOcclusionRenderer : IDisposable
{
    RenderTextureWithScale Render(int furtherLayers = 0);
}

internal sealed class AmbientOcclusionRenderer(Camera camera, Bounds bounds) : ICombinedAmbientOcclusionRenderer
{
    public const float PaddingFactor = 1.1f;

    // The shade is read four and eight times coarser still; 2048 would cost sixteen times as much with every piece.
    private const int TextureSize = 512;

    private readonly CameraRendererOnSingleTexture renderer = new(new CameraRenderer(camera));

    public RenderTextureWithScale Render(int furtherLayers = 0)
    {
        var mask = camera.Mask;
        camera.Mask |= furtherLayers;
        var picture = renderer.Render(bounds, TextureSize, PaddingFactor);
        camera.Mask = mask;
        return picture;
    }

    public void Dispose() => renderer.Dispose();
}
