/*
 * Animates the size of Target between folded and full, and tells listeners when a swing starts and
 * ends. Initialize measures both sizes, so it comes before Collapse or Expand. Those two choose a
 * curve through Prepare, announce the start and hand over to Animate, which moves _phase step by
 * step and draws it with RefreshVisual. The swings share _phase, so a new one sets out from where
 * it stands.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.UI.LayoutSystem;

public interface ICollapseEventsListener
{
    void OnCollapseStart();
    void OnCollapseEnd();
    void OnExpandStart(bool instant);
    void OnExpandEnd(bool instant);
}

/// <summary>Folds an element away and out again; what lies below it follows.</summary>
public sealed class FoldoutLayoutElement : OrvaneSceneObject
{
    private sealed record AnimationState(Vector2 Size);

    /// <summary>Seconds of a whole swing.</summary>
    [Field] private float duration = 0.25f;

    /// <summary>The folded height, negated.</summary>
    [Field] private float additionalSizeOffset;

    [Field] private Curve collapseCurve = Curve.EaseInOut();
    [Field] private Curve expandCurve = Curve.EaseInOut();
    private readonly List<ICollapseEventsListener> _eventsListeners = [];
    private AnimationState _expanded = new(Vector2.Zero);
    private AnimationState _collapsed = new(Vector2.Zero);
    private Curve _currentCurve = Curve.EaseInOut();
    /// <summary>
    /// 0 is folded, 1 is unfolded. It runs evenly in time; the curve is applied only when drawing.
    /// </summary>
    private float _phase = 1;
    private bool _isAnimate;

    [Field] public LayoutElement Target { get; set; } = null!;

    public void Initialize(bool collapseOnStart)
    {
        _phase = collapseOnStart ? 0 : 1;
        // The size Target has at this moment becomes the full one, so it must not be folded yet.
        // Only Y differs between the states: an additionalSizeOffset of -80 folds it to a height
        // of 80.
        _expanded = new(Target.Size);
        _collapsed = new(Target.Size with { Y = -additionalSizeOffset });
        if (collapseOnStart) Collapse(instant: true);
        else Expand(instant: true);
    }

    public void Collapse(bool instant)
    {
        Prepare(collapseCurve);
        Tell(listener => listener.OnCollapseStart());
        StartAnimation(_phase, 0, instant, () => Tell(listener => listener.OnCollapseEnd()));
    }

    public void Expand(bool instant)
    {
        Prepare(expandCurve);
        Tell(listener => listener.OnExpandStart(instant));
        StartAnimation(_phase, 1, instant, () => Tell(listener => listener.OnExpandEnd(instant)));
    }

    public void AddListener(ICollapseEventsListener listener) => _eventsListeners.Add(listener);

    public void RemoveListener(ICollapseEventsListener listener) => _eventsListeners.Remove(listener);

    public void StartAnimation(float fromPhase, float toPhase, bool instant, Action onFinished)
    {
        _isAnimate = true;
        Async.Run(() => Animate(fromPhase, toPhase, instant, onFinished), allowMultipleInvocations: true);
    }

    public void StopAnimation()
    {
        Async.CancelAll();
        _isAnimate = false;
    }

    public void RefreshVisual(float phase) =>
        Target.Size = Vector2.Lerp(_collapsed.Size, _expanded.Size, Math.Clamp(_currentCurve.Evaluate(phase), 0, 1));

    // Turning round on the way keeps the curve: another one would make the height jump.
    private void Prepare(Curve curve)
    {
        if (_isAnimate) StopAnimation();
        else _currentCurve = curve;
    }

    private void Tell(Action<ICollapseEventsListener> news)
    {
        // Goes over a copy, so that a listener may add or remove itself while it is being told.
        foreach (var listener in _eventsListeners.ToArray()) news(listener);
    }

    private async Task Animate(float fromPhase, float toPhase, bool instant, Action onFinished)
    {
        // Only the way still to go takes time: from 0.4 to 1 with a duration of 0.25 takes 0.15
        // seconds.
        var seconds = duration * Math.Abs(fromPhase - toPhase);
        try
        {
            if (instant) _phase = toPhase;
            for (var share = instant ? 1f : 0; share < 1;)
            {
                RefreshVisual(_phase);
                await Async.Yield();
                // With no way to go, seconds is 0, and the swing ends here instead of dividing by
                // zero.
                share = seconds > 0 ? Math.Min(1, share + GameTime.Delta / seconds) : 1;
                _phase = float.Lerp(fromPhase, toPhase, share);
            }
        }
        finally
        {
            _isAnimate = false;
            // The loop ends without drawing its last phase, and an instant change never enters it,
            // so the end size is set here.
            if (Target != null) RefreshVisual(toPhase);
            onFinished();
        }
    }
}
