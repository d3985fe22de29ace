using System.Numerics;
using Orvane.Engine;

namespace Orvane.UI.LayoutSystem;

/// <summary>Lets an element glide to the place that its layout gives it.</summary>
public sealed class LayoutElementAnimated : LayoutElementModule
{
    private const float SamePlace = 9.9999994e-11f;
    private const float StopThreshold = 0.5f;
    private static readonly Curve DefaultCurve = Curve.EaseInOut();

    private bool _isAnimate;

    public override void Initialize(LayoutElement element)
    {
        base.Initialize(element);
        element.OnPositionSet = AnimateToPosition;
    }

    /// <summary>An element that is held only learns where it belongs.</summary>
    public void AnimateToPosition(Vector2 targetPosition)
    {
        if (_isAnimate && parentElement.IsRefreshUnlocked && Vector2.DistanceSquared(targetPosition, parentElement.TargetPosition) < SamePlace) return;

        Async.CancelAll();
        parentElement.TargetPosition = targetPosition;
        if (parentElement.IsRefreshUnlocked) Async.Run(AnimateToTargetPosition);
    }

    public async Task AnimateToTargetPosition()
    {
        try
        {
            await AnimateToPosition(parentElement, parentElement.TargetPosition, StopThreshold, speed: 1);
        }
        finally
        {
            _isAnimate = false;
        }
    }

    /// <summary>Each frame covers a growing share of what is left, so that any way takes 1 / speed seconds at most.</summary>
    public async Task AnimateToPosition(LayoutElement element, Vector2 target, float stopThreshold, float speed, Curve? curve = null)
    {
        _isAnimate = true;
        var progress = 0f;
        while (Vector2.Distance(element.Position, target) > stopThreshold)
        {
            progress += GameTime.Delta;
            element.Position = Vector2.Lerp(element.Position, target, Math.Clamp((curve ?? DefaultCurve).Evaluate(progress * speed), 0, 1));
            await Async.Yield();
        }

        element.Position = target;
    }
}
