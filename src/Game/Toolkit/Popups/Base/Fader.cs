using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Lets the loading screen come and go. A newer fade takes over; the callbacks of the older one still run.</summary>
public sealed class Fader : OrvaneSceneObject
{
    [Field] private Group canvasGroup = null!;
    [Field] private Curve curve = Curve.EaseInOut();
    [Field] private float duration = 0.3f;

    private int _fadeGeneration;

    /// <summary>A fade-in has covered everything.</summary>
    public event Action OnFadedIn = delegate { };

    public void FadeIn(Action? beforeFade, Action? onFullyFaded) => Async.Run(() => Fade(0, 1, beforeFade, () =>
    {
        OnFadedIn();
        onFullyFaded?.Invoke();
    }));

    /// <summary>Covers everything at once. <see cref="OnFadedIn"/> is not raised.</summary>
    public void FadeInInstant()
    {
        _fadeGeneration++;
        canvasGroup.Alpha = 1;
    }

    public void FadeOut(Action? beforeFadeOut, Action? onFadedOut) => Async.Run(() => Fade(1, 0, beforeFadeOut, onFadedOut));

    private async Task Fade(float from, float to, Action? onStart, Action? onEnd)
    {
        var generation = ++_fadeGeneration;
        onStart?.Invoke();
        try
        {
            for (var phase = 0f; phase < 1 && generation == _fadeGeneration; phase += GameTime.Delta / duration)
            {
                RefreshVisual(from, to, phase);
                await Async.DelayFrame();
            }
        }
        finally
        {
            onEnd?.Invoke();
            if (generation == _fadeGeneration && canvasGroup != null) RefreshVisual(from, to, 1);
        }
    }

    private void RefreshVisual(float from, float to, float phase) =>
        canvasGroup.Alpha = curve.Evaluate(from + (to - from) * Math.Clamp(phase, 0, 1));
}
