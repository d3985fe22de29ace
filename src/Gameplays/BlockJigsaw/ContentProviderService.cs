using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

public interface IContentProviderSetup
{
    void Initialize(string contentPath);
}

public interface ILinesTextureContentProvider
{
    Texture GetLinesTexture();
}

public interface ITopPictureTextureProvider
{
    Texture GetTopPictureTexture();
}

public interface IPuzzleContentStatsProvider
{
    Bounds GetPuzzleBounds();
    Vector2 GetMaximumBoundingBox();
    Vector2 GetBiggestPieceBoundingBoxSize();
}

public interface IPiece3DDataProvider : IPieceMaterialsProvider
{
    Mesh GetMesh(int pieceId);
}

public interface IPieceIdsProvider
{
    IEnumerable<int> GetPieceIds();
}

public interface IPieceDestinationPositionProvider
{
    BoardPosition GetFinalPosition(int pieceId);
}

public interface IPieceNeighboursProvider
{
    IEnumerable<int> GetNeighbours(int pieceId);
}

/// <summary>The puzzle of the open art. It goes with the scene, as its meshes and textures do.</summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ContentProviderService : OrvaneObject,
    IContentProviderSetup, ILinesTextureContentProvider, IPuzzleContentStatsProvider, IPiece3DDataProvider, IPieceIdsProvider,
    IPieceDestinationPositionProvider, IPieceNeighboursProvider, ITopPictureTextureProvider
{
    private BasicContentDataProvider content = null!;

    public Material GetTopSurfaceMaterial() => content.GetTopSurfaceMaterial();
    public Material GetExtrudeMaterial() => content.GetExtrudeMaterial();
    public Material GetTopSurfaceTransparencyMaterial() => content.GetTopSurfaceTransparencyMaterial();
    public Material GetTopSurfaceWithAnimationMaterial() => content.GetTopSurfaceWithAnimationMaterial();
    public Material GetTopSurfaceTransparentMaterial() => content.GetTopSurfaceTransparentMaterial();
    public Material GetExtrudeTransparentMaterial() => content.GetExtrudeTransparentMaterial();

    public void Initialize(string contentPath) => content = new BasicContentDataProvider(contentPath);
    public Texture GetLinesTexture() => content.GetLinesTexture();
    public Texture GetTopPictureTexture() => content.GetTopPictureTexture();
    public Bounds GetPuzzleBounds() => content.GetPuzzleBounds();
    public Vector2 GetMaximumBoundingBox() => content.GetMaximumBoundingBox();
    public Vector2 GetBiggestPieceBoundingBoxSize() => content.GetBiggestPieceBoundingBoxSize();
    public Mesh GetMesh(int pieceId) => content.GetMesh(new PieceID(pieceId));
    public IEnumerable<int> GetPieceIds() => content.GetPieceIDs().Select(id => id.Value);
    public BoardPosition GetFinalPosition(int pieceId) => new(content.GetSlotPosition(new PieceID(pieceId)));
    public IEnumerable<int> GetNeighbours(int pieceId) => content.GetPieceNeighbours(new PieceID(pieceId)).Select(id => id.Value);
}
