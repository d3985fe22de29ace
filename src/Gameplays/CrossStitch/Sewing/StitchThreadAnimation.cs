namespace Orvane.Gameplays.CrossStitch;

/// <summary>One thread: a ribbon that comes out of its hole, swings up in a loop and is pulled flat. Its parent turns it onto its diagonal.</summary>
public sealed class StitchThreadAnimation : OrvaneSceneObject
{
    private const int Pieces = 24;
    private const float Length = 1.414f;
    private const float Width = 0.7f;

    [Field] private StitchAnimationDirection _authoredDirection;
    [Field] private MeshRenderer _smr = null!;

    /// <summary>The key poses: how far the ribbon reaches, bows to the left, and is lifted.</summary>
    [Field] private Vector3[] poses = [new(0.1f, 0, 0), new(0.7f, 0.15f, 0.8f), new(1, 0.42f, 0.9f), new(1, 0.18f, 0.35f), new(1, 0, 0)];

    private readonly BlendshapeAnimator _blendshape = new();
    private readonly UVPullAnimator _pull = new();
    private CrossStitchAnimationSettings _settings = null!;
    private Quaternion _targetRotation;
    private float _multiplier = 1;
    private float _elapsed;
    private bool _pullStarted;
    private bool _playing;

    public bool IsComplete { get; private set; }
    public Material Material => _smr.Material!;

    /// <summary>Where the twist comes to rest.</summary>
    public float TargetV { get; private set; }

    public float EstimatedPhaseDuration =>
        Math.Max(_settings.meshAnimDuration, _settings.meshAnimDuration * _settings.uvPullStartAtMeshProgress + _settings.uvPullTotalDuration);

    public float Progress => Math.Min(_elapsed / EstimatedPhaseDuration, 1);

    /// <summary>How far it has turned into its last pose.</summary>
    public float RotT => After(_settings.rotationAnimStart);

    /// <summary>How far it has grown plump.</summary>
    public float DispT => After(_settings.dispThicknessAnimStart);

    public void Initialize(PlacedStitch stitch, CrossStitchAnimationSettings settings, Quaternion jitterRotation)
    {
        (_settings, _targetRotation) = (settings, jitterRotation);
        _playing = false;
        _smr.Enabled = false;
        _multiplier = 1;
        _elapsed = 0;
        IsComplete = false;
        Node.LocalRotation = Quaternion.Identity;
        if (!_blendshape.IsBuilt)
        {
            TargetV = Material.GetFloat("_VOffset");
            Material.EnableKeyword("_HAIR_ON");
            Material.EnableKeyword("_NORMAL_ON");
        }

        Material.SetColor("_ThreadColor", stitch.ThreadColor);
        Material.SetColor("_ThreadShadowColor", stitch.ThreadShadowColor);
        Material.SetFloat("_Seed", stitch.Seed);
        SetThickness(0);
    }

    public void StartPlay(StitchAnimationDirection direction, float speedMultiplier)
    {
        SetSpeedMultiplier(speedMultiplier);
        Node.Parent!.LocalAngles = Vector3.UnitY * StitchAnimationDirectionMath.RotationDelta(_authoredDirection, direction);
        _pullStarted = false;
        _playing = true;
        _smr.Enabled = true;
        _elapsed = 0;
        IsComplete = false;
        Material.SetFloat("_VOffset", TargetV - _settings.uvPullAmount);
        if (_blendshape.IsBuilt) _blendshape.Reset(_settings.meshAnimDuration, _settings.globalTimingCurve);
        else
        {
            _smr.Mesh ??= Node.Own(MakeRibbon());
            _blendshape.Build(_smr, _settings.meshAnimDuration, _settings.globalTimingCurve, _settings.tangentWeight);
        }
    }

    public void SetSpeedMultiplier(float multiplier) => _multiplier = Math.Max(multiplier, 0.01f);

    public void SetThickness(float share) => Material.SetFloat("_DispAnimProgress", share);

    public void Tick(float deltaTime)
    {
        if (!_playing || IsComplete) return;
        var step = deltaTime * _multiplier;
        _blendshape.Tick(step);
        _elapsed += step;
        Node.LocalRotation = Quaternion.Slerp(Quaternion.Identity, _targetRotation, RotT);
        if (!_pullStarted && _blendshape.Progress >= _settings.uvPullStartAtMeshProgress)
        {
            _pullStarted = true;
            _pull.Initialize(Material, _settings.uvPullTotalDuration, _settings.uvPullSubPhaseARatio, TargetV - _settings.uvPullAmount, TargetV);
        }

        if (_pullStarted) _pull.Tick(step);
        IsComplete = _blendshape.IsComplete && (!_pullStarted || _pull.IsComplete);
    }

    public void ForceComplete()
    {
        // Left in the middle of its loop, it would stand in the air while the other thread is sewn.
        _blendshape.Tick(_settings.meshAnimDuration);
        (_playing, IsComplete, Node.LocalRotation) = (false, true, _targetRotation);
        Material.SetFloat("_VOffset", TargetV);
        SetThickness(1);
    }

    protected override void OnDispose()
    {
        _blendshape.Cleanup();
        base.OnDispose();
    }

    private float After(float start) => start >= 1 ? 0 : Math.Max((Progress - start) / (1 - start), 0);

    /// <summary>In its first pose, with a blend shape for each of the others.</summary>
    private Mesh MakeRibbon()
    {
        var heading = Turns.FromAngles(Vector3.UnitY * (StitchAnimationDirectionMath.AngleOf(_authoredDirection) - 45));
        var corners = Enumerable.Range(0, 2 * Pieces + 2).Select(i => (Along: i / 2 / (float)Pieces, Across: (i % 2 - 0.5f) * Width)).ToList();
        var (mesh, first) = (new Mesh("CrossThread"), PointsOf(poses[0]));
        mesh.SetPoints(first);
        mesh.SetUv(0, [.. corners.Select(corner => new Vector2((corner.Along - 0.5f) * Length, corner.Across))]);
        mesh.SetTriangles([.. Enumerable.Range(0, Pieces).SelectMany(piece => new[] { 0, 1, 3, 0, 3, 2 }.Select(corner => 2 * piece + corner))]);
        foreach (var pose in poses.Skip(1)) mesh.AddBlendShape(new BlendShape($"{pose}", [.. PointsOf(pose).Zip(first, Vector3.Subtract)]));
        return mesh;

        Vector3[] PointsOf(Vector3 pose) =>
        [
            .. from corner in corners
            let arch = MathF.Sin(corner.Along * MathF.PI)
            select Vector3.Transform(new Vector3((corner.Along * pose.X - 0.5f) * Length, arch * pose.Z, arch * pose.Y + corner.Across), heading),
        ];
    }
}

/// <summary>A thread that lies still and has one plain colour.</summary>
public sealed class ThreadVisual : OrvaneSceneObject
{
    [Field] private MeshRenderer? meshRenderer;

    public void SetColor(Color color)
    {
        if (meshRenderer?.Material is { } material) material.Color = color;
    }
}
