using Orvane.Content;
using Orvane.Gameplays;

namespace Orvane.UI;

public interface IScrollVelocityTracker
{
    bool IsFastScrolling { get; }
    OrvaneEventSource<bool> OnFastScrollChanged { get; set; }

    /// <summary>Once a frame.</summary>
    void Sample(float normalizedPosition);
}

/// <summary>A list is fast from one long step on, and slow again after some short ones in a row.</summary>
public sealed class ScrollVelocityTracker(float velocityThreshold, int settleFrames) : IScrollVelocityTracker
{
    private float _lastPosition;
    private int _consecutiveSlow;

    public bool IsFastScrolling { get; private set; }
    public OrvaneEventSource<bool> OnFastScrollChanged { get; set; } = new();

    public void Sample(float normalizedPosition)
    {
        var isFastStep = Math.Abs(normalizedPosition - _lastPosition) >= velocityThreshold;
        (_lastPosition, _consecutiveSlow) = (normalizedPosition, isFastStep ? 0 : _consecutiveSlow + 1);
        var isFast = isFastStep || IsFastScrolling && _consecutiveSlow < settleFrames;
        if (isFast == IsFastScrolling) return;

        IsFastScrolling = isFast;
        OnFastScrollChanged.Invoke(isFast);
    }
}

/// <summary>Fetches the previews of a long list: those in the middle of the screen first, and none that a fling only passes.</summary>
public sealed class PreviewQueue : OrvaneObject
{
    // A shorter list counts as this long. Else any gentle scrolling would be fast, and show empty tiles.
    private const float ShortestWay = 24000;

    private readonly ScrollVelocityTracker _velocityTracker = new(velocityThreshold: 0.005f, settleFrames: 4);
    [AutoDispose] private readonly IPrioritizedDownloadQueue _downloadQueue;
    [AutoDispose] private readonly IArtPreviewLoaderFactory _loaderFactory;

    public PreviewQueue()
    {
        _downloadQueue = GetDependency<IPrioritizedDownloadQueueFactory>().Create();
        _loaderFactory = CreateUseCase<IArtPreviewLoaderFactory>();
        _loaderFactory.SetQueue(_downloadQueue);
        _velocityTracker.OnFastScrollChanged += CreateHandler<bool>(_downloadQueue.SetVelocityGating);
    }

    public IArtPreviewLoaderFactory LoaderFactory => _loaderFactory;

    public void Follow(UIScrollRectInput scroll) => _velocityTracker.Sample(scroll.Offset / Math.Max(scroll.Overflow, ShortestWay));

    public void Suspend() => _downloadQueue.Suspend();

    public void Resume() => _downloadQueue.Resume();
}
