namespace Orvane.Gameplays.Jigsaw;

public interface IPieceTextureRenderer
{
    RenderTextureWithScale Render(PieceID id, int textureSize);
}

/// <summary>Takes the picture of a piece for its shadow, from a copy that is gone before the next one is taken.</summary>
public sealed class PieceTextureRenderer(IPiece3DFactory pieces, Camera camera, Vector2 maximumBoundingBox) : IPieceTextureRenderer, IDisposable
{
    // One piece may be in the hand while others fly back to the tray.
    private const int PiecesInTheAir = 4;

    private readonly SilhouetteRenderer[] silhouettes = [.. Enumerable.Range(0, PiecesInTheAir).Select(_ => new SilhouetteRenderer(camera, maximumBoundingBox))];
    private int taken;

    public RenderTextureWithScale Render(PieceID id, int textureSize)
    {
        var copy = pieces.Create(id).Node;
        var picture = silhouettes[taken++ % PiecesInTheAir].Render(copy, textureSize);
        EngineObject.DestroyNow(copy);
        return picture;
    }

    public void Dispose() => Array.ForEach(silhouettes, static silhouette => silhouette.Dispose());
}
