/*
 * Keeps one offset for the tray's row and lets the finger, the velocity of a drag or a glide move
 * it. Each step of a drag goes to the velocity and limits controllers, whose events come back here
 * to coast, to show the row stretched or to glide it back inside its ends. A glide first stops the
 * other movement and has the limits checked again when it ends. OnDragStarted has to come before
 * OnDragged and OnDragEnded, which otherwise do nothing.
 */
namespace Orvane.Gameplays.Jigsaw;

public interface IAutoMovement
{
    void SetDistanceFromLeftEdge(float screenWidths);
    void GlideToDistanceFromLeftEdge(float screenWidths);

    /// <summary>For the wheel: further notches add to the way that is left, up to the ends of the row.</summary>
    void GlideBy(float screenWidths, ScrollDimension row);
}

/// <summary>Moves the row with the finger, lets it coast, and brings it back from beyond its ends. Distances are screen widths.</summary>
public sealed class MovementController : IAutoMovement, IDisposable
{
    private const float GlideSeconds = 0.25f, FastestStrobe = 20;

    private readonly IScrollPositionSetter positionSetter;
    private readonly IVelocityController velocityController;
    private readonly ITimeProvider timeProvider;
    private readonly ILimitsController limitsController;
    private readonly IStrobeEffect strobeEffect;
    private Tween? rubberTween;
    private float glideTarget;
    private float scrollOffset, dragStartOffset;
    private bool dragStartedInScroll;

    // While a drag stretches the row beyond an end, it is shown at another offset than that of the finger.
    private bool dragRubber;
    /// <summary>
    /// Where the stretched row is shown: scrollOffset less the part held back. With the finger's
    /// offset 0.4 beyond the left end, 0.16 is held back and 0.24 shows.
    /// </summary>
    private float backupScrollOffset;

    public MovementController(IScrollPositionSetter row, IVelocityController velocity, ITimeProvider time, ILimitsController limits)
    {
        positionSetter = row;
        velocityController = velocity;
        timeProvider = time;
        limitsController = limits;
        var strobe = PuzzleAssets.Load<StrobeEffectParameters>(nameof(StrobeEffectParameters));
        strobeEffect = new StrobeEffect(strobe.EffectCurve.Copy(), FastestStrobe, time);
        velocity.OnVelocityUpdated += Coast;
        // Going back by the overshoot brings the end to its edge. GlideTo switches the check off,
        // so that no new glide starts in every frame.
        limits.OnLimitsUpdated += overshoot => GlideTo(scrollOffset - overshoot);
        limits.OnLimitsDragged += held => row.SetPositionInScreenWidths(backupScrollOffset = scrollOffset - held, 0);
    }

    public void OnTouchDown() => velocityController.OnTouchDown();

    public void OnDragStarted()
    {
        (dragRubber, dragStartedInScroll, dragStartOffset) = (false, true, scrollOffset);
        velocityController.OnTouchDown();
        limitsController.OnDragStarted();
        rubberTween?.Kill();
    }

    public void OnDragged(float distance)
    {
        if (!dragStartedInScroll) return;

        // The row has to be at the finger's offset before the limits measure it; measured where
        // the rubber showed it last, the overshoot would be too small.
        SetOffset(scrollOffset + distance);
        velocityController.OnDragged(distance, timeProvider.FrameDuration);
        dragRubber = limitsController.OnDragged();
    }

    public void OnDragEnded()
    {
        if (!dragStartedInScroll) return;

        ReleaseRubber();
        velocityController.OnDragEnded();
        limitsController.OnDragEnded();
    }

    public void OnDragEnteredBounds() => dragStartedInScroll = false;

    public void OnDragExceededBounds()
    {
        ReleaseRubber();
        limitsController.OnDragEnded();
        velocityController.OnDragExceededBounds();
    }

    /// <summary>On a slanting way to the board the finger has pushed the row aside, and nobody wanted that.</summary>
    public void OnPieceTaken()
    {
        ReleaseRubber();
        GlideTo(dragStartOffset);
    }

    public void SetDistanceFromLeftEdge(float screenWidths)
    {
        Stop();
        SetOffset(positionSetter.GetOffsetFromLeftEdgeOffset(screenWidths));
        limitsController.RecalculateLimits();
    }

    public void GlideToDistanceFromLeftEdge(float screenWidths) => GlideTo(positionSetter.GetOffsetFromLeftEdgeOffset(screenWidths));

    public void GlideBy(float screenWidths, ScrollDimension row)
    {
        // With the row at -0.1 on its way to -0.3, another notch of -0.2 leads to -0.5, not to
        // -0.3.
        var from = rubberTween is { IsKilled: false } ? glideTarget : scrollOffset;
        // Needs a row at least as wide as the screen, since Math.Clamp throws when the lower bound
        // is above the upper.
        GlideTo(Math.Clamp(from + screenWidths, scrollOffset - row.Right, scrollOffset - row.Left));
    }

    public void Dispose() => Stop();

    private void ReleaseRubber()
    {
        if (!dragRubber) return;

        dragRubber = false;
        // The shown offset becomes the real one, so that the next glide starts where the row is
        // seen, and without the drag's velocity.
        SetOffset(backupScrollOffset);
        velocityController.Reset();
    }

    private void GlideTo(float offset)
    {
        Stop();

        // The row may have grown shorter by the end.
        rubberTween = Tween.To(() => scrollOffset, SetOffset, glideTarget = offset, GlideSeconds).Ease(Easing.OutQuad).OnEnd(limitsController.OnDragEnded);
    }

    private void Stop()
    {
        rubberTween?.Kill();
        velocityController.Reset();
        limitsController.Reset();
        strobeEffect.Reset();
    }

    private void Coast(float velocity)
    {
        // Coasting would place the row by the finger's offset and undo the stretch.
        if (dragRubber) return;

        scrollOffset += timeProvider.FrameDuration * velocity;
        positionSetter.SetPositionInScreenWidths(scrollOffset, strobeEffect.CalculateStrobePosition(velocity));
    }

    private void SetOffset(float offset) => positionSetter.SetPositionInScreenWidths(scrollOffset = offset, 0);
}
