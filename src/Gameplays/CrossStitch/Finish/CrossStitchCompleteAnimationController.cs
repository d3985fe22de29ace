namespace Orvane.Gameplays.CrossStitch;

public interface ICrossStitchCompleteAnimationComponent : IDisposable
{
    ICrossStitchCompleteAnimationController CompleteAnimationController { get; }
}

/// <summary>The steps of the finish. Sizes are in cells.</summary>
public interface ICrossStitchCompleteAnimationController
{
    void PrepareFinishScene(Color backgroundMain, Color stainsColor, int pictureWidth);

    /// <summary>Draws the camera back and tells the share of its time; ends when the light has risen.</summary>
    Task PlayWallEntryAnimation(float duration, Bounds bounds, Action<float>? onRevealProgress);

    Task FadeToBlack();

    Task FadeFromBlack();

    void SnapCameraToCheckpoint();

    Node GetNewParent();

    void TransferFinishedObjectAndPrepareEnviro(int width, int height);

    Task PlayElementsEntryAnimation();

    /// <summary>Brings frame and wall to where the picture lies.</summary>
    void RepositionRigToPicture(Vector3 picture, int pictureHeight);

    void SpawnBackgroundPictures(int mainWidth, int mainHeight);

    void SpawnBackgroundPictures(int mainWidth, int mainHeight, IReadOnlyList<Texture?> pictures);
}

[AutoRegisterComponent]
public sealed class CrossStitchFinishAnimationComponent : OrvaneComponent, ICrossStitchCompleteAnimationComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;

    public CrossStitchFinishAnimationComponent() => CompleteAnimationController =
        new CrossStitchCompleteAnimationController(_gameResources.Spawn<CrossStitchCompleteAnimationView>("CrossStitchCompleteAnimation"));

    [AutoDispose] public ICrossStitchCompleteAnimationController CompleteAnimationController { get; }
}

public sealed class CrossStitchCompleteAnimationController : OrvaneObject, ICrossStitchCompleteAnimationController
{
    [AutoDispose] private readonly ICrossStitchCompleteAnimationView _view;

    public CrossStitchCompleteAnimationController(ICrossStitchCompleteAnimationView view)
    {
        _view = view;
        view.Init();
    }

    public void PrepareFinishScene(Color backgroundMain, Color stainsColor, int pictureWidth) =>
        _view.PrepareFinishScene(backgroundMain, stainsColor, pictureWidth);

    public Task PlayWallEntryAnimation(float duration, Bounds bounds, Action<float>? onRevealProgress) =>
        _view.PlayWallEntryAnimation(duration, bounds, onRevealProgress);

    public Task FadeToBlack() => _view.FadeToBlack();

    public Task FadeFromBlack() => _view.FadeFromBlack();

    public void SnapCameraToCheckpoint() => _view.SnapCameraToCheckpoint();

    public Node GetNewParent() => _view.GetNewParent();

    public void TransferFinishedObjectAndPrepareEnviro(int width, int height) => _view.TransferFinishedObjectAndPrepareEnviro(width, height);

    public Task PlayElementsEntryAnimation() => _view.PlayElementsEntryAnimation();

    public void RepositionRigToPicture(Vector3 picture, int pictureHeight) => _view.RepositionRigToPicture(picture, pictureHeight);

    public void SpawnBackgroundPictures(int mainWidth, int mainHeight) => _view.SpawnBackgroundPictures(mainWidth, mainHeight);

    public void SpawnBackgroundPictures(int mainWidth, int mainHeight, IReadOnlyList<Texture?> pictures) =>
        _view.SpawnBackgroundPictures(mainWidth, mainHeight, pictures);
}
