/*
 * Moves a hand image along a curved path to show the swipe, in a loop of motion and pause.
 * Initialize works out the starting point and begins; OnUpdate then advances either the motion or
 * the delay, as two flags decide that are never both set. StopSwipeAnimation clears both flags and
 * hides the hand, and StartSwipeAnimation begins again from the left.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>A hand that swipes from left to right, again and again.</summary>
public sealed class HandAnimation : OrvaneSceneObject
{
    private const float DELAY_BETWEEN_ANIMATIONS_IN_SECONDS = 0.5f;
    private const float ANIMATION_DURATION = 1.25f;

    [Field] private Node _handObject = null!;
    [Field] private Rectangle _handRT = null!;
    [Field] private Image _handImage = null!;
    [Field] private Curve _swipeCurve = Curve.Linear();
    [Field] private Curve _handVisibilityCurve = Curve.Linear();
    [Field] private int _animationDistance = 300;
    [Field] private int _maxAnimationHigh = 30;
    private Vector3 _animationStartPosition;
    private bool _isInMotionAnimation;
    private bool _isInDelayBetweenMotionAnimations;
    private float _motionAnimationTimeCounter;
    private float _motionAnimationDelayCounter;

    public new void Initialize()
    {
        // Half the distance to the left, so the path is centred on the hand's place in the layout:
        // a distance of 300 runs from −150 to +150. The hand must still be at that place when this
        // is called.
        _animationStartPosition = _handRT.Node.LocalPosition - new Vector3(_animationDistance / 2f, 0, 0);
        StartSwipeAnimation();
    }

    public void StartSwipeAnimation()
    {
        _handObject.SetActive(true);
        // Back to the start and transparent, so that a hand stopped midway does not flash up at
        // its old spot.
        ResetHandToStartPosition();
        (_motionAnimationTimeCounter, _motionAnimationDelayCounter) = (0, 0);
        (_isInMotionAnimation, _isInDelayBetweenMotionAnimations) = (true, false);
    }

    public void StopSwipeAnimation()
    {
        (_isInMotionAnimation, _isInDelayBetweenMotionAnimations) = (false, false);
        _handObject.SetActive(false);
    }

    public void ResetHandToStartPosition()
    {
        _handRT.Node.LocalPosition = _animationStartPosition;
        ApplyAlpha(0);
    }

    public void ApplyAlpha(float alpha) => _handImage.SetAlpha(alpha);

    protected override void OnUpdate()
    {
        // The delay counter grows inside the condition, and only while the pause flag is set.
        if (_isInMotionAnimation) Move();
        else if (_isInDelayBetweenMotionAnimations && (_motionAnimationDelayCounter += GameTime.Delta) >= DELAY_BETWEEN_ANIMATIONS_IN_SECONDS)
            (_isInMotionAnimation, _isInDelayBetweenMotionAnimations, _motionAnimationTimeCounter) = (true, false, 0);
    }

    private void Move()
    {
        // Checked before the phase is computed, so the phase stays below 1. The finished hand
        // turns transparent and waits at the start during the pause.
        if (_motionAnimationTimeCounter >= ANIMATION_DURATION)
        {
            (_isInMotionAnimation, _isInDelayBetweenMotionAnimations, _motionAnimationDelayCounter) = (false, true, 0);
            ResetHandToStartPosition();
            return;
        }

        var phase = _motionAnimationTimeCounter / ANIMATION_DURATION;
        // After 0.625 of 1.25 seconds the phase is 0.5: with a distance of 300 the hand is 150
        // from the start, raised by the curve's value there times the maximum height.
        _handRT.Node.LocalPosition = _animationStartPosition + new Vector3(phase * _animationDistance, _swipeCurve.Evaluate(phase) * _maxAnimationHigh, 0);
        ApplyAlpha(_handVisibilityCurve.Evaluate(phase));
        _motionAnimationTimeCounter += GameTime.Delta;
    }
}
