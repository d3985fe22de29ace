using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Runs a page's value from hidden (0) to shown (1) or back. A skipped one is at its end at once.</summary>
public sealed class UIBookmarkTransition : OrvaneSceneObject
{
    [Field] private float duration = 0.2f;
    private Action? onAnimationInterrupt;

    public void Show(bool instant, Action<float> action, Action? onEnd, Action? before, Action? after) => Start(instant, 0, 1, action, onEnd, before, after);

    public void Hide(bool instant, Action<float> action, Action? onEnd, Action? before, Action? after) => Start(instant, 1, 0, action, onEnd, before, after);

    public void Skip()
    {
        if (onAnimationInterrupt is not { } finish) return;

        onAnimationInterrupt = null;
        finish();
    }

    private void Start(bool instant, float from, float to, Action<float> action, Action? onEnd, Action? before, Action? after)
    {
        before?.Invoke();
        if (instant) Finish();
        else Async.Run(Animate);

        void Finish()
        {
            action(to);
            onEnd?.Invoke();
            after?.Invoke();
        }

        async Task Animate()
        {
            Action finish = Finish;
            onAnimationInterrupt = finish;
            try
            {
                for (var phase = 0f; phase < 1 && onAnimationInterrupt == finish; phase += GameTime.Delta / duration)
                {
                    action(from + Math.Clamp(phase, 0, 1) * (to - from));
                    await Async.DelayFrame();
                }
            }
            finally
            {
                if (onAnimationInterrupt == finish) Skip();
            }
        }
    }
}
