namespace Orvane.Gameplays.Jigsaw;

/// <summary>Sweeps a finished puzzle away and lays it again in the player's order. Zooming in ends it at once.</summary>
public sealed class TimelapseAnimation(
    IFinishedPiecesRepresentation pieces, IPuzzleStateReader state, PremiumShapeAnimation premiumShapes, IGround ground, ICameraZoom camera) : OrvaneObject
{
    private const float HideSeconds = 0.25f, ShowSeconds = 1.75f;

    private readonly List<PieceID> shown = [];
    private readonly List<IPathAnimationObject> outlines = [];
    private bool isCancelled;

    public OrvaneEventSource OnAnimationFinished { get; set; } = new();
    public bool IsRunning { get; private set; }

    /// <summary>For a puzzle that is not finished it neither begins nor ends.</summary>
    public void Execute()
    {
        if (!state.IsFinished()) return;

        IsRunning = true;
        var (hide, show) = (pieces.CrateHideAnimation(), pieces.CreateShowAnimation());
        hide.OnStart += ground.Refresh;
        hide.OnEnded += () => show.Animate(ShowSeconds);
        show.OnChangeVisibility += OnShown;
        show.OnEnded += End;
        camera.OnZoomIn += CreateHandler(() =>
        {
            isCancelled = true;
            if (hide.IsAnimating) hide.Cancel();
            if (show.IsAnimating) show.Cancel();
            outlines.ForEach(outline => outline.Cancel());
        });
        hide.Animate(HideSeconds);
    }

    private void OnShown(PieceID piece)
    {
        shown.Add(piece);
        if (!isCancelled) outlines.AddRange(premiumShapes.Execute(piece, shown, isInstant: true));
    }

    private void End()
    {
        IsRunning = false;
        ReleaseAllHandlers();
        ground.RefreshAfterTimelapse();
        OnAnimationFinished.Invoke();
    }
}
