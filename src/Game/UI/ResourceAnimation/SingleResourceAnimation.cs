using System.Numerics;
using Orvane.Engine;

namespace Orvane.UI;

/// <summary>One flying icon.</summary>
public sealed class SingleResourceAnimation(ResourceAnimationSettings animationSettings, Node itemPrefab, Node spawnContainer) : OrvaneObject
{
    private bool animateSpread = true;
    private Node? animatedObject;
    private bool isAnimationRotate;

    public static float ValueWithVariation(float value, float variability) => value * Chance.Shared.Range(1 - variability, 1 + variability);

    public void DontAnimateSpread() => animateSpread = false;

    public async Task Animate(Vector2 from, Vector2 to, float direction)
    {
        await AnimateSpread(from, direction);
        await Async.Delay(ValueWithVariation(animationSettings.animationPauseDuration, animationSettings.animationPauseVariability));
        await AnimateFlight(() => to);
    }

    /// <param name="from">In screen pixels.</param>
    /// <param name="direction">In degrees.</param>
    public async Task AnimateSpread(Vector2 from, float direction)
    {
        animatedObject = itemPrefab.Copy(spawnContainer);
        animatedObject.Position = new(from, 0);
        animatedObject.SetActive(true);
        _ = Async.Run(Spin);
        if (!animateSpread) return;

        var distance = ValueWithVariation(animationSettings.spawnDistance * Screen.PhoneWidth, animationSettings.spawnDistanceVariability);
        var deviation = Chance.Shared.Range(-animationSettings.spawnDirectionVariability, animationSettings.spawnDirectionVariability);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(direction + deviation));
        var target = from + new Vector2(cos, sin) * distance;
        var duration = ValueWithVariation(animationSettings.animationSpreadDuration, animationSettings.animationSpreadVariability);
        await Move(() => target, duration, animationSettings.animationSpreadCurve);
        animatedObject.Position = new(target, 0);
    }

    /// <param name="findTarget">Asked in each frame: the window may be pulled meanwhile.</param>
    public async Task AnimateFlight(Func<Vector2> findTarget)
    {
        await Move(findTarget, animationSettings.animationFlightDuration, animationSettings.animationFlightCurve);
        isAnimationRotate = false;
        animatedObject.SafeDestroy();
        animatedObject = null;
    }

    private async Task Move(Func<Vector2> findTarget, float duration, Curve curve)
    {
        var from = animatedObject!.Position;
        for (var time = 0f; time < duration; time += GameTime.Delta)
        {
            animatedObject.Position = Vector3.Lerp(from, new(findTarget(), 0), Math.Clamp(curve.Evaluate(time / duration), 0, 1));
            await Async.DelayFrame();
        }
    }

    private async Task Spin()
    {
        var final = Chance.Shared.Range(-animationSettings.rotationVariability, animationSettings.rotationVariability);
        isAnimationRotate = true;
        for (var time = 0f; isAnimationRotate; time += GameTime.Delta)
        {
            animatedObject!.LocalAngles += Vector3.UnitZ * (time / animationSettings.AnimationDuration * final);
            await Async.DelayFrame();
        }
    }
}
