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
    private readonly List<Piece3D> _items;
    private float _delta;
    private float _time;

    protected TimelapseAnimationBase(List<Piece3D> items, IUpdater updater) => (_items, step) = (OrderItems(items), new FrameStep(updater, OnUpdate));

    public event Action? OnEnded;
    public event Action? OnStart;
    public event Action<PieceID>? OnChangeVisibility;

    public bool IsAnimating => step.IsOn;

    protected int DoneCount { get; private set; }

    public void Animate(float time)
    {
        if (IsAnimating) throw new InvalidOperationException("The animation is running already.");

        OnStart?.Invoke();
        if (time <= 0) InstantEnd();
        else
        {
            DoneCount = 0;
            _delta = 0;
            _time = time;
            step.IsOn = true;
        }
    }

    public void Cancel()
    {
        if (!IsAnimating) throw new InvalidOperationException("The animation is not running.");

        InstantEnd();
    }

    protected abstract List<Piece3D> OrderItems(List<Piece3D> items);

    /// <summary>How many pieces have had their turn after that share of the time.</summary>
    protected abstract int NextIterationEndIndex(float factor, List<Piece3D> items);

    protected abstract bool GetItemActiveFinalState();

    private void OnUpdate(float seconds)
    {
        AdvanceTo(NextIterationEndIndex(Math.Clamp(_delta / _time, 0, 1), _items));
        _delta += seconds;
        if (DoneCount == _items.Count) InstantEnd();
    }

    private void AdvanceTo(int count)
    {
        for (; DoneCount < count; DoneCount++)
        {
            _items[DoneCount].SetActive(GetItemActiveFinalState());
            OnChangeVisibility?.Invoke(_items[DoneCount].PieceID);
        }
    }

    private void InstantEnd()
    {
        AdvanceTo(_items.Count);
        step.IsOn = false;
        OnEnded?.Invoke();
        (OnStart, OnEnded, OnChangeVisibility) = (null, null, null);
    }
}

/// <summary>Sweeps the pieces off from the near edge to the far one.</summary>
public sealed class HideAnimation(List<Piece3D> pieces, IUpdater updater) : TimelapseAnimationBase(pieces, updater)
{
    protected override List<Piece3D> OrderItems(List<Piece3D> items) => [.. items.OrderBy(piece => piece.GetPosition().Z)];

    protected override int NextIterationEndIndex(float factor, List<Piece3D> items)
    {
        if (factor >= 1 || items.Count == 0) return items.Count;

        var (front, end) = (float.Lerp(items[0].GetPosition().Z, items[^1].GetPosition().Z, factor), DoneCount);
        while (end < items.Count && items[end].GetPosition().Z.IsLowerOrEqualApproximately(front)) end++;
        return end;
    }

    protected override bool GetItemActiveFinalState() => false;
}

/// <summary>Brings the pieces back in the order in which they were laid.</summary>
public sealed class ShowAnimation(List<Piece3D> pieces, IUpdater updater) : TimelapseAnimationBase(pieces, updater)
{
    protected override List<Piece3D> OrderItems(List<Piece3D> items) => items;
    protected override int NextIterationEndIndex(float factor, List<Piece3D> items) => (int)(items.Count * factor);
    protected override bool GetItemActiveFinalState() => true;
}
