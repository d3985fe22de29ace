namespace Orvane.Gameplays.CrossStitch;

/// <summary>One thread: a ribbon that comes out of its hole, swings up in a loop and is pulled flat.</summary>
public sealed class StitchThreadAnimation : OrvaneSceneObject
{
    private const int Pieces = 24;
    private const float Length = 1.414f;
    private const float Width = 0.7f;

    [Field] private MeshRenderer meshRenderer = null!;

    /// <summary>The key poses: how far the ribbon reaches, bows to the left, and is lifted.</summary>
    [Field] private Vector3[] poses = [new(0.1f, 0, 0), new(0.7f, 0.15f, 0.8f), new(1, 0.42f, 0.9f), new(1, 0.18f, 0.35f), new(1, 0, 0)];

    private CrossStitchAnimationSettings _settings = null!;
    private CatmullRomSegment[]? _segments;
    private Quaternion _targetRotation;
    private Quaternion heading;
    private float _elapsed;

    public float Progress => Math.Min(_elapsed / _settings.EstimatedPhaseDuration, 1);

    private Material Material => meshRenderer.Material!;

    public void Initialize(PlacedStitch stitch, StitchAnimationDirection direction, CrossStitchAnimationSettings settings, Quaternion jitter)
    {
        (_settings, _targetRotation, _elapsed) = (settings, jitter, 0);
        heading = Turns.FromAngles(new Vector3(0, direction.AngleOf() - 45, 0));
        _segments ??= CatmullRomSegment.Build(poses, settings.tangentWeight);
        meshRenderer.Mesh ??= Node.Own(MakeRibbon());
        meshRenderer.Enabled = false;
        Material.SetColor("_ThreadColor", stitch.ThreadColor);
        Material.SetColor("_ThreadShadowColor", stitch.ThreadShadowColor);
        Material.SetFloat("_Seed", stitch.Seed);
    }

    public void Tick(float deltaTime)
    {
        _elapsed += deltaTime;
        meshRenderer.Enabled = true;
        var place = _settings.globalTimingCurve.Evaluate(Math.Min(_elapsed / _settings.meshAnimDuration, 1)) * _segments!.Length;
        var segment = Math.Clamp((int)place, 0, _segments.Length - 1);
        Pose(_segments[segment].Evaluate(place - segment));
        Node.LocalRotation = Quaternion.Slerp(Quaternion.Identity, _targetRotation, After(_settings.rotationAnimStart)) * heading;
        Material.SetFloat("_VOffset", _settings.uvPullAmount * (Pulled() - 1));
    }

    /// <summary>From 0 at that share of the thread's way to 1 at its end.</summary>
    public float After(float start) => start >= 1 ? 0 : Math.Max((Progress - start) / (1 - start), 0);

    public void SetThickness(float share) => Material.SetFloat("_DispAnimProgress", share);

    private float Pulled()
    {
        var (share, even) = (Math.Clamp((_elapsed - _settings.PullStart) / _settings.uvPullTotalDuration, 0, 1), _settings.uvPullSubPhaseARatio);
        return share <= even ? share : float.Lerp(even, 1, Easing.OutQuad.Apply((share - even) / (1 - even)));
    }

    private void Pose(Vector3 pose)
    {
        var points = meshRenderer.Mesh!.EditPoints();
        for (var i = 0; i < points.Length; i++)
        {
            var along = i / 2 / (float)Pieces;
            var arch = MathF.Sin(along * MathF.PI);
            points[i] = new Vector3((along * pose.X - 0.5f) * Length, arch * Math.Max(pose.Z, 0), arch * pose.Y + (i % 2 - 0.5f) * Width);
        }
    }

    private static Mesh MakeRibbon()
    {
        var uv = Enumerable.Range(0, 2 * Pieces + 2).Select(i => new Vector2((i / 2 / (float)Pieces - 0.5f) * Length, (i % 2 - 0.5f) * Width)).ToArray();
        var mesh = new Mesh("CrossThread_Animated") { ChangesOften = true };
        mesh.SetPoints(new Vector3[uv.Length]);
        mesh.SetUv(0, uv);
        mesh.SetTriangles([.. Enumerable.Range(0, Pieces).SelectMany(piece => new[] { 0, 1, 3, 0, 3, 2 }.Select(corner => 2 * piece + corner))]);
        mesh.Bounds = Bounds.Around(Vector3.Zero, new Vector3(2));
        return mesh;
    }
}

/// <summary>A smooth way from one key to the next, which swings beyond none of them.</summary>
public readonly record struct CatmullRomSegment(Vector3 P0, Vector3 P1, Vector3 M0, Vector3 M1)
{
    public static CatmullRomSegment[] Build(Vector3[] keys, float tangentWeight)
    {
        return [.. keys.Skip(1).Select((end, i) => new CatmullRomSegment(keys[i], end, Tangent(i), Tangent(i + 1)))];

        Vector3 Tangent(int i)
        {
            if (i == 0) return keys[1] - keys[0];
            if (i == keys.Length - 1) return keys[i] - keys[i - 1];
            var (tangent, turn) = ((keys[i + 1] - keys[i - 1]) * tangentWeight, (keys[i] - keys[i - 1]) * (keys[i + 1] - keys[i]));
            return new Vector3(turn.X <= 0 ? 0 : tangent.X, turn.Y <= 0 ? 0 : tangent.Y, turn.Z <= 0 ? 0 : tangent.Z);
        }
    }

    public Vector3 Evaluate(float t) => Vector3.Lerp(P0, P1, t * t * (3 - 2 * t)) + t * (1 - t) * ((1 - t) * M0 - t * M1);
}
