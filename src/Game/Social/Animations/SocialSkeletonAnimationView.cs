using System.Numerics;
using Orvane.Engine;

namespace Orvane.Social;

/// <summary>A good vibe or the gift box, played once or round and round.</summary>
public sealed class SocialSkeletonAnimationView : OrvaneSceneObject
{
    private const string DEFAULT_ANIMATION_NAME = "animation";
    private const float DEFAULT_SIZE_SCALE = 0.6f;
    private const float BIG_SIZE_SCALE = 0.96f;

    [Field] private Skeleton skeletonGraphic = null!;
    [Field] private Node mainTransform = null!;
    private AsyncTrigger? _finishTrigger;

    private bool IsRunning => _finishTrigger is { WasTriggered: false };

    public void Setup(SkeletonData skeletonData, bool isBigSize)
    {
        skeletonGraphic.Data = skeletonData;
        SetCustomSize(isBigSize ? BIG_SIZE_SCALE : DEFAULT_SIZE_SCALE);
        SetDefaultAnimState();
    }

    public void SetCustomSize(float size) => mainTransform.LocalScale = new Vector3(size, size, 1);

    /// <summary>Ends the run and puts the figure at rest.</summary>
    public void SetDefaultAnimState()
    {
        // Whoever waits resumes inside the trigger and may begin the next run at once.
        var ended = _finishTrigger;
        _finishTrigger = null;
        skeletonGraphic.ClearTracks();
        skeletonGraphic.SetToSetupPose();
        ended?.Invoke();
    }

    public void ChangeAnimation(SkeletonData skeletonData)
    {
        SetDefaultAnimState();
        skeletonGraphic.Data = skeletonData;
        skeletonGraphic.SetEmpty(0);
    }

    /// <summary>Plays once. Who waits for a run that is overridden waits until the view goes.</summary>
    public async Task RunAnim(string? animationName = null, bool returnToDefaultPose = true, bool allowOverrideRunningAnim = false)
    {
        if (IsRunning && !allowOverrideRunningAnim)
        {
            OVL.Error("Animation already running, skipping");
            return;
        }

        var finish = BeginRun();
        var last = skeletonGraphic.Add(string.IsNullOrEmpty(animationName) ? DEFAULT_ANIMATION_NAME : animationName, isLooped: false);
        if (returnToDefaultPose) last = skeletonGraphic.AddEmpty(skeletonGraphic.DefaultMix, last.Animation!.Length);
        last.Completed.AddListener(finish.Invoke);
        await Async.WaitFor(finish);
        if (_finishTrigger == finish) _finishTrigger = null;
    }

    /// <summary>The trigger fires when the loop is stopped, never by itself.</summary>
    public AsyncTrigger RunAnimInLoop()
    {
        if (IsRunning) OVL.Error("Animation already running, bad anim state");

        var finish = BeginRun();
        skeletonGraphic.Add(DEFAULT_ANIMATION_NAME, isLooped: true);
        return finish;
    }

    protected override void OnDispose()
    {
        _finishTrigger?.Invoke();
        base.OnDispose();
    }

    private AsyncTrigger BeginRun()
    {
        skeletonGraphic.SetToSetupPose();
        skeletonGraphic.SetEmpty(0);
        return _finishTrigger = new AsyncTrigger();
    }
}
