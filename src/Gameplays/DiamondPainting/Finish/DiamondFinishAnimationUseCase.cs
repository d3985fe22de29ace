namespace Orvane.Gameplays.DiamondPainting;

/// <summary>A wall closes over the board; then a lamp and the framed picture come, and the light goes on.</summary>
[AutoRegisterUseCase]
public sealed class DiamondFinishAnimationUseCase : OrvaneUseCase, IFinishAnimationUseCase
{
    [Inject] private readonly IDiamondContent _patternContent = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;
    [AutoDispose] private readonly IFinishAnimationComponent _finishAnimation;

    public DiamondFinishAnimationUseCase() => _finishAnimation = CreateComponent<IFinishAnimationComponent>();

    public OrvaneEventSource OnAnimationFinished { get; set; } = new();

    public async Task PlayFinishAnimation(IElementsOnBoardComponent board)
    {
        var wall = _finishAnimation.FinishAnimationController;
        var (background, stains) = (_patternContent.GetBackgroundMainColor(), _patternContent.GetBackgroundDirtColor());
        await Async.WaitFor(wall.PlayWallEntryAnimation(1.8f, background, stains, _boardPositionProvider.GetBounds(), _patternGrid.Width));

        var place = Vector3.UnitY * PictureFrame.PictureHeight;
        board.ElementsOnBoardController.PrepareForFinishAnimation(wall.GetNewParent(), place, wall.MixValueToReduceMoireEffect(), 2.5f);
        wall.TransferFinishedObjectAndPrepareEnviro(_patternGrid.Width, _patternGrid.Height);
        await Async.WaitFor(wall.PlayElementsEntryAnimation());
        OnAnimationFinished.Invoke();
    }
}
