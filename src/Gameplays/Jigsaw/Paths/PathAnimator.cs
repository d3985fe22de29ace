namespace Orvane.Gameplays.Jigsaw;

/// <summary>Lights an outline up. A loop is closed in the caller's own list.</summary>
public interface IPathAnimator
{
    /// <summary>All at once.</summary>
    List<IPathAnimationObject> AnimateInstant(List<Vector3> path, bool isLoop);

    /// <summary>From its first point both ways round to its lowest one.</summary>
    List<IPathAnimationObject> Animate(List<Vector3> path, bool isLoop);
}

public sealed class PathAnimationConfig : DataAsset
{
    [Field] public float FadeOutDuration { get; private set; }

    /// <summary>Seconds for each unit of the outline.</summary>
    [Field] public float AnimationSpeed { get; private set; }

    [Field] public float InstantAnimationDuration { get; private set; }
    [Field] public float Width { get; private set; }

    public void InitWithValues(float fadeOutDuration, float animationSpeed, float instantAnimationDuration, float width)
    {
        FadeOutDuration = fadeOutDuration;
        AnimationSpeed = animationSpeed;
        InstantAnimationDuration = instantAnimationDuration;
        Width = width;
    }
}

public readonly record struct PathSettings(Color AnimationColor, float Width, float Speed, float FadeOutDuration, float IntantAnimationDuration);

public enum PathType { Instant = 0, Animated = 1 }

public sealed class InvalidPathException : Exception;

public readonly record struct PathParameters(
    List<Vector3> Path, float DurationInSeconds, float DurationOfFadeInSeconds, Color Color, PathType PathType, bool IsLoop, float Width)
{
    public List<Vector3> Path { get; } = IsPathValid(Path) ? Path : throw new InvalidPathException();

    private static bool IsPathValid(List<Vector3>? path) => path is { Count: > 1 };
}

public sealed class PathAnimator(Color extrudeColor, IPathDrawer pathAnimationDrawer, PathAnimationConfig config) : OrvaneObject, IPathAnimator
{
    [LogEvent("PathAnimation", "Error", "WrongPath", ["Path"])]
    public OrvaneEventSource<string> OnWrongPath { get; set; } = new();

    public static float GetLenght(List<Vector3> path) => path.Zip(path.Skip(1), Vector3.Distance).Sum();

    public List<IPathAnimationObject> AnimateInstant(List<Vector3> path, bool isLoop) =>
        Run(path, isLoop, () => [Describe(path, config.InstantAnimationDuration, PathType.Instant, isLoop)]);

    public List<IPathAnimationObject> Animate(List<Vector3> path, bool isLoop) =>
        Run(path, isLoop, () => [.. SplitPath(path).Select(half => Describe(half, GetLenght(path) * config.AnimationSpeed, PathType.Animated, isLoop))]);

    private static List<Vector3>[] SplitPath(List<Vector3> path)
    {
        if (path.Count == 0) throw new InvalidPathException();

        var lowest = GetIndexOfLowestPoint(path);
        return [[.. path.Skip(lowest).Reverse()], path[..(lowest + 1)]];
    }

    private static int GetIndexOfLowestPoint(List<Vector3> path) => path.Index().MinBy(point => point.Item.Z).Index;

    private PathParameters Describe(List<Vector3> path, float seconds, PathType type, bool isLoop) =>
        new(path, seconds, config.FadeOutDuration, extrudeColor, type, isLoop, config.Width);

    private List<IPathAnimationObject> Run(List<Vector3> path, bool isLoop, Func<List<PathParameters>> describe)
    {
        if (isLoop && path.Count > 0) path.Add(path[0]);
        try
        {
            return describe().ConvertAll(pathAnimationDrawer.RunPathAnimation);
        }
        catch (InvalidPathException)
        {
            OnWrongPath.Invoke(string.Join(",", path));
            return [];
        }
    }
}

public sealed class DisablePathAnimator : IPathAnimator
{
    public List<IPathAnimationObject> AnimateInstant(List<Vector3> path, bool isLoop) => [];
    public List<IPathAnimationObject> Animate(List<Vector3> path, bool isLoop) => [];
}
