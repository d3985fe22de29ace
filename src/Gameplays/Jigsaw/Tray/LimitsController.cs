namespace Orvane.Gameplays.Jigsaw;

public interface ILimitsController
{
    /// <summary>The row is that far beyond its ends, and no finger holds it.</summary>
    event Action<float>? OnLimitsUpdated;

    /// <summary>A finger pulls the row beyond its ends, and the rubber band holds back that much of the way.</summary>
    event Action<float>? OnLimitsDragged;

    void RecalculateLimits();
    void OnDragStarted();

    /// <returns>Whether the row is beyond its ends.</returns>
    bool OnDragged();

    /// <summary>From now on it looks in every frame.</summary>
    void OnDragEnded();

    void Reset();
}

/// <summary>Watches the ends of the row. One that is narrower than the screen rests in the middle.</summary>
public sealed class LimitsController : ILimitsController
{
    private const float Tolerance = 1e-4f;

    private readonly IScrollEdgeDistanceProvider scrollEdgeDistanceProvider;
    private readonly FrameStep check;

    public LimitsController(IScrollEdgeDistanceProvider row, IUpdater updater) =>
        (scrollEdgeDistanceProvider, check) = (row, new FrameStep(updater, _ => RecalculateLimits()));

    public event Action<float>? OnLimitsUpdated;
    public event Action<float>? OnLimitsDragged;

    public void RecalculateLimits() => UpdateLimits(isDuringDrag: false);
    public void OnDragStarted() => Reset();
    public bool OnDragged() => UpdateLimits(isDuringDrag: true);
    public void OnDragEnded() => check.IsOn = true;
    public void Reset() => check.IsOn = false;

    private bool UpdateLimits(bool isDuringDrag)
    {
        var left = scrollEdgeDistanceProvider.GetLeftEdgeDistanceInScreenWidths();
        var right = scrollEdgeDistanceProvider.GetRightEdgeDistanceInScreenWidths();
        var overshoot = right <= left ? (left + right) / 2 : left > 0 ? left : Math.Min(right, 0);
        if (Math.Abs(overshoot) < Tolerance) return false;

        // Of half a screen beyond the end a quarter shows, and no more after that.
        var held = Math.Abs(overshoot) <= 0.5f ? overshoot * Math.Abs(overshoot) : overshoot - 0.25f * Math.Sign(overshoot);
        if (isDuringDrag) OnLimitsDragged?.Invoke(held);
        else OnLimitsUpdated?.Invoke(overshoot);
        return true;
    }
}
