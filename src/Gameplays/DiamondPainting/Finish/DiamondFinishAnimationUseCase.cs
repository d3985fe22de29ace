namespace Orvane.Gameplays.DiamondPainting;

/// <summary>A wall grows over the board; then a lamp and the framed picture come, and the light goes on.</summary>
[AutoRegisterUseCase]
public sealed class DiamondFinishAnimationUseCase : OrvaneUseCase, IFinishAnimationUseCase
{
    [Inject] private readonly IGameResources _gameResources = null!;
    [Inject] private readonly IDiamondContent _patternContent = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;

    public OrvaneEventSource OnAnimationFinished { get; set; } = new();

    public async Task PlayFinishAnimation(IElementsOnBoardComponent board)
    {
        var (view, bounds) = (_gameResources.Spawn<DiamondFinishAnimation>("FinishAnimationElements"), _boardPositionProvider.GetBounds());
        view.PrepareFinishScene(_patternContent.GetBackgroundMainColor(), _patternContent.GetBackgroundDirtColor(), _patternGrid.GetSize());
        await Async.WaitFor(view.PlayWallEntryAnimation(1.8f, bounds));
        board.ElementsOnBoardController.PrepareForFinishAnimation(view.GetNewParent(), Vector3.Zero);
        await Async.WaitFor(view.PlayElementsEntryAnimation(bounds));
        OnAnimationFinished.Invoke();
    }
}
