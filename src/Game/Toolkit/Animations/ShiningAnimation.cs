/*
 * Plays flashes on a button by driving two shader properties of a new material. StartAnimation
 * puts the material on the image and runs Shine, an endless loop that StopAnimation cancels. A
 * non-null _material means that the animation is running, so a second start does nothing. With
 * shouldAutoStart off, the owner calls both methods, and needs StopAnimation to get rid of the
 * material too.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Lets light run over a button from time to time.</summary>
public sealed class ShiningAnimation : OrvaneSceneObject
{
    private const float FirstWait = 0.3f;
    private static readonly int MovingFlashPhase = Shader.PropertyId("_MovingFlashPhase");
    private static readonly int StaticFlashPhase = Shader.PropertyId("_StaticFlashPhase");

    [Field] private Image image = null!;
    [Field] private bool shouldAutoStart = true;
    [Field] private bool isShiningWithStaticFlash;
    [Field] private Curve movingFlashCurve = Curve.EaseInOut();
    [Field] private Curve staticFlashCurve = Curve.Linear();
    [Field] private float movingFlashDuration = 0.9f;
    [Field] private float staticFlashDuration = 0.3f;
    [Field] private float delay = 6;
    [Field] private float delayBetweenStaticToMoving = 3;
    [Field] private float delayBetweenMovingToStatic;
    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;
    private Material? _material;

    public void StartAnimation()
    {
        if (_material != null) return;

        image.SharedMaterial = _material = _materialsFactory.GetNewMaterial(MaterialCopyType.UIShiningButtonMaterial);
        Async.Run(Shine);
    }

    public void StopAnimation()
    {
        // Comes first, because Flash writes to _material every frame and would otherwise meet a
        // null or destroyed one.
        Async.CancelAll();
        if (_material == null) return;

        image.SharedMaterial = null;
        DestroyNow(_material);
        _material = null;
    }

    protected override void OnEnabled()
    {
        if (shouldAutoStart) StartAnimation();
    }

    protected override void OnDisabled()
    {
        if (shouldAutoStart) StopAnimation();
    }

    private async Task Shine()
    {
        // The first flash comes after FirstWait plus this pause: by default 6.3 s, or 3.3 s with
        // the static flash. From then on a round takes about 6.9 s, or 4.2 s with both flashes.
        var pause = isShiningWithStaticFlash ? delayBetweenStaticToMoving : delay;
        await Async.Delay(FirstWait);
        while (true)
        {
            await Async.Delay(pause);
            await Flash(MovingFlashPhase, movingFlashCurve, movingFlashDuration, endValue: 1);
            if (!isShiningWithStaticFlash) continue;

            await Async.Delay(delayBetweenMovingToStatic);
            await Flash(StaticFlashPhase, staticFlashCurve, staticFlashDuration, endValue: 0);
        }
    }

    private async Task Flash(int property, Curve curve, float duration, float endValue)
    {
        for (var time = 0f; time < 1; time += GameTime.Delta / duration)
        {
            _material!.SetFloat(property, curve.Evaluate(time));
            await Async.DelayFrame();
        }

        // The resting value comes from the caller, not from the curve: 1 after the moving flash, 0
        // after the static one.
        _material!.SetFloat(property, endValue);
    }
}
