/*
 * Plays the sewing of newly placed stitches through a view, several at a time. Initialize has to
 * come first, since Enqueue drops stitches while there are no settings. An accepted stitch joins a
 * shared list, oldest first, and gets its own asynchronous sequence, which takes it off the list
 * at the end. Speeds are dealt out again after both events, because they depend on the place in
 * the list.
 */
namespace Orvane.Gameplays.CrossStitch;

public interface IStitchesAnimator : IDisposable
{
    void Initialize(IStitchAnimationView view);

    void Enqueue(PlacedStitch stitch);

    void ForceCompleteAll();
}

public sealed record ActiveStitchAnimation(PlacedStitch Stitch, StitchVariant Variant);

/// <summary>Sews one thread, pauses, and sews the other across it. The older of the stitches under way hurry when more come.</summary>
public sealed class StitchesAnimator : OrvaneObject, IStitchesAnimator
{
    private readonly List<ActiveStitchAnimation> _active = [];
    [AutoDispose] private readonly IStitchVariantSelector _variantSelector = new FingerDirectionStitchVariantSelector();
    private IStitchAnimationView _view = null!;
    private CrossStitchAnimationSettings? _settings;

    public void Initialize(IStitchAnimationView view) => (_view, _settings) = (view, view.AnimationSettings);

    public void Enqueue(PlacedStitch stitch)
    {
        if (_settings is null) return;
        // The floor of 1 keeps HurryOldest from reading an empty list. With maxConcurrent 4, the
        // fifth stitch hurries the first, which can stay listed until its sequence ends or the
        // list has reached 12.
        if (_active.Count >= Math.Max(_settings.maxConcurrent, 1)) HurryOldest();

        var entry = new ActiveStitchAnimation(stitch, _variantSelector.Select(stitch));
        _active.Add(entry);
        RecalculateMultipliers();
        Async.Run(() => RunSequenceAsync(entry));
    }

    public void ForceCompleteAll()
    {
        foreach (var entry in _active.ToList()) _view.ForceCompleteStitch(entry.Stitch);
        _active.Clear();
    }

    private void HurryOldest()
    {
        var oldest = _active[0];
        _view.ForceCompleteStitch(oldest.Stitch);
        // A stroke across the whole picture would need a hundred rigs, of which nobody sees the oldest being sewn.
        if (_active.Count >= 3 * _settings!.maxConcurrent && _active.Remove(oldest)) _view.FinalizeStitch(oldest.Stitch);
    }

    private void RecalculateMultipliers()
    {
        // The newest gets the overall speed, and each older one is multiplied by the ratio once
        // more: with 1 and 1.5, three stitches get 1, 1.5 and 2.25.
        var speed = _settings!.overallSpeedMultiplier;
        for (var i = _active.Count - 1; i >= 0; i--, speed *= _settings.concurrentSpeedRatio) _view.SetSpeedMultiplier(_active[i].Stitch, speed);
    }

    private async Task RunSequenceAsync(ActiveStitchAnimation entry)
    {
        try
        {
            await Async.WaitFor(_view.AnimateFirstStitch(entry.Stitch, entry.Variant.First));
            await Async.Delay(_settings!.pauseDuration);
            await Async.WaitFor(_view.AnimateSecondStitch(entry.Stitch, entry.Variant.Second));
            _view.FinalizeStitch(entry.Stitch);
        }
        finally
        {
            // The entry may already be gone through HurryOldest or ForceCompleteAll, which Remove
            // tolerates. Being in finally, this also runs when a stroke fails.
            _active.Remove(entry);
            RecalculateMultipliers();
        }
    }
}
