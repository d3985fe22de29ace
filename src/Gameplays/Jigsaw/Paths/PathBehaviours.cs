using System.Runtime.InteropServices;

namespace Orvane.Gameplays.Jigsaw;

public interface IPathBehaviour
{
    /// <summary>Over when the line has been drawn, has thinned away and is gone.</summary>
    Task RunPath(PathParameters parameters);
}

public static class BehaviourFactory
{
    public static IPathBehaviour Create(PathType pathType, AnimationControllingObject control, IOrvaneAsync waits) => pathType switch
    {
        PathType.Animated => new PathAnimatedBehaviour(control, waits),
        PathType.Instant => new PathInstantBehaviour(control, waits),
        _ => throw new ArgumentOutOfRangeException(nameof(pathType)),
    };
}

/// <summary>How a line appears is up to its kind; all thin away alike.</summary>
public abstract class PathBehaviour(AnimationControllingObject animationControllingObject, IOrvaneAsync waits) : IPathBehaviour
{
    private const string Halo = "_Halo";

    public abstract Task RunPath(PathParameters parameters);

    /// <summary>It has no points yet.</summary>
    protected static Line CreateTrailRenderer(PathParameters parameters)
    {
        var line = PuzzleAssets.Instantiate<Line>("LineRendererPrefab", name: "AnimatedPath");
        (line.WidthFactor, line.StartColor, line.EndColor) = (parameters.Width, parameters.Color, parameters.Color);
        return line;
    }

    protected async Task AnimateHidingPath(Line line, float seconds)
    {
        var (width, halo) = (line.WidthFactor, line.SharedMaterial!.GetFloat(Halo));
        line.Overrides = new MaterialValues();
        await Play(seconds, share =>
        {
            line.WidthFactor = width * (1 - share);
            line.Overrides.SetFloat(Halo, halo * (1 - share));
        });
        EngineObject.Destroy(line.Node);
    }

    /// <param name="show">Is given the share of the time that has passed, and 1 at the end.</param>
    protected async Task Play(float seconds, Action<float>? show = null)
    {
        var start = GameTime.UnscaledNow;
        while (GameTime.UnscaledNow - start < seconds && !animationControllingObject.IsCancelled)
        {
            show?.Invoke((float)(GameTime.UnscaledNow - start) / seconds);
            await waits.DelayFrame();
            await animationControllingObject.WaitWhilePaused(waits);
        }

        show?.Invoke(1);
    }
}

public sealed class PathInstantBehaviour(AnimationControllingObject control, IOrvaneAsync waits) : PathBehaviour(control, waits)
{
    public override async Task RunPath(PathParameters parameters)
    {
        var line = CreateLineRenderer(parameters);
        await Play(parameters.DurationInSeconds);
        await AnimateHidingPath(line, parameters.DurationOfFadeInSeconds);
    }

    private static Line CreateLineRenderer(PathParameters parameters)
    {
        var line = CreateTrailRenderer(parameters);
        line.SetPoints(CollectionsMarshal.AsSpan(parameters.Path));
        return line;
    }
}

public sealed class PathAnimatedBehaviour(AnimationControllingObject control, IOrvaneAsync waits) : PathBehaviour(control, waits)
{
    public override async Task RunPath(PathParameters parameters)
    {
        var (line, calculator, length) = (CreateTrailRenderer(parameters), new PathCalculator(parameters.Path), PathAnimator.GetLenght(parameters.Path));
        await Play(parameters.DurationInSeconds, SetPositions);
        await AnimateHidingPath(line, parameters.DurationOfFadeInSeconds);

        void SetPositions(float share) => line.SetPoints(calculator.GetPoints(share * length));
    }
}

/// <summary>Walks along a path, and never back.</summary>
public sealed class PathCalculator(IReadOnlyList<Vector3> path)
{
    private readonly Vector3[] points = [.. path];
    private int _lastIndex = 1;
    private float _currentTotalDistance;

    /// <summary>All corners up to that distance, and the point that has been reached. They hold until the next call.</summary>
    public ReadOnlySpan<Vector3> GetPoints(float distance)
    {
        for (; _lastIndex < path.Count; _lastIndex++)
        {
            var (from, to) = (path[_lastIndex - 1], path[_lastIndex]);
            var (side, left) = (Vector3.Distance(from, to), distance - _currentTotalDistance);
            points[_lastIndex] = left < side ? Vector3.Lerp(from, to, Math.Max(0, left / side)) : to;
            if (left < side) return points.AsSpan(0, _lastIndex + 1);

            _currentTotalDistance += side;
        }

        return points;
    }
}
