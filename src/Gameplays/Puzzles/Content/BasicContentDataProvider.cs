using System.ComponentModel;
using Orvane.Content;

namespace Orvane.Gameplays.Puzzles;

/// <summary>Reads a package whole, and answers all questions about its puzzle.</summary>
public sealed class BasicContentDataProvider :
    IAllPieceIDsProvider, ILabelOnGroundPositionProvider, IPiece3DContentDataProvider, ISlotPositionProvider, ILinesContentDataProvider,
    IContentStatsProvider, IPieceLabelsProvider, IPaperMaskContentDataProvider, IPremiumShapeProvider, IPremiumOutlineProvider,
    IPieceNeighbourProvider, IColorProvider, ITopPictureProvider
{
    private readonly ContentProvider content;
    private readonly Dictionary<PieceID, PieceData> pieces;

    /// <param name="filePath">An enciphered ".epjd", or a plain archive under any other extension.</param>
    public BasicContentDataProvider(string filePath)
    {
        var package = new ContentDataDecrypt<ContentProvider>(filePath, ContentSecretKeys.Load().EpjdDecryptionKey, new Pjd.PjdContentParser());
        content = package.GetContentData(".epjd");
        pieces = content.PuzzleData.Pieces.ToDictionary(piece => piece.ID);
        ContentKeeper.Keep(content);
    }

    public Material GetTopSurfaceMaterial() => content.MaterialsData.TopSurfaceMaterial;
    public Material GetExtrudeMaterial() => content.MaterialsData.ExtrudeMaterial;
    public Material GetTopSurfaceTransparencyMaterial() => content.MaterialsData.TopSurfaceTransparencyMaterial;
    public Material GetTopSurfaceWithAnimationMaterial() => content.MaterialsData.TopSurfaceMaterialWithAnimation;
    public Material GetTopSurfaceTransparentMaterial() => content.MaterialsData.TopSurfaceTransparentMaterial;
    public Material GetExtrudeTransparentMaterial() => content.MaterialsData.ExtrudeTransparentMaterial;

    public List<PieceID> GetPieceIDs() => [.. content.PuzzleData.Pieces.Select(piece => piece.ID)];
    public int GetCount() => pieces.Count;
    public Vector3 GetPosition(PieceID id) => pieces[id].LabelPositionOnPuzzle;
    public Mesh GetMesh(PieceID id) => pieces[id].Mesh;
    public Vector3 GetSlotPosition(PieceID id) => pieces[id].PositionOnPuzzle;
    public string GetLabel(PieceID id) => id.ToString();

    public Bounds GetPuzzleBounds() => content.PuzzleData.Bounds;
    public int GetPiecesCount() => pieces.Count;
    public Vector2 GetBiggestPieceBoundingBoxSize() => content.PuzzleData.MaxPieceSize;
    public Vector2 GetSmallestPieceBoundingBoxSize() => content.PuzzleData.MinPieceSize;
    public Vector2 GetAveragePieceBoundingBoxSize() => content.PuzzleData.AvgPieceSize;
    public Vector2 GetMaximumBoundingBox() => content.PuzzleData.MaxBoundingBox;

    public Texture GetTopPictureTexture() => content.TexturesData.TopPicture;
    public Texture GetLinesTexture() => content.TexturesData.Lines;
    public bool HasPaperMaskTexture() => content.TexturesData.HasPaperMaskTexture;
    public Texture? GetPaperMaskTexture() => content.TexturesData.PaperMask;
    public Color GetColor(ColorType type) => type == ColorType.Extrude ? content.ExtrudeColor : throw new InvalidEnumArgumentException(type.ToString());

    public List<PremiumShape> GetAllPremiumShapes() => content.PremiumData.GetAllPremiumShapes();
    public List<PieceID> GetPiecesInPremiumShape(PremiumShapeID id) => content.PremiumData.GetPiecesInPremiumShape(id);
    public List<Vector3> GetOutlineOfPremiumShape(PremiumShapeID id) => content.PremiumData.GetOutlineOfPremiumShape(id);
    public List<PieceID> GetPieceNeighbours(PieceID id) => content.NeighboursData.GetPieceNeighbours(id);
}
