namespace Orvane.Gameplays.Jigsaw;

public static class PathAnimationFactory
{
    public static IPathAnimator Create(
        Camera boardCamera, Action<Node> setObjectAsChildrenOfMainCamera, Color color, ICollection<IDisposable> disposables) =>
        Build(PathDrawerFactory.Create(boardCamera, setObjectAsChildrenOfMainCamera), color,
            PuzzleAssets.Load<PathAnimationConfig>(nameof(PathAnimationConfig)), disposables);

    public static IPathAnimator CreateWithCustomSettings(
        Camera boardCamera, Action<Node> setObjectAsChildrenOfMainCamera, PathSettings settings, ICollection<IDisposable> disposables)
    {
        var config = new PathAnimationConfig();
        config.InitWithValues(settings.FadeOutDuration, settings.Speed, settings.IntantAnimationDuration, settings.Width);
        return Build(PathDrawerFactory.Create(boardCamera, setObjectAsChildrenOfMainCamera), settings.AnimationColor, config, disposables);
    }

    public static IPathAnimator CreateDisable() => new DisablePathAnimator();

    private static PathAnimator Build(PathWithGlowDrawer drawer, Color color, PathAnimationConfig config, ICollection<IDisposable> disposables)
    {
        var animator = new PathAnimator(color, drawer, config);
        disposables.Add(drawer);
        disposables.Add(animator);
        return animator;
    }
}

public static class PathDrawerFactory
{
    /// <summary>Its camera rides on that of the board, and draws below the tray.</summary>
    public static PathWithGlowDrawer Create(Camera boardCamera, Action<Node> setObjectAsChildrenOfMainCamera)
    {
        var camera = PuzzleAssets.Instantiate<Camera>("PathGlowCamera");
        setObjectAsChildrenOfMainCamera(camera.Node);
        (camera.Node.LocalPosition, camera.Node.LocalAngles) = (Vector3.Zero, Vector3.Zero);
        (camera.FieldOfView, camera.Near, camera.Far) = (boardCamera.FieldOfView, boardCamera.Near, boardCamera.Far);
        boardCamera.Stack.Insert(0, camera);
        return new PathWithGlowDrawer(camera);
    }
}
