/*
 * Simulates the progress of an art and what hangs on it. A press or the simulator changes the one
 * progress value in DummyProgressInfoProvider, whose OnProgressChanged then also causes a reward
 * moment. The finish events come from AddProgress alone, on a press made when the progress is
 * already full.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.ArtScene;

/// <summary>A hundred presses of a button are one picture.</summary>
public sealed class DummyProgressInfoProvider : OrvaneSceneObject, IProgressInfoProvider
{
    private float _progress;

    public OrvaneEventSource<float> OnProgressChanged { get; set; } = new();
    public OrvaneEventSource OnArtFinish { get; set; } = new();
    public OrvaneEventSource OnBeforeArtFinished { get; set; } = new();

    /// <summary>
    /// Sets the starting value silently, so that opening an art does not count as a step and causes
    /// no reward moment.
    /// </summary>
    public void Initialize(float progress) => _progress = progress;
    public float GetProgress() => _progress;
    /// <summary>
    /// Compared approximately, because repeated additions of 0.01f need not land exactly on 1.
    /// </summary>
    public bool IsFinished() => MathMethods.Approximately(_progress, 1);
    public bool IsStarted() => !MathMethods.Approximately(_progress, 0);

    public void AddProgress()
    {
        // The press that fills the progress reports only the change; the next one raises the
        // finish events, in this order, and leaves the value alone. Further presses raise them
        // again.
        if (IsFinished())
        {
            OnBeforeArtFinished.Invoke();
            OnArtFinish.Invoke();
            return;
        }

        _progress = Math.Min(_progress + 0.01f, 1);
        OVL.Debug($"current progress: {_progress}");
        OnProgressChanged.Invoke(_progress);
    }

    /// <summary>
    /// Takes the value as it is, without a limit, and raises no finish event even at 1.
    /// </summary>
    public void SetProgress(float targetProgress)
    {
        _progress = targetProgress;
        OVL.Debug($"current progress{_progress}");
        OnProgressChanged.Invoke(_progress);
    }
}

public sealed class DummyProgressSaver : IProgressSaver
{
    public void Save() => OVL.Debug("progress saved called");
}

public sealed class DummyProgressSimulator(DummyProgressInfoProvider dummyProgressInfoProvider) : IProgressSimulator
{
    /// <summary>
    /// Turns percent into the range from 0 to 1: 50 becomes 0.5.
    /// </summary>
    public void Simulate(float targetPercentage) => dummyProgressInfoProvider.SetProgress(targetPercentage / 100);
}

/// <summary>Each step is a reward moment, at the button.</summary>
public sealed class DummyRewardMomentProvider : OrvaneSceneObject, IRewardMomentProvider
{
    [Field] private DummyProgressInfoProvider _dummyProgressInfoProvider = null!;
    [Field] private Node _progressButton = null!;

    public OrvaneEventSource<Vector2> OnRewardMomentOccured { get; set; } = new();

    /// <summary>
    /// Call it once for each object, since every call subscribes another handler.
    /// </summary>
    public new void Initialize() =>
        _dummyProgressInfoProvider.OnProgressChanged += CreateHandler<float>(_ => OnRewardMomentOccured.Invoke(_progressButton.Position.AsVector2()));
}
