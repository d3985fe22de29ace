/*
 * Slides the footer between a shown and a hidden height. PreInitialize must run first, as it
 * measures both and puts the footer out of sight. Initialize then shows it if the art is finished,
 * and OnArtFinished asks for that again later. Zoom changes hide or show it with a glide, and a
 * new move replaces the one under way.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Carries what is offered below a finished picture. It can make way while the player looks at the picture from near.</summary>
public sealed class UIFooterFinishedArt : OrvaneSceneObject
{
    [Field] private Curve showCurve = Curve.EaseInOut();

    /// <summary>How much lower than its height it goes, for its shadow.</summary>
    [Field] private float additionalMoveOffset = 60;

    [Field] private float moveAnimTime = 0.3f;
    private IngameArtProgress _artProgress = null!;
    private float _hiddenPosition;
    private float _showedPosition;

    private float Level { get => Rectangle.AnchoredPosition.Y; set => Rectangle.AnchoredPosition = Rectangle.AnchoredPosition with { Y = value }; }

    public void PreInitialize()
    {
        // The layout's own position counts as the shown one, so this must run before anything
        // moves the footer.
        _showedPosition = Level;
        // With a shown level of 0, a height of 200 and an offset of 60, the hidden level is -260.
        _hiddenPosition = _showedPosition - Rectangle.Height - additionalMoveOffset;
        Level = _hiddenPosition;
    }

    public void Initialize(IngameArtProgress artProgress)
    {
        _artProgress = artProgress;
        artProgress.OnArtFinished += CreateHandler<string>(_ => TryShow(skipAnimation: true));
        TryShow(skipAnimation: true);
    }

    public void TryShow(bool skipAnimation)
    {
        if (ShouldShowFooter()) Move(_showedPosition, skipAnimation);
    }

    public void Hide(bool skipAnimation) => Move(_hiddenPosition, skipAnimation);

    public void OnZoomInFromMaxZoom() => Hide(skipAnimation: false);

    public void OnZoomOutFromColoringMode() => TryShow(skipAnimation: false);

    public bool ShouldShowFooter() => _artProgress.IsArtFinished;

    private void Move(float target, bool skipAnimation)
    {
        // Stops a glide still under way, or two of them would write Level in turn.
        Async.CancelAll();
        if (skipAnimation) Level = target;
        else Async.Run(() => Glide(target));
    }

    private async Task Glide(float target)
    {
        // Starts from where the footer is now, so a glide broken off halfway turns round without a
        // jump.
        var start = Level;
        for (var phase = 0f; phase < 1; phase += GameTime.Delta / moveAnimTime)
        {
            Level = start + Math.Clamp(showCurve.Evaluate(phase), 0, 1) * (target - start);
            await Async.DelayFrame();
        }

        // The loop ends without drawing phase 1, so the exact target is set here.
        Level = target;
    }
}
