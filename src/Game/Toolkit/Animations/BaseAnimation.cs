/*
 * Moves a phase between 0 and 1 by frame time. StartAnim sets the direction and takes the first
 * step at once, and OnUpdate takes the following ones until an end is reached, where a callback
 * runs and the direction returns to Stop. A signed strength scales the steps and approaches the
 * wanted direction gradually, which is what makes a turn soft.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

public enum AnimDirection
{
    Stop = 0,
    Forward = 1,
    Backward = 2,
}

/// <summary>
/// An animation that is one number, the phase between 0 and 1. Derived classes draw it. When the direction is turned on
/// the way, it slows down, turns and runs back.
/// </summary>
public abstract class BaseAnimation : OrvaneSceneObject
{
    [Field] private float duration = 0.5f;

    public Action OnReachedEndPhase = static () => { };
    public Action OnReachedStartPhase = static () => { };

    /// <summary>
    /// Runs from -1, full speed backward, to 1, full speed forward, with the values between used
    /// during a turn.
    /// </summary>
    private float currentDirectionStrength;
    private AnimDirection targetAnimDirection;
    protected float lastPhase;
    /// <summary>
    /// Holds until the next StartAnim, which replaces it even when given null.
    /// </summary>
    private float? customDuration;

    public float DefaultDuration => duration;

    public new virtual void Initialize() => ApplyPhase(0);

    public void ApplyPhase(float phase)
    {
        ApplyPhaseLogic(phase);
        // Set after drawing, so a derived class can still read the previous phase in
        // ApplyPhaseLogic.
        lastPhase = phase;
    }

    public void ReapplyPhase() => ApplyPhase(lastPhase);

    public void StartAnim(AnimDirection direction, float? duration = null, bool setLastPhaseToZero = false)
    {
        customDuration = duration;
        // Otherwise the animation goes on from where it was: started Forward at phase 1, it ends
        // in its first step.
        if (setLastPhaseToZero) lastPhase = 0;
        targetAnimDirection = direction;
        // Full strength at once, so a start has no ramp, unlike a change through SetAnimDirection.
        currentDirectionStrength = GetDirectionStrengthForAnimDirection(direction);
        MoveOneFrameInAnimation();
    }

    /// <summary>
    /// Freezes the phase where it is, without a callback.
    /// </summary>
    public void StopAnim() => targetAnimDirection = AnimDirection.Stop;

    /// <summary>Turns round, with a curve and not at once.</summary>
    public void CancelAnim() => targetAnimDirection = GetOppositeAnimDirection(targetAnimDirection);

    public void Skip()
    {
        // Goes through OnNewPhase, so the callback for that end runs as if the animation had got
        // there by itself.
        if (targetAnimDirection != AnimDirection.Stop) OnNewPhase(GetSkippedToEndPhase(targetAnimDirection));
    }

    public AnimDirection GetAnimDirection() => targetAnimDirection;

    public void SetAnimDirection(AnimDirection direction) => targetAnimDirection = direction;

    public static AnimDirection GetOppositeAnimDirection(AnimDirection direction) => direction switch
    {
        AnimDirection.Forward => AnimDirection.Backward,
        AnimDirection.Backward => AnimDirection.Forward,
        _ => direction,
    };

    public float GetDirectionStrengthForAnimDirection(AnimDirection direction) => direction switch
    {
        AnimDirection.Stop => 0,
        AnimDirection.Forward => 1,
        AnimDirection.Backward => -1,
        _ => WrongDirection(),
    };

    public float GetSkippedToEndPhase(AnimDirection direction) => direction switch
    {
        AnimDirection.Forward => 1,
        AnimDirection.Stop or AnimDirection.Backward => 0,
        _ => WrongDirection(),
    };

    /// <summary>Draws the phase and touches nothing else.</summary>
    protected abstract void ApplyPhaseLogic(float phase);

    protected override void OnUpdate() => MoveOneFrameInAnimation();

    private void MoveOneFrameInAnimation()
    {
        if (targetAnimDirection == AnimDirection.Stop) return;

        var seconds = customDuration ?? duration;
        var target = GetDirectionStrengthForAnimDirection(targetAnimDirection);
        var step = GameTime.Delta / seconds;
        var way = target - currentDirectionStrength;
        // Changes by at most one step, then lands exactly on the target. With a duration of 0.5
        // and frames of 0.1 the step is 0.2, so turning from 1 to -1 takes ten frames, or twice
        // the duration. The phase still moves the old way for the first half of that.
        currentDirectionStrength = MathF.Abs(way) <= step ? target : currentDirectionStrength + (way >= 0 ? step : -step);
        OnNewPhase(seconds == 0 ? 1 : Math.Clamp(lastPhase + GameTime.Delta * currentDirectionStrength / seconds, 0, 1));
    }

    private void OnNewPhase(float phase)
    {
        ApplyPhase(phase);
        // The exact comparison works because Clamp returns the bounds themselves.
        if (phase is not (0 or 1)) return;

        (phase == 0 ? OnReachedStartPhase : OnReachedEndPhase)();
        // What the callback has started ends here, too.
        (currentDirectionStrength, targetAnimDirection) = (0, AnimDirection.Stop);
    }

    /// <summary>
    /// Gives the switch expressions a value to return: an unknown direction is logged and counts as
    /// 0.
    /// </summary>
    private float WrongDirection()
    {
        OVL.Error("Wrong direciton");
        return 0;
    }
}
