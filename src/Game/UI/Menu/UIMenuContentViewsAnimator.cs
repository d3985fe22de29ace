using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>What moves and fades when the top view opens.</summary>
public sealed class AnimationProps(Rectangle bottomView, Rectangle topView)
{
    public readonly List<Graphic> fadeInTopViewGraphics = [];
    public readonly List<Graphic> fadeOutTopViewGraphics = [];
    public readonly List<Group> fadeInTopViewCanvasGroups = [];
    public readonly List<Group> fadeOutTopViewCanvasGroups = [];
    public readonly Rectangle bottomView = bottomView;
    public readonly Rectangle topView = topView;
}

/// <summary>
/// Slides an opened collection up over its list, and down again. It belongs on a node that stays active when the list
/// is closed.
/// </summary>
public sealed class UIMenuContentViewsAnimator : BaseAnimation
{
    private const int SearchSteps = 1000;

    [Field] private Curve topViewMoveCurve = new(new(0, 0, 0, 3), new(1, 1));
    [Field] private Curve bottomViewMoveCurve = new(new(0, 0, 0, 3), new(1, 1));
    [Field] private Curve growingWithOpeningTopViewAlphaCurve = Curve.Linear();
    [Field] private Curve decreasesWithOpeningTopViewAlphaCurve = Curve.Linear();

    // These two in heights of the list.
    private AnimValue<float> topViewMove = null!;
    private AnimValue<float> bottomViewMove = null!;

    private AnimValue<float> growingAlpha = null!;
    private AnimValue<float> decreasingAlpha = null!;
    private AnimValue<float>[] values = [];
    private IScreen topView = null!;
    private IScreen bottomView = null!;
    private AnimationProps props = null!;

    public void Initialize(IScreen topView, IScreen bottomView, AnimationProps props)
    {
        (this.topView, this.bottomView, this.props) = (topView, bottomView, props);
        values =
        [
            topViewMove = new(topViewMoveCurve, -1, 0),
            bottomViewMove = new(bottomViewMoveCurve, 0, 0.5f),
            growingAlpha = new(growingWithOpeningTopViewAlphaCurve, 0, 1),
            decreasingAlpha = new(decreasesWithOpeningTopViewAlphaCurve, 1, 0),
        ];
        Initialize();
    }

    public void ShowTopView(TransitionReason reason, bool showInstantly, bool callBottomViewEvents, bool callTopViewEvents, bool waitFrame) =>
        ShowTopView(reason, callBottomViewEvents, callTopViewEvents, showInstantly ? 0 : null, waitFrame);

    public void ShowTopView(TransitionReason reason, bool callBottomViewEvents, bool callTopViewEvents, float? duration = null, bool waitFrame = false) =>
        Show(reason, callBottomViewEvents ? bottomView : null, callTopViewEvents ? topView : null, opensTop: true, duration, waitFrame);

    public void ShowBottomView(TransitionReason reason, bool callBottomViewEvents, bool callTopViewEvents, float? duration = null, bool waitFrame = false) =>
        Show(reason, callTopViewEvents ? topView : null, callBottomViewEvents ? bottomView : null, opensTop: false, duration, waitFrame);

    /// <summary>From now on phase 0 is the list and phase 1 the top view.</summary>
    public void SetDefaultValues()
    {
        foreach (var value in values) value.SetFirstToStartAndSecondToEnd();
    }

    public float GetLastPhase() => lastPhase;

    public float GetMaxOffset() => props.bottomView.Height;

    /// <summary>Puts the top view so far below its place, for a finger that pulls it.</summary>
    public void ApplyPhaseClosestToTargetOffset(float targetOffset, AnimDirection animDirection)
    {
        var maxOffset = GetMaxOffset();
        var (best, smallestDistance) = (0f, float.MaxValue);
        for (var i = 0; i <= SearchSteps; i++)
        {
            var phase = (float)i / SearchSteps;
            var distance = MathF.Abs(maxOffset * (1 - topViewMoveCurve.EvaluateWithPossibleFlip(phase, animDirection)) - targetOffset);
            if (distance < smallestDistance) (best, smallestDistance) = (phase, distance);
        }

        ApplyPhase(best);
    }

    protected override void OnEnabled() => Screen.Changed += FitToScreen;

    protected override void OnDisabled() => Screen.Changed -= FitToScreen;

    protected override void ApplyPhaseLogic(float phase)
    {
        var maxOffset = GetMaxOffset();
        props.topView.AnchoredPosition = props.topView.AnchoredPosition with { Y = topViewMove.CalculateAndSave(phase) * maxOffset };
        props.bottomView.AnchoredPosition = props.bottomView.AnchoredPosition with { Y = bottomViewMove.CalculateAndSave(phase) * maxOffset };
        Fade(props.fadeInTopViewCanvasGroups, props.fadeInTopViewGraphics, growingAlpha.CalculateAndSave(phase));
        Fade(props.fadeOutTopViewCanvasGroups, props.fadeOutTopViewGraphics, decreasingAlpha.CalculateAndSave(phase));
    }

    /// <summary>The window may change while the menu is still being built.</summary>
    private void FitToScreen()
    {
        if (values.Length > 0) ReapplyPhase();
    }

    private static void Fade(List<Group> groups, List<Graphic> graphics, float alpha)
    {
        foreach (var group in groups) group.SetAlphaAndClickable(alpha);
        foreach (var graphic in graphics) graphic.Alpha = alpha;
    }

    private void Show(TransitionReason reason, IScreen? closing, IScreen? opening, bool opensTop, float? duration, bool waitFrame)
    {
        // A movement that goes on, or waits to begin, must not end with the news of this one.
        Async.CancelAll();
        StopAnim();
        closing?.BeforeClosed(reason);
        opening?.BeforeOpened(reason);
        OnReachedEndPhase = () =>
        {
            closing?.OnClosed(reason);
            opening?.OnOpened(reason);
        };
        foreach (var value in values)
        {
            value.SetCurrentAsStart();
            if (opensTop) value.SetEndValueToSecondDefault();
            else value.SetEndValueToFirstDefault();
        }

        if (waitFrame) Async.RunAfterFrame(Start, 2);
        else Start();

        void Start() => StartAnim(AnimDirection.Forward, duration, setLastPhaseToZero: true);
    }
}
