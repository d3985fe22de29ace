using Orvane.Engine;

namespace Orvane.UI;

public interface IAnimationEffect : IDisposable
{
    /// <summary>Raised when the items appear.</summary>
    OrvaneEventSource OnResourceAnimationStarted { get; set; }

    /// <summary>Runs inside the call that adds the effect, however late the effect itself starts.</summary>
    void Begin();

    Task RunAsync(IAnimationEffectsCanvas canvas);
}

public interface IAnimationEffectsCanvas
{
    Node Root { get; }

    /// <summary>All effects added so far have shown their items.</summary>
    OrvaneEventSource OnLastResourceAnimationStarted { get; set; }

    /// <param name="createEffect">Makes the effect, which the canvas owns from then on.</param>
    /// <param name="useDelay">Keeps a distance from the effects that are running.</param>
    void AddAnimation(Func<IAnimationEffect> createEffect, bool useDelay);

    /// <summary>Until nothing flies any more: a popup that opens before that lies beneath it.</summary>
    Task WaitUntilLanded();
}

/// <summary>Lies above menu and popups, and runs the flights of what the player has gained.</summary>
public sealed class AnimationEffectsCanvas : OrvaneSceneObject, IAnimationEffectsCanvas
{
    private const float DelayBetweenEffects = 0.3f;

    [AutoDispose] private readonly List<IAnimationEffect> animationEffects = [];
    private int resourceAnimationsStarted;

    public Node Root => Node;
    public OrvaneEventSource OnLastResourceAnimationStarted { get; set; } = new();

    public void AddAnimation(Func<IAnimationEffect> createEffect, bool useDelay)
    {
        var effect = UsingObjectScope(createEffect);
        var started = CreateHandler(CheckStarted);
        effect.OnResourceAnimationStarted += started;
        effect.Begin();
        Async.Run(() => Run(effect, started, useDelay), allowMultipleInvocations: true);
    }

    public Task WaitUntilLanded() => Async.WaitUntil(() => animationEffects.Count == 0);

    private async Task Run(IAnimationEffect effect, EventSink started, bool useDelay)
    {
        resourceAnimationsStarted++;
        animationEffects.Add(effect);
        try
        {
            if (useDelay) await (animationEffects.Count > 1 ? Async.Delay(DelayBetweenEffects * (animationEffects.Count - 1)) : Async.DelayFrame());
            await Async.WaitFor(effect.RunAsync(this));
        }
        finally
        {
            // The menu waits until there is none left.
            started.Dispose();
            effect.Dispose();
            animationEffects.Remove(effect);
        }
    }

    private void CheckStarted()
    {
        if (resourceAnimationsStarted-- == 1) OnLastResourceAnimationStarted.Invoke();
    }
}

[AutoRegister]
public sealed class AnimationEffectsCanvasService(Node parent) : GenericOrvaneService<AnimationEffectsCanvas>(parent, "AnimationEffectsCanvas")
{
    public override Type[] Interfaces { get; } = [typeof(IAnimationEffectsCanvas)];
}
