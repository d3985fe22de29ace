namespace Orvane.Gameplays.Coloring;

/// <summary>An edge that can be bent: a line of points, each of which may be moved aside.</summary>
public sealed class CircledEdge(Vector2 point1, Vector2 point2) : Edge(point1, point2)
{
    private readonly List<Vector2> points = new(8) { point1, point2 };
    private readonly List<Vector2> pointsOffsets = new(8) { default, default };

    public int Count => points.Count;

    /// <summary>Where the points have been moved to.</summary>
    public override List<Vector2> Points
    {
        get
        {
            List<Vector2> moved = new(points.Count);
            AddTo(moved);
            return moved;
        }
    }

    public override List<Vector2> PointsWithoutLast => points.Count == 0 ? [] : Points[..^1];

    public List<Vector2> PointsWithoutOffsets => [.. points];

    public void AddTo(List<Vector2> line)
    {
        for (var i = 0; i < points.Count; i++) line.Add(GetPoint(i));
    }

    public Vector2 GetPoint(int index) => points[index] + pointsOffsets[index];
    public Vector2 GetPointWithoutOffset(int index) => points[index];

    public void AddOffset(int index, Vector2 offset) => pointsOffsets[index] += offset;

    public void ClearOffsets()
    {
        for (var i = 0; i < pointsOffsets.Count; i++) pointsOffsets[i] = default;
    }

    /// <summary>Bends the straight edge onto a circle, as an arc of that many pieces.</summary>
    public void Round(Vector2 circleCenter, float circleRadius, int polygonsAdditionalDensity)
    {
        for (var i = 1; i < polygonsAdditionalDensity; i++)
        {
            var point = Interpolated((float)i / polygonsAdditionalDensity);
            InsertPoint(i, circleCenter + CirclesMergingUtil.Unit(point - circleCenter) * circleRadius);
        }
    }

    public void RemoveAt(int index)
    {
        points.RemoveAt(index);
        pointsOffsets.RemoveAt(index);
    }

    public void InsertPoint(int index, Vector2 point)
    {
        points.Insert(index, point);
        pointsOffsets.Insert(index, default);
    }
}
