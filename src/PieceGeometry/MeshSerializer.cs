namespace Orvane.PieceGeometry;

/// <summary>Brings the flat meshes of a cut picture into the frame of the outline file.</summary>
public sealed class MeshSerializer
{
    private readonly List<MeshData> _meshes = [];

    public void AddMesh(Mesh mesh, Vector3 pivot) => AddMesh(mesh.Points.ToArray(), pivot);

    /// <summary>For work beside the main thread, where no meshes are made.</summary>
    public void AddMesh(Vector3[] points, Vector3 pivot) => _meshes.Add(new MeshData(points, pivot));

    public static short ConvertCoordinate(float value, float center, float scale) =>
        unchecked((short)(int)((value - center) / scale * 2 * short.MaxValue));

    /// <param name="uvRect">The part of the picture that the whole puzzle shows.</param>
    /// <param name="outlineBuilders">One for each mesh, in their order.</param>
    public MeshDataSet Serialize(Rect uvRect, IReadOnlyList<OutlineBuilder> outlineBuilders)
    {
        var puzzle = BoundsTracker.Of(_meshes.SelectMany(mesh => mesh.SourceMesh.Select(point => point + mesh.Pivot)));
        var size = Math.Max(puzzle.Width, puzzle.Height);
        var set = new MeshDataSet();
        foreach (var (i, builder) in outlineBuilders.Index())
        {
            var (points, pivot) = _meshes[i];
            Vector2[] outline = [.. builder.GetOutline().Select(point => (point + pivot).OnBoard())];
            var piece = BoundsTracker.Of(points.Select(point => point + pivot));
            var label = PolyLabel.Create(outline, Math.Max(piece.Width, piece.Height) / 1000);
            set.AddMesh(Convert(piece.MiddlePoint), Convert(new Vector2(label.X, label.Y)), [.. outline.Select(Convert)],
                Rect.FromCorners(InPicture(piece.Min), InPicture(piece.Max)));
        }

        return set;

        PuzzleMeshDataPoint Convert(Vector2 point) =>
            new(ConvertCoordinate(point.X, puzzle.MiddlePoint.X, size), ConvertCoordinate(point.Y, puzzle.MiddlePoint.Y, size));

        Vector2 InPicture(Vector2 point) =>
            uvRect.Min + uvRect.Size * Vector2.Clamp((point - puzzle.Min) / puzzle.BoundsRect.Size, Vector2.Zero, Vector2.One);
    }

    /// <param name="SourceMesh">The points of a piece's flat top, seen from its pivot.</param>
    private readonly record struct MeshData(Vector3[] SourceMesh, Vector3 Pivot);
}
