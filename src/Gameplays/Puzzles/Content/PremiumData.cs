using Orvane.Gameplays.Puzzles.Pjd;

namespace Orvane.Gameplays.Puzzles;

/// <summary>The special shapes of a puzzle and their outlines on the board; the id of both is their place in the configuration.</summary>
public sealed class PremiumData(Config config, IReadOnlyList<PieceData> pieces)
{
    private readonly List<PremiumShape> shapes = [.. config.PremiumShapes.Select((positions, id) =>
        new PremiumShape(new PremiumShapeID(id), positions.Any(position => position >= pieces.Count)
            ? [] : [.. positions.Select(position => pieces[position].ID)]))];

    private readonly List<Vector3[]> outlines =
        config.Outlines.ConvertAll(outline => outline.Ranges.SelectMany(range => Stretch(pieces[range.PositionOnList], range)).ToArray());

    public List<PremiumShape> GetAllPremiumShapes() => [.. shapes];

    public List<PieceID> GetPiecesInPremiumShape(PremiumShapeID id) => id.Value < shapes.Count ? [.. shapes[id.Value].Pieces] : [];

    public List<Vector3> GetOutlineOfPremiumShape(PremiumShapeID id) =>
        id.Value < outlines.Count
            ? [.. outlines[id.Value]] : throw new ArgumentException($"Cannot find outline of premium shape with PremiumShapeID {id.Value}");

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

/// <summary>Which pieces touch each other.</summary>
public sealed class NeighboursData(IReadOnlyList<int[]> positions, IReadOnlyList<PieceData> pieces)
{
    private readonly Dictionary<PieceID, PieceID[]> neighbours =
        positions.Index().ToDictionary(list => pieces[list.Index].ID, list => list.Item.Select(position => pieces[position].ID).ToArray());

    public List<PieceID> GetPieceNeighbours(PieceID id) => [.. neighbours.GetValueOrDefault(id, [])];
}
