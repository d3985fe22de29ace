using System.Numerics;
using Orvane.Engine;

namespace Orvane.Social;

/// <summary>A figure that plays an animation once, or over and over.</summary>
public sealed class SocialSkeletonAnimationView : OrvaneSceneObject
{
    public const string DEFAULT_ANIMATION_NAME = "animation";
    private const float DEFAULT_SIZE_SCALE = 0.6f;
    private const float BIG_SIZE_SCALE = 0.96f;

    [Field] private Skeleton skeletonGraphic = null!;
    [Field] private Node mainTransform = null!;
    private AsyncTrigger? _finishTrigger;

    private bool IsRunning => _finishTrigger is { WasTriggered: false };

    public void Setup(SkeletonData data, bool isBigSize)
    {
        skeletonGraphic.Data = data;
        SetCustomSize(isBigSize ? BIG_SIZE_SCALE : DEFAULT_SIZE_SCALE);
        SetDefaultAnimState();
    }

    public void SetCustomSize(float size) => mainTransform.LocalScale = new Vector3(size, size, 1);

    /// <summary>Ends the run, and stands as drawn.</summary>
    public void SetDefaultAnimState()
    {
        EndRun();
        Rewind();
    }

    public void ChangeAnimation(SkeletonData data)
    {
        SetDefaultAnimState();
        skeletonGraphic.Data = data;
    }

    /// <summary>Who waits for a run that another one overrides waits until the view is disposed.</summary>
    public async Task RunAnim(string? animationName, bool returnToDefaultPose, bool allowOverrideRunningAnim)
    {
        if (IsRunning && !allowOverrideRunningAnim)
        {
            OVL.Error("Animation already running, skipping");
            return;
        }

        var finished = _finishTrigger = new AsyncTrigger();
        Rewind();
        var last = skeletonGraphic.Add(string.IsNullOrEmpty(animationName) ? DEFAULT_ANIMATION_NAME : animationName, isLooped: false);
        if (returnToDefaultPose) last = skeletonGraphic.AddEmpty(skeletonGraphic.DefaultMix);
        last.Completed.AddListener(EndRun);
        await Async.WaitFor(finished);
    }

    /// <returns>Fires when the loop is stopped.</returns>
    public AsyncTrigger RunAnimInLoop()
    {
        if (IsRunning) OVL.Error("Animation already running, bad anim state");

        _finishTrigger = new AsyncTrigger();
        Rewind();
        skeletonGraphic.Add(DEFAULT_ANIMATION_NAME, isLooped: true);
        return _finishTrigger;
    }

    protected override void OnDispose()
    {
        EndRun();
        base.OnDispose();
    }

    private void Rewind()
    {
        skeletonGraphic.ClearTracks();
        skeletonGraphic.SetToSetupPose();
    }

    private void EndRun()
    {
        // Whoever is woken may start the next run inside the call.
        var finished = _finishTrigger;
        _finishTrigger = null;
        finished?.Invoke();
    }
}
