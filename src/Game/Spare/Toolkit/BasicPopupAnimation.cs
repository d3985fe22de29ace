/*
 * Turns the phase of an animation into the look of a panel. Two curves are read at the same phase,
 * one for the group's alpha and clicks, the other for a scale that is equal on each axis.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Lets a panel fade and grow in.</summary>
public sealed class BasicPopupAnimation : BaseAnimation
{
    [Field] private Group canvasGroup = null!;
    [Field] private Rectangle contentTransform = null!;
    [Field] private Curve alphaCurve = Curve.EaseInOut();
    [Field] private Curve scaleCurve = Curve.EaseInOut();

    protected override void ApplyPhaseLogic(float phase)
    {
        canvasGroup.SetAlphaAndClickable(alphaCurve.Evaluate(phase));
        contentTransform.Node.LocalScale = new Vector3(scaleCurve.Evaluate(phase));
    }
}
