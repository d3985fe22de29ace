namespace Orvane.Gameplays.Jigsaw;

/// <summary>Moves the row with the finger, lets it coast, and brings it back from beyond its ends. Distances are screen widths.</summary>
public sealed class MovementController : IDisposable
{
    private const float GlideSeconds = 0.25f;

    private readonly PositionController row;
    private readonly VelocityController velocityController;
    private readonly StrobeEffect strobeEffect = new(PuzzleAssets.Load<StrobeEffectParameters>(nameof(StrobeEffectParameters)).EffectCurve);
    private readonly FrameStep limitsCheck;
    private Tween? rubberTween;
    private float glideTarget;
    private float scrollOffset;
    private bool dragStartedInScroll;

    /// <summary>Where the row is shown while a drag stretches it beyond an end.</summary>
    private float? stretchedOffset;

    public MovementController(PositionController row, IUpdater updater)
    {
        this.row = row;
        velocityController = new VelocityController(PuzzleAssets.Load<ScrollVelocityCurves>("VelocityScrollFactors"), updater);
        velocityController.OnVelocityUpdated += Coast;
        limitsCheck = new FrameStep(updater, _ => RecalculateLimits());
    }

    /// <summary>How far the row is beyond its ends. One that is narrower than the screen rests in the middle.</summary>
    private float Overshoot
    {
        get
        {
            var (left, right) = row.Dimension;
            var overshoot = right <= left ? (left + right) / 2 : left > 0 ? left : Math.Min(right, 0);
            return Math.Abs(overshoot) < 1e-4f ? 0 : overshoot;
        }
    }

    public void OnTouchDown() => velocityController.OnTouchDown();

    public void OnDragStarted()
    {
        (stretchedOffset, dragStartedInScroll, limitsCheck.IsOn) = (null, true, false);
        velocityController.OnTouchDown();
        rubberTween?.Kill();
    }

    public void OnDragged(float distance)
    {
        if (!dragStartedInScroll) return;

        SetOffset(scrollOffset + distance);
        velocityController.OnDragged(distance, GameTime.Delta);

        // Of half a screen beyond the end a quarter shows, and no more after that.
        var overshoot = Overshoot;
        var held = Math.Abs(overshoot) <= 0.5f ? overshoot * Math.Abs(overshoot) : overshoot - 0.25f * Math.Sign(overshoot);
        stretchedOffset = overshoot == 0 ? null : scrollOffset - held;
        if (stretchedOffset is { } shown) row.SetPosition(shown, 0);
    }

    public void OnDragEnded()
    {
        if (!dragStartedInScroll) return;

        ReleaseRubber();
        velocityController.OnDragEnded();
    }

    public void OnDragEnteredBounds() => dragStartedInScroll = false;

    public void OnDragExceededBounds()
    {
        ReleaseRubber();
        velocityController.Reset();
    }

    public void SetDistanceFromLeftEdge(float distance)
    {
        Stop();
        SetOffset(row.GetOffsetFromLeftEdgeOffset(distance));
        RecalculateLimits();
    }

    /// <summary>For the wheel: further notches add to the way that is left.</summary>
    public void GlideBy(float distance)
    {
        var (left, right) = row.Dimension;
        if (right <= left) return;

        var from = rubberTween is { IsKilled: false } ? glideTarget : scrollOffset;
        GlideTo(Math.Clamp(from + distance, scrollOffset - right, scrollOffset - left));
    }

    public void Dispose() => rubberTween?.Kill();

    private void ReleaseRubber()
    {
        limitsCheck.IsOn = true;
        if (stretchedOffset is not { } shown) return;

        stretchedOffset = null;
        SetOffset(shown);
        velocityController.Reset();
    }

    private void RecalculateLimits()
    {
        if (Overshoot is not 0 and var overshoot) GlideTo(scrollOffset - overshoot);
    }

    private void GlideTo(float offset)
    {
        Stop();

        // The row may have grown shorter meanwhile.
        rubberTween =
            Tween.To(() => scrollOffset, SetOffset, glideTarget = offset, GlideSeconds).Ease(Easing.OutQuad).OnEnd(() => limitsCheck.IsOn = true);
    }

    private void Stop()
    {
        rubberTween?.Kill();
        velocityController.Reset();
        limitsCheck.IsOn = false;
    }

    private void Coast(float velocity)
    {
        if (stretchedOffset is not null) return;

        scrollOffset += GameTime.Delta * velocity;
        row.SetPosition(scrollOffset, strobeEffect.CalculateStrobePosition(velocity));
    }

    private void SetOffset(float offset) => row.SetPosition(scrollOffset = offset, 0);
}

public sealed class StrobeEffectParameters : DataAsset
{
    /// <summary>Items a second that seem to pass, by the share of the highest speed.</summary>
    [Field] public Curve EffectCurve { get; private set; } = new();
}

/// <summary>Lets the pieces seem to move slowly while the row flies, so that their numbers can be read.</summary>
public sealed class StrobeEffect(Curve strobeCurve)
{
    private const float MaxVelocity = 20;

    private float strobePosition;

    public float CalculateStrobePosition(float velocity)
    {
        var rate = Math.Sign(velocity) * strobeCurve.Evaluate(Math.Min(Math.Abs(velocity) / MaxVelocity, 1));
        return strobePosition = rate == 0 ? 0 : (strobePosition + rate * GameTime.Delta) % 1;
    }
}
