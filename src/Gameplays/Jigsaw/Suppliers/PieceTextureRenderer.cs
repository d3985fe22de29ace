namespace Orvane.Gameplays.Jigsaw;

public interface IPieceTextureRenderer
{
    RenderTextureWithScale Render(PieceID id, int textureSize);
}

/// <summary>Takes the picture of a piece for its shadow, from a copy that is gone before the next one is taken.</summary>
public sealed class PieceTextureRenderer(IPiece3DFactory pieces, Camera camera, Vector2 maximumBoundingBox) : IPieceTextureRenderer, IDisposable
{
    private readonly SilhouetteRenderer silhouette = new(camera, maximumBoundingBox);

    public RenderTextureWithScale Render(PieceID id, int textureSize)
    {
        var copy = pieces.Create(id).Node;
        var picture = silhouette.Render(copy, textureSize);
        EngineObject.DestroyNow(copy);
        return picture;
    }

    public void Dispose() => silhouette.Dispose();
}
