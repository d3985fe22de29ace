namespace Orvane.Gameplays.Jigsaw;

/// <summary>Hides or shows pieces one after another. Its listeners are forgotten when it ends.</summary>
public interface IFinishedPiecesAnimation
{
    event Action? OnEnded;
    event Action? OnStart;
    event Action<PieceID>? OnChangeVisibility;

    bool IsAnimating { get; }

    void Animate(float time);

    /// <summary>Jumps to the end, and ends as usual.</summary>
    void Cancel();
}

public abstract class TimelapseAnimationBase : IFinishedPiecesAnimation
{
    private readonly FrameStep step;
    private readonly bool isShowing;
    private float _delta;
    private float _time;

    protected TimelapseAnimationBase(List<Piece3D> items, bool isShowing, IUpdater updater) =>
        (Items, this.isShowing, step) = (items, isShowing, new FrameStep(updater, OnUpdate));

    public event Action? OnEnded;
    public event Action? OnStart;
    public event Action<PieceID>? OnChangeVisibility;

    public bool IsAnimating => step.IsOn;
    protected List<Piece3D> Items { get; }
    protected int DoneCount { get; private set; }

    public void Animate(float time)
    {
        if (IsAnimating) throw new InvalidOperationException("The animation is running already.");

        OnStart?.Invoke();
        if (time <= 0) InstantEnd();
        else (DoneCount, _delta, _time, step.IsOn) = (0, 0, time, true);
    }

    public void Cancel()
    {
        if (!IsAnimating) throw new InvalidOperationException("The animation is not running.");

        InstantEnd();
    }

    /// <summary>How many pieces have had their turn after that share of the time.</summary>
    protected abstract int NextIterationEndIndex(float factor);

    private void OnUpdate(float seconds)
    {
        AdvanceTo(NextIterationEndIndex(Math.Clamp(_delta / _time, 0, 1)));
        _delta += seconds;
        if (DoneCount == Items.Count) InstantEnd();
    }

    private void AdvanceTo(int count)
    {
        for (; DoneCount < count; DoneCount++)
        {
            Items[DoneCount].Node.SetActive(isShowing);
            OnChangeVisibility?.Invoke(Items[DoneCount].PieceID);
        }
    }

    private void InstantEnd()
    {
        AdvanceTo(Items.Count);
        step.IsOn = false;
        OnEnded?.Invoke();
        (OnStart, OnEnded, OnChangeVisibility) = (null, null, null);
    }
}

/// <summary>Sweeps the pieces off from the near edge to the far one.</summary>
public sealed class HideAnimation(List<Piece3D> items, IUpdater updater)
    : TimelapseAnimationBase([.. items.OrderBy(piece => piece.Position.Z)], false, updater)
{
    protected override int NextIterationEndIndex(float factor)
    {
        if (factor >= 1 || Items.Count == 0) return Items.Count;

        var (front, end) = (float.Lerp(Items[0].Position.Z, Items[^1].Position.Z, factor), DoneCount);
        while (end < Items.Count && Items[end].Position.Z.IsLowerOrEqualApproximately(front)) end++;
        return end;
    }
}

/// <summary>Brings the pieces back in the order in which they were laid.</summary>
public sealed class ShowAnimation(List<Piece3D> items, IUpdater updater) : TimelapseAnimationBase(items, true, updater)
{
    protected override int NextIterationEndIndex(float factor) => (int)(Items.Count * factor);
}
