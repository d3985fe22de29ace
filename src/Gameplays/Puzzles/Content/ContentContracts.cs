namespace Orvane.Gameplays.Puzzles;

public interface IAllPieceIDsProvider
{
    /// <summary>In the order of the package.</summary>
    List<PieceID> GetPieceIDs();

    int GetCount();
}

public interface ILabelOnGroundPositionProvider
{
    Vector3 GetPosition(PieceID id);
}

public interface IPieceLabelsProvider
{
    string GetLabel(PieceID id);
}

public interface ISlotPositionProvider
{
    Vector3 GetSlotPosition(PieceID id);
}

public interface IPiece3DContentDataProvider : IPieceMaterialsProvider
{
    Mesh GetMesh(PieceID id);
}

public interface ILinesContentDataProvider
{
    Texture? GetLinesTexture();
}

public interface IPaperMaskContentDataProvider
{
    bool HasPaperMaskTexture();
    Texture? GetPaperMaskTexture();
}

/// <summary>Sizes are x and z on the board.</summary>
public interface IContentStatsProvider
{
    Bounds GetPuzzleBounds();
    int GetPiecesCount();
    Vector2 GetBiggestPieceBoundingBoxSize();
    Vector2 GetSmallestPieceBoundingBoxSize();
    Vector2 GetAveragePieceBoundingBoxSize();
    Vector2 GetMaximumBoundingBox();
}

public interface IPremiumShapeProvider
{
    List<PremiumShape> GetAllPremiumShapes();
    List<PieceID> GetPiecesInPremiumShape(PremiumShapeID id);
}

public interface IPremiumOutlineProvider
{
    List<Vector3> GetOutlineOfPremiumShape(PremiumShapeID id);
}

public interface IPieceNeighbourProvider
{
    List<PieceID> GetPieceNeighbours(PieceID id);
}

public enum ColorType { Extrude = 0 }

public interface IColorProvider
{
    Color GetColor(ColorType type);
}

public interface ITopPictureProvider
{
    Texture GetTopPictureTexture();
}
