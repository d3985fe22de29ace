namespace Orvane.Gameplays.CrossStitch;

/// <summary>Plays the blend shapes of a mesh as key poses, each point on a smooth way through its own.</summary>
public sealed class BlendshapeAnimator
{
    private Mesh? _mesh;
    private CatmullRomSegment[][] _segments = [];
    private int _segmentCount;
    private float _duration = 1;
    private float _elapsed;
    private Curve _globalCurve = Curve.Linear();

    public bool IsBuilt => _mesh is not null;
    public bool IsComplete => IsBuilt && _elapsed >= _duration;
    public float Progress => IsBuilt ? Math.Min(_elapsed / _duration, 1) : 0;

    /// <summary>The renderer shows a moving copy of its mesh from now on.</summary>
    public void Build(MeshRenderer renderer, float duration, Curve curve, float tangentWeight)
    {
        var source = renderer.Mesh!;
        var basePose = source.Points.ToArray();
        var keys = basePose.Select((point, i) => source.BlendShapes.Select(shape => point + shape.Points[i]).Prepend(point).ToArray()).ToList();
        (_segments, _segmentCount) = ([.. keys.Select(way => CatmullRomSegment.Build(way, tangentWeight))], source.BlendShapes.Count);

        renderer.Mesh = _mesh = new Mesh("CrossThread_Animated") { ChangesOften = true };
        _mesh.SetPoints(basePose);
        _mesh.SetUv(0, source.GetUv(0));
        _mesh.SetTriangles(source.Indices);
        Reset(duration, curve);
    }

    public void Reset(float duration, Curve curve)
    {
        (_duration, _globalCurve, _elapsed) = (Math.Max(duration, 0.001f), curve, 0);
        Pose(0);
    }

    public void Tick(float deltaTime)
    {
        if (!IsBuilt || IsComplete) return;
        _elapsed += deltaTime;
        Pose(_globalCurve.Evaluate(Progress));
    }

    public void Cleanup()
    {
        EngineObject.Destroy(_mesh);
        _mesh = null;
    }

    private void Pose(float share)
    {
        if (_mesh is null || _segmentCount == 0) return;
        var segment = Math.Clamp((int)(share * _segmentCount), 0, _segmentCount - 1);
        var points = _mesh.EditPoints();
        for (var i = 0; i < points.Length; i++) points[i] = _segments[i][segment].Evaluate(share * _segmentCount - segment);
        _mesh.RecomputeBounds();
    }
}

/// <summary>A smooth way from one key to the next, which swings beyond none of them.</summary>
public readonly record struct CatmullRomSegment(Vector3 P0, Vector3 P1, Vector3 M0, Vector3 M1)
{
    public static CatmullRomSegment[] Build(Vector3[] keyframes, float tangentWeight)
    {
        return [.. keyframes.Skip(1).Select((end, i) => new CatmullRomSegment(keyframes[i], end, Tangent(i), Tangent(i + 1)))];

        Vector3 Tangent(int i)
        {
            if (i == 0) return keyframes[1] - keyframes[0];
            if (i == keyframes.Length - 1) return keyframes[i] - keyframes[i - 1];
            var tangent = (keyframes[i + 1] - keyframes[i - 1]) * tangentWeight;
            for (var axis = 0; axis < 3; axis++)
                if (IsExtremum(keyframes[i - 1][axis], keyframes[i][axis], keyframes[i + 1][axis]))
                    tangent[axis] = 0;
            return tangent;
        }
    }

    public static bool IsExtremum(float previous, float current, float next) => (current - previous) * (next - current) < 0;

    public Vector3 Evaluate(float t) => Vector3.Lerp(P0, P1, t * t * (3 - 2 * t)) + t * (1 - t) * ((1 - t) * M0 - t * M1);
}
