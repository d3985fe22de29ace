using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.ArtScene;

/// <summary>One movement of an offer's button; set up once, and played any number of times.</summary>
public abstract class AnimatedAction : OrvaneSceneObject
{
    public abstract void Setup();
    public abstract void Run(Action? onComplete);
    public abstract void Kill();
    public abstract void Stop();
}

/// <summary>A movement that changes the button's size.</summary>
public abstract class AnimationModule : AnimatedAction
{
    protected const float SCALE_DIFF = 0.15f;

    [Field] protected Node holderForScalingAnimation = null!;
    private Tween? sequence;
    private Action? whenComplete;

    public override void Setup()
    {
        sequence = Build().Keep().OnEnd(OnComplete);
        sequence.Pause();
    }

    public override void Run(Action? onComplete)
    {
        whenComplete = onComplete;
        sequence?.Play();
    }

    public override void Kill() => sequence?.Kill();

    public override void Stop()
    {
        whenComplete = null;
        sequence?.Rewind();
    }

    protected abstract Tween Build();

    protected virtual void OnComplete() => whenComplete?.Invoke();

    protected Tween Scale(float from, float to, float seconds, Easing easing) =>
        holderForScalingAnimation.TweenScale(to, seconds).From(new Vector3(from)).Ease(easing);
}

/// <summary>Pops in.</summary>
public sealed class StartAnimation : AnimationModule
{
    private const float DURATION = 0.15f;

    protected override Tween Build() =>
        new Sequence().Append(Scale(0, 1 + SCALE_DIFF, DURATION, Easing.OutSine)).Append(Scale(1 + SCALE_DIFF, 1, DURATION, Easing.InOutSine));
}

/// <summary>Swells, and then beats until it is stopped.</summary>
public sealed class BlinkingAnimation : AnimationModule
{
    private const float DURATION = 1;

    private Tween? loop;

    public override void Kill()
    {
        loop?.Kill();
        base.Kill();
    }

    public override void Stop()
    {
        loop?.Kill();
        base.Stop();
    }

    protected override Tween Build() => Scale(1, 1 + SCALE_DIFF, DURATION / 2, Easing.OutSine);

    protected override void OnComplete()
    {
        loop = Scale(1 + SCALE_DIFF, 1 - SCALE_DIFF, DURATION / 2, Easing.InOutSine).Loop(-1, Repeat.Yoyo);
        base.OnComplete();
    }
}

/// <summary>Shrinks away.</summary>
public sealed class FinishAnimation : AnimationModule
{
    private const float DURATION = 1;

    public override void Stop()
    {
        base.Stop();
        holderForScalingAnimation.LocalScale = Vector3.Zero;
    }

    protected override Tween Build() => Scale(1 + SCALE_DIFF, 0, DURATION / 2, Easing.InQuad);
}

/// <summary>A star flies from the picture to where the button will be.</summary>
public sealed class StarParticleAction : AnimatedAction
{
    [Field] private Group holder = null!;
    [Field] private FlyingStarsAnimator starAnimator = null!;
    private Vector2 _currentOnScreenPosition;
    private Action? whenArrived;

    public void SetPositionOnScreen(Vector2 position) => _currentOnScreenPosition = position;

    public override void Setup()
    {
        starAnimator.Initialize();
        holder.Alpha = 0;
    }

    public override void Run(Action? onComplete)
    {
        whenArrived = onComplete;
        starAnimator.AnimateOneStarFrom(_currentOnScreenPosition, FlyingStartDestination.ObjectCenter, () =>
        {
            OnCoinComingToDestinationPlace();
            whenArrived?.Invoke();
        });
    }

    public override void Kill() { }

    /// <summary>A star that is on its way arrives, but brings no button any more.</summary>
    public override void Stop()
    {
        whenArrived = null;
        OnCoinComingToDestinationPlace();
    }

    public void OnCoinComingToDestinationPlace() => holder.Alpha = 1;
}
