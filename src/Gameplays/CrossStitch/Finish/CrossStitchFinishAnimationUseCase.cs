namespace Orvane.Gameplays.CrossStitch;

/// <summary>While the room is dark the cloth is framed; then the camera draws back while the stitches come again in their order.</summary>
[AutoRegisterUseCase]
public sealed class CrossStitchFinishAnimationUseCase : OrvaneUseCase, IFinishAnimationUseCase
{
    [Inject] private readonly IDiamondContent _patternContent = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;
    [Inject] private readonly ICachedArtPatternProvider _cachedArtPatternProvider = null!;
    [AutoDispose] private readonly ICrossStitchCompleteAnimationComponent _finishAnimation;
    [AutoDispose] private readonly INeighborArtSelector _neighborArtSelector;
    [AutoDispose] private readonly ICollectionArtsProvider _collectionArtsProvider;
    [AutoDispose] private readonly INeighborArtPrefetchUseCase _neighborArtPrefetch;

    public CrossStitchFinishAnimationUseCase()
    {
        _finishAnimation = CreateComponent<ICrossStitchCompleteAnimationComponent>();
        _neighborArtSelector = CreateUseCase<INeighborArtSelector>();
        _collectionArtsProvider = CreateUseCase<ICollectionArtsProvider>();
        _neighborArtPrefetch = CreateUseCase<INeighborArtPrefetchUseCase>();
        _neighborArtPrefetch.Prefetch();
    }

    public OrvaneEventSource OnAnimationFinished { get; set; } = new();

    [LogEvent("CrossStitch", "FinishWallNeighborsMissing", ["missingCount", "totalCount", "missingArtIds"])]
    public OrvaneEventSource<string, string, string> OnFinishWallNeighborsMissing { get; set; } = new();

    public async Task PlayFinishAnimation(IElementsOnBoardComponent board)
    {
        var (wall, stitches) = (_finishAnimation.CompleteAnimationController, board.ElementsOnBoardController);
        var (width, height) = _patternGrid.GetSize();
        var finishBoard = stitches as ICrossStitchFinishBoard;
        if (finishBoard is null)
            OVL.Fatal("CrossStitch finish: board controller does not implement ICrossStitchFinishBoard — timelapse and prop hiding will be skipped");
        await Async.WaitFor(wall.FadeToBlack());

        finishBoard?.SetTimelapseProgress(0);
        wall.SpawnBackgroundPictures(width, height, BuildNeighborTextures());
        wall.TransferFinishedObjectAndPrepareEnviro(width, height);
        wall.RepositionRigToPicture(stitches.FlatMapPosition, height);
        wall.PrepareFinishScene(_patternContent.GetBackgroundMainColor(), _patternContent.GetBackgroundDirtColor(), width);
        stitches.PrepareForFinishAnimation(wall.GetNewParent(), Vector3.UnitY * PictureFrame.PictureHeight, moireMix: 0, moireFarMultiplayer: 2.5f);
        finishBoard?.HidePropsForFinish();
        wall.SnapCameraToCheckpoint();
        await Async.DelayFrame();

        await Async.WaitFor(wall.FadeFromBlack());
        await Async.WaitFor(wall.PlayWallEntryAnimation(1.8f, _boardPositionProvider.GetBounds(), share => finishBoard?.SetTimelapseProgress(share)));
        await Async.WaitFor(wall.PlayElementsEntryAnimation());
        OnAnimationFinished.Invoke();
    }

    private List<Texture?> BuildNeighborTextures()
    {
        var ids = _neighborArtSelector.SelectNeighbors(_collectionArtsProvider.GetCurrentCollectionArtIds(), _collectionArtsProvider.CurrentArtId);
        var pictures = ids.Select(_cachedArtPatternProvider.TryGetCachedPattern).ToList();
        var missing = ids.Where((_, slot) => pictures[slot] is null).ToList();
        if (missing.Count > 0) OnFinishWallNeighborsMissing.Invoke($"{missing.Count}", $"{pictures.Count}", string.Join(',', missing));
        return pictures;
    }
}
