namespace Orvane.Gameplays.GridPainting;

/// <summary>Fits a canvas mesh to a picture by moving one half of its points along each axis. A cell is a tenth of the mesh's unit.</summary>
public abstract class CanvasMeshScaler
{
    public const float DefaultWidth = 105;
    public const float DefaultHeight = 140;
    public const float VERTEX_MOVEMENT_SCALE = 0.1f;

    private readonly HashSet<int> _xVertSet;
    private readonly HashSet<int> _yVertSet;
    private readonly Vector3[] _originalVertices;
    private readonly Mesh _mesh;

    /// <param name="mesh">Is changed in place.</param>
    /// <param name="angles">Of its node; turned about, the other halves move.</param>
    protected CanvasMeshScaler(Mesh mesh, Vector3 angles)
    {
        (_mesh, _originalVertices) = (mesh, [.. mesh.Points]);
        var isFlipped = Math.Abs(MathF.IEEERemainder(180 - angles.Y, 360)) < 5;
        var middle = Bounds.Of(_originalVertices).Center;
        var all = Enumerable.Range(0, _originalVertices.Length);
        _xVertSet = [.. all.Where(i => _originalVertices[i].X > middle.X != isFlipped)];
        _yVertSet = [.. all.Where(i => _originalVertices[i].Z > middle.Z != isFlipped)];
    }

    /// <summary>The picture of the default size, for a node that is turned about and scaled by ten. Its origin is the middle of cell (0, 0).</summary>
    public static Mesh MakeDefaultMesh()
    {
        var mesh = BoardNodes.GroundMesh(new Rect(-0.5f, -0.5f, DefaultWidth, DefaultHeight), BoardNodes.Whole);
        foreach (ref var point in mesh.EditPoints()) point *= -VERTEX_MOVEMENT_SCALE;
        return mesh;
    }

    protected Mesh Stretch(Vector2 moreCells)
    {
        var (points, shift) = (_originalVertices.ToArray(), moreCells * VERTEX_MOVEMENT_SCALE);
        foreach (var i in _xVertSet) points[i].X -= shift.X;
        foreach (var i in _yVertSet) points[i].Z -= shift.Y;
        points.CopyTo(_mesh.EditPoints());
        _mesh.RecomputeBounds();
        _mesh.RecomputeNormals();
        return _mesh;
    }
}
