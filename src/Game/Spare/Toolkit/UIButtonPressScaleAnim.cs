/*
 * Animates the scale of buttons and nodes in three independent components. The first computes how
 * far to shrink from the size of the button, and goes back to the scale recorded on waking when
 * released or disabled. The second tweens to a fixed factor and back to 1. The third plays a curve
 * once when Bump is called.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Shrinks a held button by a few pixels, a large one by a few more.</summary>
public sealed class UIButtonPressScaleAnim : OrvaneSceneObject, IButtonStateListener
{
    private const float MIN_PIXEL_OFFSET = 5;
    private const float MAX_PIXEL_OFFSET = 20;
    private const float ANIM_TIME = 0.1f;
    private const float MIN_SCALE_THRESHOLD = 0.8f;

    [Field] private Button targetButton = null!;
    [Field] private Rectangle target = null!;
    [Field] private Curve scaleCurve = Curve.EaseInOut();

    private Vector3 _startScale;

    public static float GetDynamicPixelOffset(float pseudoScale) => float.Lerp(MIN_PIXEL_OFFSET, MAX_PIXEL_OFFSET, Math.Clamp(pseudoScale, 0, 1));

    public void OnPress()
    {
        if (!targetButton.IsInteractable) return;

        StopScale();
        ScaleTo(GetSmallerScale());
    }

    public void OnRelease()
    {
        if (!targetButton.IsInteractable) return;

        StopScale();
        // Only X of the recorded scale is used, as SetScale writes one value to all axes;
        // SetDefaultScale restores the full vector.
        Async.RunAfterFrame(() => ScaleTo(_startScale.X), 2);
    }

    public void SetDefaultScale() => target.Node.LocalScale = _startScale;

    public void StopScale() => Async.CancelAll();

    public float GetSmallerScale()
    {
        var size = target.GetWorldSpaceRect().Size;
        // The longer side is measured against the screen's extent in the same direction.
        var (length, reference) = size.X >= size.Y ? (size.X, Screen.Width) : (size.Y, Screen.Height);
        // The offset counts twice, once for each end. A length of 400 on a screen of 1000 gives an
        // offset of 11 and a scale of 1 - 22 / 400 = 0.945. Tiny buttons stop at 0.8, and a length
        // of zero gets that without a division.
        return length > 0 ? Math.Clamp(1 - 2 * GetDynamicPixelOffset(length / reference) / length, MIN_SCALE_THRESHOLD, 1) : MIN_SCALE_THRESHOLD;
    }

    public void SetScale(float start, float end, float phase) =>
        target.Node.LocalScale = new(float.Lerp(start, end, Math.Clamp(scaleCurve.Evaluate(phase), 0, 1)));

    protected override void OnWake()
    {
        base.OnWake();
        _startScale = target.Node.LocalScale;
    }

    protected override void OnDisabled()
    {
        // Stopped first, so that no running phase overwrites the restored scale.
        StopScale();
        SetDefaultScale();
    }

    private void ScaleTo(float end)
    {
        // Starts from the present scale, so an interrupted animation continues without a jump.
        var start = target.Node.LocalScale.X;
        Async.Run(() => Async.RunPhases(ANIM_TIME, phase => SetScale(start, end, phase)));
    }
}

/// <summary>Shrinks the button of its node by a fixed share while it is held.</summary>
public sealed class UIButtonClickScaleAnim : OrvaneSceneObject, IPointerDown, IPointerUp
{
    [Field] private float _scaleAnimFactor = 0.8f;

    public void OnPointerDown(Press press) => ScaleTo(_scaleAnimFactor);

    public void OnPointerUp(Press press) => ScaleTo(1);

    private void ScaleTo(float scale)
    {
        // A button that is not interactable keeps the scale it has.
        if (Get<Button>()!.IsInteractable) Node.TweenScale(scale, 0.1f);
    }
}

/// <summary>Lets its node swell and settle once.</summary>
public sealed class UIBumpAnimation : OrvaneSceneObject
{
    [Field] private float duration = 0.3f;
    /// <summary>
    /// Maps phase to scale: the peak of 1.08 comes at 40 percent, which is 0.12 seconds with the
    /// default duration.
    /// </summary>
    [Field] private Curve curve = new(new(0, 1), new(0.4f, 1.08f), new(1, 1));

    public void Bump()
    {
        // Keeps two bumps from writing the scale at the same time.
        Async.CancelAll();
        Async.Run(() => Async.RunPhases(duration, phase => Node.LocalScale = new(curve.Evaluate(phase))));
    }
}
