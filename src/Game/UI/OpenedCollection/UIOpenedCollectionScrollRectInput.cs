using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface IUIOpenedCollectionScrollRectInput
{
    /// <summary>In each frame in which the list is pulled beyond its top.</summary>
    event Action? OnUpperBoundExcessed;

    void InitListeners(UIMenuContentViewsAnimator? viewsAnimator, ICloseableFromAnimator? closeFromAnimatorListener);
}

/// <summary>Pulled down beyond its top, the whole sheet follows the finger a little, and closes when the pull goes on.</summary>
public sealed class UIOpenedCollectionScrollRectInput : UIScrollRectInput, IUIOpenedCollectionScrollRectInput
{
    private const float CLOSE_HEIGHT_PERCENTAGE = 0.925f;
    private const float SENSITIVITY = 0.16f;
    private const float MIN_THROW_SPEED = 2000;
    private const int IntegrationSteps = 1000;

    /// <summary>How readily the sheet follows, from the first pixel of the pull to the one that closes it.</summary>
    [Field] private Curve closingCurve = new(new(0, 1, -1, -1), new(1, 0, -1, -1));

    private ICloseableFromAnimator? closeFromAnimatorListener;
    private UIMenuContentViewsAnimator? viewsAnimator;
    private ScrollEnds? defaultMovementType;
    private CurveIntegrator? curveIntegrator;
    private bool wasPulled;

    public event Action? OnUpperBoundExcessed;

    private float ViewportHeight => Rectangle.Height;
    private float MaxInputDistance => ViewportHeight * SENSITIVITY;

    private float DampedDistance =>
        curveIntegrator!.GetIntegral(GetTrulyMovedDistanceAboveScroll() / MaxInputDistance) / curveIntegrator.GetIntegral(1)
        * ViewportHeight * (1 - CLOSE_HEIGHT_PERCENTAGE);

    public void InitListeners(UIMenuContentViewsAnimator? viewsAnimator, ICloseableFromAnimator? closeFromAnimatorListener) =>
        (this.viewsAnimator, this.closeFromAnimatorListener) = (viewsAnimator, closeFromAnimatorListener);

    /// <summary>Asks the tab that has opened the sheet.</summary>
    public void Close(float? customDuration) => closeFromAnimatorListener?.OnClosedFromAnimation(customDuration);

    protected override void OnInitialize() => curveIntegrator ??= new(closingCurve, 0, 1, IntegrationSteps, allowGettingValueOutsideTime: true);

    protected override void OnBeginDragDefaultInput(ScrollData data)
    {
        base.OnBeginDragDefaultInput(data);
        scroll.Ends = defaultMovementType ??= scroll.Ends;
        wasPulled = false;
    }

    protected override float GetFilteredVerticalNormalizedPositionWhenDragging(float position)
    {
        if (viewsAnimator is null || position <= 1 && !wasPulled) return position;

        // Not before the first pull: a sheet that is still springing back would jump.
        wasPulled = true;
        OnUpperBoundExcessed?.Invoke();
        viewsAnimator.StopAnim();
        viewsAnimator.SetDefaultValues();
        viewsAnimator.ApplyPhaseClosestToTargetOffset(DampedDistance, AnimDirection.Forward);
        if (HasCrossedClosingHeight()) SimulateMouseButtonRelease();
        return GetClampedFromTopNormalizedPosition(position);
    }

    protected override float GetFilteredVerticalNormalizedPositionWhenThrowed(float position) => GetClampedFromTopNormalizedPosition(position);

    protected override void OnEndDragDefaultInput(ScrollData data)
    {
        base.OnEndDragDefaultInput(data);
        if (viewsAnimator is null || !wasPulled) return;

        var isAtTop = IsTop(GetPosition());
        var isThrown = IsTop(data.startNormalizedPosition) && isAtTop && GetVelocity(ScrollType.Vertical) < -MIN_THROW_SPEED;
        if (isAtTop) scroll.StopMovement();
        if (isThrown || HasCrossedClosingHeight()) Close(viewsAnimator.DefaultDuration * CLOSE_HEIGHT_PERCENTAGE);
        else if (viewsAnimator.IsActiveAndEnabled) SpringBack(viewsAnimator);
    }

    private static float GetClampedFromTopNormalizedPosition(float position) => Math.Min(position, 1);

    // The share is worked out from places in pixels, and seldom comes out whole.
    private bool IsTop(float position) => (1 - position) * VerticalData.Overflow < 0.5f;

    private float GetTrulyMovedDistanceAboveScroll()
    {
        var moved = StartTrueDragRectPointerPosition.Y - GetRectPointerPosition().Y;
        return moved - GetMovedOffsetOutsideScroll(moved).Y;
    }

    private bool HasCrossedClosingHeight() => GetTrulyMovedDistanceAboveScroll() > MaxInputDistance;

    private void SpringBack(UIMenuContentViewsAnimator animator) => animator.ShowTopView(
        TransitionReason.EndDragInCategory, callBottomViewEvents: true, callTopViewEvents: false,
        (DampedDistance / ViewportHeight + 0.8f) * 0.5f * animator.DefaultDuration, waitFrame: true);
}

/// <summary>The area below a curve, from a table that is worked out once.</summary>
public sealed class CurveIntegrator
{
    private readonly float _minTime;
    private readonly float _maxTime;
    private readonly bool _allowGettingValueOutsideTime;
    private readonly float _h;
    private readonly float[] _integralValues;
    private readonly float[] _integralValuesSums;

    public CurveIntegrator(Curve curve, float minTime, float maxTime, int resolution, bool allowGettingValueOutsideTime)
        : this(curve.Evaluate, minTime, maxTime, resolution, allowGettingValueOutsideTime) { }

    public CurveIntegrator(Func<float, float> function, float minTime, float maxTime, int resolution, bool allowGettingValueOutsideTime)
    {
        (_minTime, _maxTime, _allowGettingValueOutsideTime) = (minTime, maxTime, allowGettingValueOutsideTime);
        (_h, _integralValues, _integralValuesSums) = ((maxTime - minTime) / resolution, new float[resolution], new float[resolution]);
        var sum = 0f;
        for (var i = 0; i < resolution; i++)
        {
            _integralValues[i] = _h * (function(minTime + i * _h) + function(minTime + (i + 1) * _h)) / 2;
            _integralValuesSums[i] = sum += _integralValues[i];
        }
    }

    /// <summary>From the beginning up to that time.</summary>
    public float GetIntegral(float time)
    {
        if (!_allowGettingValueOutsideTime && (time < _minTime || time > _maxTime)) OVL.Error("Wrong time!");
        if (time < _minTime) return 0;

        var steps = (time - _minTime) / _h;
        if (steps >= _integralValues.Length) return _integralValuesSums[^1];

        var step = (int)steps;
        return (step == 0 ? 0 : _integralValuesSums[step - 1]) + (steps - step) * _integralValues[step];
    }
}
