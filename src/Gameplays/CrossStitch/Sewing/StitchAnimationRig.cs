namespace Orvane.Gameplays.CrossStitch;

/// <summary>A stitch while it is sewn: one thread, a short pause, and the other across it.</summary>
public sealed class StitchAnimationRig : OrvaneSceneObject
{
    [Field] private StitchThreadAnimation _thread1 = null!;
    [Field] private StitchThreadAnimation _thread2 = null!;
    private CrossStitchAnimationSettings _settings = null!;
    private float pause;

    public PlacedStitch Request { get; private set; }
    public StitchVariant Variant { get; private set; }
    public Quaternion JitterRotation { get; private set; }
    public Vector3 PositionOffset { get; private set; }
    public float TotalProgress => (_thread1.Progress + _thread2.Progress) / 2;
    public bool IsComplete => _thread2.Progress >= 1;

    public void Initialize(PlacedStitch stitch, StitchVariant variant, CrossStitchAnimationSettings settings)
    {
        (Request, Variant, _settings, pause) = (stitch, variant, settings, 0);
        PositionOffset = settings.positionOffsetRange * new Vector3(stitch.SignedHash(0.11f), stitch.SignedHash(0.22f), stitch.SignedHash(0.33f));
        JitterRotation = Turns.FromAngles(
            settings.rotationOffsetRange * new Vector3(stitch.SignedHash(0.44f), stitch.SignedHash(0.55f), stitch.SignedHash(0.66f)));
        _thread1.Initialize(stitch, variant.First, settings, JitterRotation);
        _thread2.Initialize(stitch, variant.Second, settings, JitterRotation);
        Position = stitch.WorldPosition;
    }

    /// <param name="deltaTime">In seconds.</param>
    /// <param name="speed">Of the threads; the pause keeps its length.</param>
    public void Tick(float deltaTime, float speed)
    {
        if (_thread1.Progress < 1) _thread1.Tick(deltaTime * speed);
        else if (pause < _settings.pauseDuration) pause += deltaTime;
        else _thread2.Tick(deltaTime * speed);

        var (first, second) = (_thread1.After(_settings.dispThicknessAnimStart), _thread2.After(_settings.dispThicknessAnimStart));
        _thread1.SetThickness((first + second) / 2);
        _thread2.SetThickness(second);
        Position = Request.WorldPosition + PositionOffset * _thread1.After(_settings.rotationAnimStart);
    }

    /// <summary>Pulls the thread that is under way tight. The second is sewn all the same.</summary>
    public void ForceComplete() => (_thread2.Progress > 0 ? _thread2 : _thread1).Tick(_settings.EstimatedPhaseDuration);
}
