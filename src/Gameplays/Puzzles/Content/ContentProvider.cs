namespace Orvane.Gameplays.Puzzles;

/// <summary>A puzzle as both jigsaws see it.</summary>
public sealed record ContentProvider(
    PuzzleData PuzzleData, Mesh Outline, Color ExtrudeColor, MaterialsData MaterialsData, TexturesData TexturesData, PremiumData PremiumData,
    NeighboursData NeighboursData)
{
    public static ContentProvider CreateInstance(Pjd.Files files)
    {
        var (meshes, picture, lines, config, paperMask) = files;
        if (config.Clusters.Count < meshes.MeshesWithMarkers.Count
            || config.Clusters.Take(meshes.MeshesWithMarkers.Count).CountBy(id => id).Any(id => id.Value > 1))
            throw new ArgumentException($"The clusters do not give each of the {meshes.MeshesWithMarkers.Count} pieces a number of its own.");

        List<PieceData> pieces =
            [.. meshes.MeshesWithMarkers.Zip(config.Clusters, (piece, id) => new PieceData(piece.Mesh, id, piece.Pivot, piece.LabelPoint))];
        var premium = new PremiumData(
            new PremiumOutlineProvider(PremiumOutlinesCalculator.ConstructFromOutlinesData(config.Outlines, pieces)),
            new PremiumShapeProvider(PremiumShapesCalculator.GetPremiumShapes(config.PremiumShapes, pieces)));
        return new ContentProvider(
            new PuzzleData(pieces, meshes.Bounds), meshes.OutlineMesh, config.ExtrudeColor, CreateMaterials(picture, config.ExtrudeColor),
            new TexturesData(lines, paperMask, picture), premium, new NeighboursData(NeighboursParser.Parse(config.Neighbours, pieces)));
    }

    private static MaterialsData CreateMaterials(Texture picture, Color extrudeColor) => new MaterialsDataProvider(
        new TopSurfaceMaterialProvider(picture, "piece_top_surface_material"),
        new ExtrudeMaterialProvider(extrudeColor, "piece_extrude_with_ao_material"),
        new TopSurfaceTransparencyMaterialProvider(picture, "piece_top_surface_transparency_material"),
        new TopSurfaceMaterialProvider(picture, "piece_top_surface_material_with_animation"),
        new ExtrudeMaterialProvider(extrudeColor, "piece_extrude_with_ao_material_transparent"),
        new TopSurfaceMaterialProvider(picture, "piece_top_surface_ghost")).GetData();
}

/// <param name="PositionOnPuzzle">Its slot: where the mesh's origin lies when the piece is in place.</param>
public sealed record PieceData(Mesh Mesh, int PieceID, Vector3 PositionOnPuzzle, Vector3 LabelPositionOnPuzzle)
{
    public PieceID ID { get; } = new(PieceID);
}

public sealed record TexturesData(Texture Lines, Texture? PaperMask, Texture TopPicture)
{
    public bool HasPaperMaskTexture => PaperMask is not null;
}

/// <summary>The pieces in the order of the package, and their sizes on the board.</summary>
public sealed class PuzzleData
{
    public PuzzleData(IReadOnlyList<PieceData> pieces, Bounds bounds)
    {
        (Pieces, Bounds) = (pieces.Count > 0 ? pieces : throw new ArgumentException("A puzzle needs pieces."), bounds);
        foreach (var size in pieces.Select(piece => piece.Mesh.Bounds.Size.OnBoard()))
        {
            if (Vector2.LessThanAll(size, MinPieceSize)) MinPieceSize = size;
            if (Vector2.GreaterThanAll(size, MaxPieceSize)) MaxPieceSize = size;
            MaxBoundingBox = Vector2.Max(MaxBoundingBox, size);
            AvgPieceSize += size / pieces.Count;
        }
    }

    public IReadOnlyList<PieceData> Pieces { get; }
    public Bounds Bounds { get; }

    /// <summary>The size of a real piece: a later one counts only if it is smaller both ways.</summary>
    public Vector2 MinPieceSize { get; } = Vector2.PositiveInfinity;

    /// <summary>The size of a real piece: a later one counts only if it is larger both ways.</summary>
    public Vector2 MaxPieceSize { get; } = Vector2.NegativeInfinity;

    public Vector2 AvgPieceSize { get; }

    /// <summary>The box that every piece fits into.</summary>
    public Vector2 MaxBoundingBox { get; }
}

public static class PiecesDataConverter
{
    public static List<PieceData> Convert(IReadOnlyList<Mesh> meshes, IReadOnlyList<int> numbers, IReadOnlyList<Vector3> positions) =>
        meshes.Count > 0 && meshes.Count == numbers.Count && meshes.Count == positions.Count
            ? [.. meshes.Select((mesh, i) => new PieceData(mesh, numbers[i], positions[i], positions[i]))]
            : throw new ArgumentException("Each piece needs one mesh, one number and one position.");
}
