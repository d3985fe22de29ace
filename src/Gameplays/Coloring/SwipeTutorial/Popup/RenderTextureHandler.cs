/*
 * Owns the render target of the drawing window: Create stores a new one, Destroy frees it and
 * clears the reference. Call Destroy before creating another, since Create only overwrites the
 * reference.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>What the player draws on.</summary>
public sealed class RenderTextureHandler
{
    private RenderTarget? _renderTexture;

    public RenderTarget? Texture => _renderTexture;

    public RenderTarget Create(int width, int height, int depth) => _renderTexture = new RenderTarget(width, height, hasDepth: depth > 0);

    public void Destroy()
    {
        EngineObject.DestroyNow(_renderTexture);
        _renderTexture = null;
    }
}
