namespace Orvane.Gameplays.DiamondPainting;

public interface IFinishAnimationComponent : IDisposable
{
    IFinishAnimationController FinishAnimationController { get; }
}

/// <summary>The steps of the finish, as <see cref="IFinishAnimationView"/> tells them.</summary>
public interface IFinishAnimationController
{
    Task PlayWallEntryAnimation(float duration, Color backgroundMain, Color stainsColor, Bounds bounds, int width);

    Node GetNewParent();

    float MixValueToReduceMoireEffect();

    void TransferFinishedObjectAndPrepareEnviro(int width, int height);

    Task PlayElementsEntryAnimation();
}

[AutoRegisterComponent]
public sealed class FinishAnimationComponent : OrvaneComponent, IFinishAnimationComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;

    public FinishAnimationComponent() =>
        FinishAnimationController = new FinishAnimationController(_gameResources.Spawn<DiamondFinishAnimation>("FinishAnimationElements"));

    [AutoDispose] public IFinishAnimationController FinishAnimationController { get; }
}

public sealed class FinishAnimationController : OrvaneObject, IFinishAnimationController
{
    private readonly IFinishAnimationView _view;

    public FinishAnimationController(IFinishAnimationView view)
    {
        _view = view;
        view.Init();
    }

    public Task PlayWallEntryAnimation(float duration, Color backgroundMain, Color stainsColor, Bounds bounds, int width) =>
        _view.PlayWallEntryAnimation(bounds, width, duration, backgroundMain, stainsColor);

    public Node GetNewParent() => _view.GetNewParent();

    public float MixValueToReduceMoireEffect() => _view.MixValueToReduceMoireEffect();

    public void TransferFinishedObjectAndPrepareEnviro(int width, int height) => _view.TransferFinishedObjectAndPrepareEnviro(width, height);

    public Task PlayElementsEntryAnimation() => _view.PlayElementsEntryAnimation();
}
