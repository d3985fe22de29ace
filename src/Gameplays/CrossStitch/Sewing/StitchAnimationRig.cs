namespace Orvane.Gameplays.CrossStitch;

/// <summary>A stitch while it is sewn.</summary>
public sealed class StitchAnimationRig : OrvaneSceneObject
{
    [Field] private StitchThreadAnimation? _thread1;
    [Field] private StitchThreadAnimation? _thread2;
    private Vector3 _positionOffset;
    private Phase _phase;
    private TaskCompletionSource? _pendingFirst;
    private TaskCompletionSource? _pendingSecond;
    private StitchAnimationDirection _firstDirection = StitchAnimationDirection.UpRight;
    private StitchAnimationDirection _secondDirection = StitchAnimationDirection.DownRight;

    private enum Phase { Idle, Thread1, BetweenThreads, Thread2, Complete }

    public PlacedStitch Request { get; private set; }
    public Quaternion JitterRotation { get; private set; }
    public float FinalVOffset => _thread1?.TargetV ?? 0;
    public float StaticMeshYaw => StitchAnimationDirectionMath.AngleOf(_firstDirection);
    public bool UsesFlippedStaticMesh => StitchAnimationDirectionMath.IsFlippedPair(_firstDirection, _secondDirection);

    public float TotalProgress => _phase switch
    {
        Phase.Idle => 0,
        Phase.Thread1 => _thread1!.Progress / 2,
        Phase.BetweenThreads => 0.5f,
        Phase.Thread2 => 0.5f + _thread2!.Progress / 2,
        _ => 1,
    };

    public void Initialize(PlacedStitch stitch, CrossStitchAnimationSettings settings, Quaternion jitterRotation, Vector3 positionOffset)
    {
        (Request, JitterRotation, _positionOffset) = (stitch, jitterRotation, positionOffset);
        (_phase, _pendingFirst, _pendingSecond) = (Phase.Idle, null, null);
        _thread1?.Initialize(stitch, settings, jitterRotation);
        _thread2?.Initialize(stitch, settings, jitterRotation);
    }

    public Task PlayFirstThread(StitchAnimationDirection direction) => Play(_thread1, _firstDirection = direction, Phase.Thread1, ref _pendingFirst);

    public Task PlaySecondThread(StitchAnimationDirection direction) => Play(_thread2, _secondDirection = direction, Phase.Thread2, ref _pendingSecond);

    public void SetSpeedMultiplier(float multiplier)
    {
        _thread1?.SetSpeedMultiplier(multiplier);
        _thread2?.SetSpeedMultiplier(multiplier);
    }

    public void Tick(float deltaTime)
    {
        if (_phase == Phase.Thread1)
        {
            _thread1!.Tick(deltaTime);
            _thread1.SetThickness(_thread1.DispT / 2);
            Position = Request.WorldPosition + _positionOffset * _thread1.RotT;
            if (_thread1.IsComplete) End(Phase.BetweenThreads, ref _pendingFirst);
        }
        else if (_phase == Phase.Thread2)
        {
            _thread2!.Tick(deltaTime);
            _thread1?.SetThickness(0.5f + _thread2.DispT / 2);
            _thread2.SetThickness(_thread2.DispT);
            if (_thread2.IsComplete) End(Phase.Complete, ref _pendingSecond);
        }
    }

    public void ForceComplete()
    {
        if (_phase == Phase.Complete) return;
        _thread1?.ForceComplete();
        _thread2?.ForceComplete();
        Position = Request.WorldPosition + _positionOffset;
        if (_pendingFirst is not null) End(Phase.Complete, ref _pendingFirst);
        else End(Phase.Complete, ref _pendingSecond);
    }

    private Task Play(StitchThreadAnimation? thread, StitchAnimationDirection direction, Phase phase, ref TaskCompletionSource? pending)
    {
        if (thread is null) return Task.CompletedTask;
        thread.StartPlay(direction, 1);
        (_phase, pending) = (phase, new TaskCompletionSource());
        return pending.Task;
    }

    /// <summary>Whoever waits goes on inside this call.</summary>
    private void End(Phase next, ref TaskCompletionSource? pending)
    {
        var waiting = pending;
        (_phase, pending) = (next, null);
        waiting?.TrySetResult();
    }
}
