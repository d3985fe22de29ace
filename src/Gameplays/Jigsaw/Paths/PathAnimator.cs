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
}

public readonly record struct PathSettings(Color AnimationColor, float Width, float Speed, float FadeOutDuration, float IntantAnimationDuration);

public enum PathType { Instant = 0, Animated = 1 }

public sealed class InvalidPathException : Exception;

public readonly record struct PathParameters(
    List<Vector3> Path, float DurationInSeconds, float DurationOfFadeInSeconds, Color Color, PathType PathType, float Width)
{
    public List<Vector3> Path { get; } = Path.Count > 1 ? Path : throw new InvalidPathException();
}

public sealed class PathAnimator(PathSettings settings, IPathDrawer drawer) : OrvaneObject, IPathAnimator
{
    [LogEvent("PathAnimation", "Error", "WrongPath", ["Path"])]
    public OrvaneEventSource<string> OnWrongPath { get; set; } = new();

    public static float GetLenght(List<Vector3> path) => path.Zip(path.Skip(1), Vector3.Distance).Sum();

    public List<IPathAnimationObject> AnimateInstant(List<Vector3> path, bool isLoop) =>
        Run(path, isLoop, () => [Describe(path, settings.IntantAnimationDuration, PathType.Instant)]);

    public List<IPathAnimationObject> Animate(List<Vector3> path, bool isLoop) =>
        Run(path, isLoop, () => [.. SplitPath(path).Select(half => Describe(half, GetLenght(path) * settings.Speed, PathType.Animated))]);

    private static List<Vector3>[] SplitPath(List<Vector3> path)
    {
        if (path.Count == 0) throw new InvalidPathException();

        var lowest = path.Index().MinBy(point => point.Item.Z).Index;
        return [[.. path.Skip(lowest).Reverse()], path[..(lowest + 1)]];
    }

    private PathParameters Describe(List<Vector3> path, float seconds, PathType type) =>
        new(path, seconds, settings.FadeOutDuration, settings.AnimationColor, type, settings.Width);

    private List<IPathAnimationObject> Run(List<Vector3> path, bool isLoop, Func<List<PathParameters>> describe)
    {
        if (isLoop && path.Count > 0) path.Add(path[0]);
        try
        {
            return describe().ConvertAll(drawer.RunPathAnimation);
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

public static class PathAnimationFactory
{
    public static IPathAnimator Create(Camera boardCamera, Color color, ICollection<IDisposable> disposables)
    {
        var config = PuzzleAssets.Load<PathAnimationConfig>(nameof(PathAnimationConfig));
        var settings = new PathSettings(color, config.Width, config.AnimationSpeed, config.FadeOutDuration, config.InstantAnimationDuration);
        return CreateWithCustomSettings(boardCamera, settings, disposables);
    }

    public static IPathAnimator CreateWithCustomSettings(Camera boardCamera, PathSettings settings, ICollection<IDisposable> disposables)
    {
        var drawer = PathDrawerFactory.Create(boardCamera);
        var animator = new PathAnimator(settings, drawer);
        disposables.Add(drawer);
        disposables.Add(animator);
        return animator;
    }

    public static IPathAnimator CreateDisable() => new DisablePathAnimator();
}
