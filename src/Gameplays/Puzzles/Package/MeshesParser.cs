namespace Orvane.Gameplays.Puzzles.Pjd;

/// <summary>The geometry of a whole puzzle.</summary>
public sealed class MeshData(List<MeshWithMarkers> meshesWithMarkers, Mesh outlineMesh, Bounds bounds)
{
    public List<MeshWithMarkers> MeshesWithMarkers { get; } =
        meshesWithMarkers.Count > 0 ? meshesWithMarkers : throw new ArgumentException("Is null or empty", nameof(meshesWithMarkers));

    public Mesh OutlineMesh => outlineMesh;
    public Bounds Bounds => bounds;
}

public static class MeshesParser
{
    /// <summary>How far a piece stands out of the board.</summary>
    public const float PieceHeight = 0.015f;

    private const float AveragePieceSize = 0.1f;

    // Cutting an outline into triangles takes the square of its points, or longer. Ours have 250 at most, and the squares of a puzzle sum up to 9 million.
    private const int MostPoints = 2000;
    private const long LargestSum = 300_000_000;
    private const int MostPieces = 5000;

    public static MeshData Parse(Stream? stream)
    {
        if (stream.IsNullOrEmpty()) throw new ArgumentException("Array is null or empty!");

        var set = new MeshDataSet();
        set.Load(stream);
        if (set.Meshes.Count > MostPieces) throw new InvalidDataException($"A puzzle of {set.Meshes.Count} pieces is too large.");
        if (set.Meshes.FindIndex(piece => !IsPiece(piece)) is >= 0 and var bad)
            throw new InvalidDataException($"The outline at position {bad} has no area, or more than {MostPoints} points.");

        if (set.Meshes.Sum(piece => (long)piece.Vertices.Length * piece.Vertices.Length) > LargestSum)
            throw new InvalidDataException("The outlines of the pieces have too many points.");

        var builder = new MeshBuilder(set, AveragePieceSize);
        List<MeshWithMarkers> pieces = [.. set.Meshes.Select((_, i) => builder.BuildPieceMesh(i, PieceHeight))];
        return new MeshData(pieces, builder.BuildOutlineOfAllPieces(), builder.Bounds);
    }

    private static bool IsPiece(PuzzleMeshData piece) =>
        piece.Vertices.Length is >= 3 and <= MostPoints && piece.GetMeshBounds() is { Width: > 0, Height: > 0 };
}
