/*
 * Turns a holder node on for a fade-in and off again without a fade. Show gives the caller's
 * callback and OnFadeEnd to the animation component, which runs them in that order when the fade
 * ends. Hide has OnFadeEnd run at once. In both cases the WasShowing flag decides whether the
 * holder stays on.
 */
using System.Numerics;
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>A loading screen for one scene: it fades in with a tooltip, and goes at once.</summary>
public sealed class UILoadingScreen : OrvaneSceneObject
{
    [Field] private Node holder = null!;
    [Field] private LocalisedLabel? localization;
    [Field] private UILoadingScreenAC loadingScreenAC = null!;

    public void Show(Action onFaded)
    {
        holder.SetActive(true);
        localization?.Term = LocalizationTermsHelper.GetTooltipLocalizaionTerm(DBs.TooltipDB.GetRandomTooltipId());
        loadingScreenAC.Show([onFaded, OnFadeEnd]);
    }

    public void Hide() => loadingScreenAC.Hide([OnFadeEnd]);

    /// <summary>
    /// Follows the latest request and not the one that began the fade, so a fade-in that ends after
    /// Hide leaves the holder off.
    /// </summary>
    public void OnFadeEnd() => holder.SetActive(loadingScreenAC.WasShowing);

    protected override void OnWake()
    {
        base.OnWake();
        holder.SetActive(false);
    }
}

public sealed class UILoadingScreenAC : OrvaneSceneObject
{
    [Field] private Group canvasGroup = null!;
    [Field] private float fadeDuration = 0.33f;
    [Field] private Curve fadeCurve = Curve.Linear();

    public bool WasShowing { get; private set; }

    public void Show(List<Action> callbacks)
    {
        WasShowing = true;
        Async.Run(() => Fade(isShowing: true, callbacks));
    }

    public void Hide(List<Action> callbacks)
    {
        WasShowing = false;
        callbacks.ForEach(callback => callback());
    }

    public async Task Fade(bool isShowing, List<Action> callbacks)
    {
        var (from, to) = isShowing ? (0, 1) : (1, 0);
        try
        {
            await Async.RunPhases(fadeDuration, phase => SetAlpha(from, to, phase));
        }
        finally
        {
            // Also reached when the awaited phases throw, so the final alpha is set and the
            // callbacks still run.
            SetAlpha(from, to, 1);
            callbacks.ForEach(callback => callback());
        }
    }

    /// <summary>
    /// The clamp keeps a curve that overshoots from pushing the alpha past either end.
    /// </summary>
    public void SetAlpha(float from, float to, float phase) => canvasGroup.Alpha = float.Lerp(from, to, Math.Clamp(fadeCurve.Evaluate(phase), 0, 1));
}

public sealed class UILoadingArrow : OrvaneSceneObject
{
    /// <summary>In degrees a second.</summary>
    [Field] private float speed = -360;

    /// <summary>
    /// Scaled by frame time, so -360 is one full turn a second at any frame rate.
    /// </summary>
    protected override void OnUpdate() => Node.LocalAngles += Vector3.UnitZ * (speed * GameTime.Delta);
}
