/*
 * Fits a ready-made canvas mesh to the size of a picture's grid. The data asset keeps the size the
 * mesh was made for, and the scaler stretches the mesh by the difference between that size and the
 * grid, after telling the material the grid's size.
 */
namespace Orvane.Gameplays.DiamondPainting;

/// <summary>What the canvas mesh is made for.</summary>
public sealed class DefaultBoardCanvasData : DataAsset
{
    [Field] public float defaultWidth = CanvasMeshScaler.DefaultWidth;
    [Field] public float defaultHeight = CanvasMeshScaler.DefaultHeight;
    [Field] public List<Vector3> originalVertices = [];
    [Field] public List<int> xAxisVertices = [];
    [Field] public List<int> yAxisVertices = [];
    [Field] public string pictureSizeProperty = "_PictureSize";

    /// <summary>For whoever makes a new canvas mesh: takes its points, and which of them move along each axis.</summary>
    public void CaptureFromMesh(Mesh? mesh, IEnumerable<int> xVerts, IEnumerable<int> yVerts)
    {
        // Without a mesh the earlier capture stays whole.
        if (mesh == null)
        {
            Log.Error("Cannot capture data from null mesh!");
            return;
        }

        // The three lists are replaced together by new ones, so the asset does not share the lists
        // passed in.
        Log.Plain($"Capturing mesh with {mesh.VertexCount} vertices");
        (originalVertices, xAxisVertices, yAxisVertices) = ([.. mesh.Points], [.. xVerts], [.. yVerts]);
        Log.Plain($"Captured mesh data: {originalVertices.Count} vertices, {xAxisVertices.Count} X vertices, {yAxisVertices.Count} Y vertices");
        // An empty mesh has no first or last point, and the index below would throw.
        if (originalVertices.Count == 0) return;
        Log.Plain($"First vertex position: {originalVertices[0]}");
        Log.Plain($"Last vertex position: {originalVertices[^1]}");
    }
}

public sealed class BoardMeshScaler(Mesh mesh, Cell gridDimensions, Vector3 angles, MeshRenderer meshRenderer) : CanvasMeshScaler(mesh, angles)
{
    /// <summary>
    /// Shifts by half the size so that the grid lies around the origin: 10 by 6 cells give (-5, 0,
    /// -3).
    /// </summary>
    public static Vector3 GetAdjustedPosition(Cell size) => new(-size.X / 2f, 0, -size.Y / 2f);

    public Mesh GetAdjustedMesh(DefaultBoardCanvasData data)
    {
        meshRenderer.Material!.SetVector(data.pictureSizeProperty, new Vector4(gridDimensions.ToVector(), 0, 0));
        // What is passed on is a difference, not a factor: for a default of 80 by 80, a grid of
        // 100 by 60 gives (20, -20).
        return Stretch(gridDimensions.ToVector() - new Vector2(data.defaultWidth, data.defaultHeight));
    }
}
