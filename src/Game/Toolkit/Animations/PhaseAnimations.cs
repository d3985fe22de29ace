/*
 * Turns an animation phase into something visible: the alpha of a group, or a blend of two colours
 * on a background. Each class only overrides ApplyPhaseLogic, and the phase comes from
 * BaseAnimation. AnimationOfColorChanges also listens to the theme between Initialize and
 * ClearState.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Fades a group.</summary>
public sealed class UiGroupAnimation : BaseAnimation
{
    [Field] private Group canvasGroup = null!;
    [Field] private Curve alphaCurve = Curve.EaseInOut();
    [Field] private bool setInteractable = true;

    protected override void ApplyPhaseLogic(float phase)
    {
        var alpha = alphaCurve.Evaluate(phase);
        if (setInteractable) canvasGroup.SetAlphaAndClickable(alpha);
        else canvasGroup.SetAlpha(alpha);
    }
}

/// <summary>Leads a background from one colour to another, both of which the theme may change on the way.</summary>
public sealed class AnimationOfColorChanges : BaseAnimation
{
    /// <summary>
    /// Magenta, which an end of the blend holds before its colour arrives and again after
    /// ClearState.
    /// </summary>
    private static readonly Color Unset = new(1, 0, 1);

    [Field] private Image? bgImage;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private Color zoomOutColor = Unset;
    private Color zoomInColor = Unset;

    public void Initialize(bool isZoomedIn)
    {
        _themesManager.RegisterForColorChange(OnSetZoomedInColor, ColorPlacement.DailyFrame);
        _themesManager.RegisterForColorChange(OnSetZoomedOutColor, ColorPlacement.DailyFrame);
    }

    public void ClearState()
    {
        _themesManager.RemoveFromColorChange(OnSetZoomedInColor);
        _themesManager.RemoveFromColorChange(OnSetZoomedOutColor);
        zoomOutColor = zoomInColor = Unset;
    }

    public void OnSetZoomedInColor(Color color)
    {
        zoomInColor = color;
        ReapplyPhase();
    }

    public void OnSetZoomedOutColor(Color color)
    {
        zoomOutColor = color;
        ReapplyPhase();
    }

    protected override void ApplyPhaseLogic(float phase)
    {
        // Phase 0 gives the zoomed-out colour and 1 the zoomed-in one. A phase beyond them is held
        // at the nearer end, and alpha becomes 1 whatever the theme sends.
        if (bgImage != null) bgImage.Color = Color.Lerp(zoomOutColor, zoomInColor, Math.Clamp(phase, 0, 1)).ChangeA(1);
    }
}
