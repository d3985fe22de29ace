namespace Orvane.Gameplays.Jigsaw;

public interface IPathAnimationObject
{
    /// <summary>Holds the picture still; its clock runs on.</summary>
    void Pause();

    void Resume();
    void Cancel();
}

public sealed class AnimationControllingObject : IPathAnimationObject
{
    public bool IsPaused { get; private set; }
    public bool IsCancelled { get; private set; }

    public void Pause() => IsPaused = true;
    public void Resume() => IsPaused = false;
    public void Cancel() => IsCancelled = true;

    public Task WaitWhilePaused(IOrvaneAsync waits) => IsPaused ? waits.WaitUntil(() => !IsPaused || IsCancelled) : Task.CompletedTask;
}

public interface IPathDrawer
{
    IPathAnimationObject RunPathAnimation(PathParameters parameters);
}

/// <summary>Draws glowing lines. Their camera and their glow run only while there is one.</summary>
public sealed class PathWithGlowDrawer(Camera camera) : OrvaneObject, IPathDrawer
{
    private readonly GlowVolume _volume = PuzzleAssets.Instantiate<GlowVolume>("PostprocessingGlobalVolume");
    private int _animationsRunningCounter;

    public bool AreAllAnimationsFinished => _animationsRunningCounter == 0;

    public IPathAnimationObject RunPathAnimation(PathParameters parameters)
    {
        var control = new AnimationControllingObject();
        var behaviour = BehaviourFactory.Create(parameters.PathType, control, Async);
        Async.Run(() => HandlePathExecution(behaviour, parameters), allowMultipleInvocations: true);
        return control;
    }

    protected override void OnDispose()
    {
        if (_volume != null) EngineObject.Destroy(_volume.Node);
        base.OnDispose();
    }

    private async Task HandlePathExecution(IPathBehaviour behaviour, PathParameters parameters)
    {
        EnablePathDrawing();
        _animationsRunningCounter++;
        try
        {
            await behaviour.RunPath(parameters);
        }
        finally
        {
            _animationsRunningCounter--;
            if (AreAllAnimationsFinished && camera != null && _volume != null) DisablePathDrawing();
        }
    }

    private void EnablePathDrawing()
    {
        camera.Enabled = true;
        _volume.SetGlowing(true);
    }

    private void DisablePathDrawing()
    {
        _volume.SetGlowing(false);
        camera.Enabled = false;
    }
}

/// <summary>The glow of all lines. Their material draws it as a halo, which spares a pass over the whole picture.</summary>
public sealed class GlowVolume : Component
{
    [Field] private Material material = null!;
    [Field] private float halo;

    public void SetGlowing(bool isGlowing) => material.SetFloat("_Halo", isGlowing ? halo : 0);
}
