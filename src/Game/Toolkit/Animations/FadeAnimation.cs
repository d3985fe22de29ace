/*
 * Plays a curve over a duration, one value per frame, and lets the subclass decide what the value
 * changes: the alpha of a group or of an image. The base class owns the timing and tells the
 * caller of the end.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Follows a curve once.</summary>
public abstract class FadeAnimation : OrvaneSceneObject
{
    [Field] private Curve fadeCurve = Curve.Linear();
    [Field] private float duration = 0.3f;

    /// <param name="onFinished">Called at the end, whatever ends it.</param>
    public void StartAnimation(Action? onFinished) => Async.Run(async () =>
    {
        try
        {
            for (var time = 0f; time < 1; time += GameTime.Delta / duration)
            {
                UpdateAnimation(fadeCurve.Evaluate(time));
                await Async.DelayFrame();
            }

            // The loop stops short of 1, so the end of the curve is shown here, whatever the frame
            // rate.
            UpdateAnimation(fadeCurve.Evaluate(1));
        }
        finally
        {
            onFinished?.Invoke();
        }
    });

    protected abstract void UpdateAnimation(float value);
}

public sealed class CanvasGroupFadeAnimation : FadeAnimation
{
    [Field] private Group canvasGroup = null!;

    protected override void UpdateAnimation(float value) => canvasGroup.Alpha = value;
}

public class FadeOutImage : FadeAnimation
{
    [Field] protected Image image = null!;

    protected override void UpdateAnimation(float value) => image.SetAlpha(value);
}
