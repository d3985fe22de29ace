namespace Orvane.Gameplays.CrossStitch;

/// <summary>Behind a black fade the cloth is framed; then the camera draws back while the stitches come again in their order.</summary>
[AutoRegisterUseCase]
public sealed class CrossStitchFinishAnimationUseCase : OrvaneUseCase, IFinishAnimationUseCase
{
    [Inject] private readonly IGameResources _gameResources = null!;
    [Inject] private readonly IDiamondContent _patternContent = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;
    [AutoDispose] private readonly NeighborArts neighbors = new();

    public CrossStitchFinishAnimationUseCase() => neighbors.Prefetch();

    public OrvaneEventSource OnAnimationFinished { get; set; } = new();

    [LogEvent("CrossStitch", "FinishWallNeighborsMissing", ["missingCount", "totalCount", "missingArtIds"])]
    public OrvaneEventSource<string, string, string> OnFinishWallNeighborsMissing { get; set; } = new();

    public async Task PlayFinishAnimation(IElementsOnBoardComponent board)
    {
        var view = _gameResources.Spawn<CrossStitchCompleteAnimationView>("CrossStitchCompleteAnimation");
        var (stitches, finishBoard) = (board.ElementsOnBoardController, (ICrossStitchFinishBoard)board.ElementsOnBoardController);
        await Async.WaitFor(view.FadeToBlack());

        finishBoard.SetTimelapseProgress(0);
        view.PrepareFinishScene(_patternContent.GetBackgroundMainColor(), _patternContent.GetBackgroundDirtColor(), _patternGrid.GetSize());
        view.RepositionRigToPicture(stitches.FlatMapPosition);
        var pictures = BuildNeighborTextures();
        view.SpawnBackgroundPictures(_patternGrid.GetSize(), pictures);
        pictures.ForEach(EngineObject.DestroyNow);
        stitches.PrepareForFinishAnimation(view.GetNewParent(), Vector3.Zero);
        finishBoard.HidePropsForFinish();
        view.SnapCameraToCheckpoint();
        await Async.DelayFrame();

        await Async.WaitFor(view.FadeFromBlack());
        await Async.WaitFor(view.PlayWallEntryAnimation(1.8f, _boardPositionProvider.GetBounds(), finishBoard.SetTimelapseProgress));
        await Async.Delay(0.5f);
        OnAnimationFinished.Invoke();
    }

    private List<Texture?> BuildNeighborTextures()
    {
        var pictures = neighbors.Ids.Select(_patternContent.TryDecodeCachedPattern).ToList();
        var missing = neighbors.Ids.Where((_, slot) => pictures[slot] is null).ToList();
        if (missing.Count > 0) OnFinishWallNeighborsMissing.Invoke($"{missing.Count}", $"{pictures.Count}", string.Join(',', missing));
        return pictures;
    }
}
