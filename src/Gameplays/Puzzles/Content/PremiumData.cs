using Orvane.Gameplays.Puzzles.Pjd;

namespace Orvane.Gameplays.Puzzles;

/// <summary>The special shapes of a puzzle and their outlines on the board; the id of both is their place in the configuration.</summary>
public sealed class PremiumData(PremiumOutlineProvider outlines, PremiumShapeProvider shapes)
{
    public List<PremiumShape> GetAllPremiumShapes() => shapes.GetAllPremiumShapes();
    public List<PieceID> GetPiecesInPremiumShape(PremiumShapeID id) => shapes.GetPiecesInPremiumShape(id);
    public List<Vector3> GetOutlineOfPremiumShape(PremiumShapeID id) => outlines.GetOutlineOfPremiumShape(id);
}

public sealed class PremiumShapeProvider(IReadOnlyList<PremiumShape> shapes) : IPremiumShapeProvider
{
    public List<PremiumShape> GetAllPremiumShapes() => [.. shapes];

    public List<PieceID> GetPiecesInPremiumShape(PremiumShapeID id) => [.. shapes.FirstOrDefault(shape => shape.ID == id).Pieces ?? []];
}

public static class PremiumShapesCalculator
{
    /// <summary>A shape that names a position beyond the pieces keeps its id, and has none.</summary>
    public static List<PremiumShape> GetPremiumShapes(IReadOnlyList<int[]> shapes, IReadOnlyList<PieceData> pieces) =>
    [
        .. shapes.Select((positions, id) => new PremiumShape(
            new PremiumShapeID(id), positions.Any(position => position >= pieces.Count) ? [] : [.. positions.Select(position => pieces[position].ID)])),
    ];
}

public sealed record PremiumShapeOutline(PremiumShapeID ID, IReadOnlyList<Vector3> Outline);

public sealed class PremiumOutlineProvider(IReadOnlyList<PremiumShapeOutline> outlines) : IPremiumOutlineProvider
{
    public List<Vector3> GetOutlineOfPremiumShape(PremiumShapeID id) => outlines.FirstOrDefault(outline => outline.ID == id) is { } found
        ? [.. found.Outline]
        : throw new ArgumentException($"Cannot find outline of premium shape with PremiumShapeID {id.Value}");
}

public static class PremiumOutlinesCalculator
{
    public static List<PremiumShapeOutline> ConstructFromOutlinesData(IReadOnlyList<OutlineData> outlines, IReadOnlyList<PieceData> pieces) =>
    [
        .. outlines.Select((outline, id) =>
            new PremiumShapeOutline(new PremiumShapeID(id), [.. outline.Ranges.SelectMany(range => Stretch(pieces[range.PositionOnList], range))])),
    ];

    private static IEnumerable<Vector3> Stretch(PieceData piece, OutlineRange range)
    {
        var top = piece.Mesh.Submeshes[PuzzlePieceMeshValidator.SURFACE_SUB_MESH_ID];
        if (top.VertexCount < range.Start || top.VertexCount < range.End || range.Start == range.End) yield break;

        ArgumentOutOfRangeException.ThrowIfNegative(range.Start);
        for (var step = 0; step < top.VertexCount; step++)
        {
            var index = (range.Start + step) % top.VertexCount;
            yield return piece.Mesh.Points[top.FirstVertex + index] + piece.PositionOnPuzzle;
            if (index == range.End) yield break;
        }
    }
}
