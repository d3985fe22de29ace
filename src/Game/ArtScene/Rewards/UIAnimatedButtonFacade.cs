using System.Numerics;
using Orvane.Engine;

namespace Orvane.ArtScene;

/// <summary>Lets an offer's button come, blink and go; one movement at a time.</summary>
public sealed class UIAnimatedButtonFacade : OrvaneSceneObject
{
    [Field] private AnimationModule startAnimation = null!;
    [Field] private AnimationModule blinkingAnimation = null!;
    [Field] private AnimationModule finishAnimation = null!;
    [Field] private StarParticleAction? starParticleAction;

    public new void Initialize()
    {
        ForAll(action => action.Setup());
        ResetState();
    }

    /// <summary>The button pops in when a star from that point has reached it.</summary>
    public void ParticleAnimation(Vector2 currentOnScreenPosition)
    {
        starParticleAction?.SetPositionOnScreen(currentOnScreenPosition);
        if (starParticleAction is null) StartAnimation();
        else starParticleAction.Run(() => StartAnimation());
    }

    public void StartAnimation(Action? onComplete = null) => Play(startAnimation, onComplete);
    public void BlinkingAnimation(Action? onComplete = null) => Play(blinkingAnimation, onComplete);
    public void FinishAnimation(Action? onComplete = null) => Play(finishAnimation, onComplete);
    public void StopBlinkingAnimation() => blinkingAnimation.Stop();

    /// <summary>Leaves the button at no size.</summary>
    public void ResetState() => ForAll(action => action.Stop());

    /// <inheritdoc cref="ResetState"/>
    public void Hide() => ResetState();

    protected override void OnDispose()
    {
        ForAll(action => action.Kill());
        base.OnDispose();
    }

    private void Play(AnimatedAction action, Action? onComplete)
    {
        ResetState();
        action.Run(onComplete);
    }

    private void ForAll(Action<AnimatedAction> step)
    {
        step(startAnimation);
        step(blinkingAnimation);
        step(finishAnimation);
        if (starParticleAction is not null) step(starParticleAction);
    }
}
