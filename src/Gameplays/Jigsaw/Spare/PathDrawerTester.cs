namespace Orvane.Gameplays.Jigsaw;

/// <summary>Tries the glowing line out. A developer puts it into the jigsaw's scene, and binds buttons to its methods.</summary>
public sealed class PathDrawerTester : OrvaneSceneObject
{
    private const float Width = 0.01f;

    [Field] private List<Vector3> points = [];
    [Field] private PathType pathType = PathType.Animated;
    [Field] private float duration = 0.85f;
    [Field] private float fadeDuration = 1;
    [Field] private Color color = new(1, 0.92156863f, 0.015686275f);
    [AutoDispose] private PathWithGlowDrawer? drawer;

    /// <summary>A circle round the middle of the board.</summary>
    public void FillArrayWithRandom() =>
        points = [.. Enumerable.Range(0, 36).Select(i => MathF.SinCos(i * MathF.Tau / 36)).Select(way =>
            new Vector3(0.3f * way.Cos, 0.05f, 0.3f * way.Sin))];

    public void DebugBuildTrail() => Run(points);

    /// <summary>Round the top of the mesh on its own node.</summary>
    public void RunOnMesh()
    {
        var renderer = Get<MeshRenderer>()!;
        var all = renderer.Mesh!.Points.ToArray();
        Run([.. all.Where(point => point.Y == all[0].Y).Select(point => point with { Y = 0.01f } + renderer.WorldBounds.Center)]);
    }

    private void Run(List<Vector3> path)
    {
        drawer ??= PathDrawerFactory.Create(Camera.Main!, child => child.SetParent(Camera.Main!.Node));
        drawer.RunPathAnimation(new PathParameters(path, duration, fadeDuration, color, pathType, IsLoop: pathType == PathType.Instant, Width));
    }
}
