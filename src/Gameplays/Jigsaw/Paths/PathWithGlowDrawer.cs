using System.Runtime.InteropServices;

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
}

public interface IPathDrawer
{
    IPathAnimationObject RunPathAnimation(PathParameters parameters);
}

/// <summary>Draws glowing lines and lets them thin away. Their camera runs only while there is one.</summary>
public sealed class PathWithGlowDrawer(Camera camera) : OrvaneObject, IPathDrawer
{
    private const string Halo = "_Halo";

    private int _animationsRunningCounter;

    public bool AreAllAnimationsFinished => _animationsRunningCounter == 0;

    public IPathAnimationObject RunPathAnimation(PathParameters parameters)
    {
        if (!Enum.IsDefined(parameters.PathType)) throw new ArgumentOutOfRangeException("pathType");

        var control = new AnimationControllingObject();
        Async.Run(() => HandlePathExecution(parameters, control), allowMultipleInvocations: true);
        return control;
    }

    private async Task HandlePathExecution(PathParameters parameters, AnimationControllingObject control)
    {
        camera.Enabled = true;
        _animationsRunningCounter++;
        var line = PuzzleAssets.Instantiate<Line>("LineRendererPrefab", name: "AnimatedPath");
        (line.WidthFactor, line.StartColor, line.EndColor, line.Overrides) = (parameters.Width, parameters.Color, parameters.Color, new MaterialValues());

        var (length, halo) = (PathAnimator.GetLenght(parameters.Path), line.SharedMaterial!.GetFloat(Halo));
        await Play(parameters.DurationInSeconds, control,
            share => line.SetPoints(CollectionsMarshal.AsSpan(parameters.PathType == PathType.Instant
                ? parameters.Path : StartOf(parameters.Path, share * length))));
        await Play(parameters.DurationOfFadeInSeconds, control, share =>
        {
            line.WidthFactor = parameters.Width * (1 - share);
            line.Overrides.SetFloat(Halo, halo * (1 - share));
        });

        EngineObject.Destroy(line.Node);
        _animationsRunningCounter--;
        camera.Enabled = !AreAllAnimationsFinished;
    }

    private async Task Play(float seconds, AnimationControllingObject control, Action<float> show)
    {
        var start = GameTime.UnscaledNow;
        while (GameTime.UnscaledNow - start < seconds && !control.IsCancelled)
        {
            show((float)(GameTime.UnscaledNow - start) / seconds);
            do await Async.DelayFrame();
            while (control is { IsPaused: true, IsCancelled: false });
        }

        show(1);
    }

    private static List<Vector3> StartOf(List<Vector3> path, float distance)
    {
        for (var i = 1; i < path.Count; i++)
        {
            var side = Vector3.Distance(path[i - 1], path[i]);
            if (distance < side) return [.. path[..i], Vector3.Lerp(path[i - 1], path[i], distance / side)];

            distance -= side;
        }

        return path;
    }
}

public static class PathDrawerFactory
{
    /// <summary>Its camera rides on that of the board, and draws below the tray.</summary>
    public static PathWithGlowDrawer Create(Camera boardCamera)
    {
        var camera = PuzzleAssets.Instantiate<Camera>("PathGlowCamera", boardCamera.Node);
        (camera.FieldOfView, camera.Near, camera.Far) = (boardCamera.FieldOfView, boardCamera.Near, boardCamera.Far);
        boardCamera.Stack.Insert(0, camera);
        return new PathWithGlowDrawer(camera);
    }
}
