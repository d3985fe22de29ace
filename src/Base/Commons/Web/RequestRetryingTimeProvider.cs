namespace Orvane.Commons;

/// <summary>The wait before the next request: none at first, then doubled with each failure up to a longest one.</summary>
public class RequestRetryingTimeProvider(TimeSpan firstDelay, TimeSpan maxDelay)
{
    private readonly TimeSpan _firstDelay = firstDelay;
    private readonly TimeSpan _maxDelay = maxDelay;
    private TimeSpan _currentDelay;

    public TimeSpan GetDelayBeforeNextRequest() => _currentDelay;

    public void OnSuccess() => Reset();

    public void Reset() => _currentDelay = TimeSpan.Zero;

    public void OnFailure()
    {
        var delay = _currentDelay == TimeSpan.Zero ? _firstDelay : 2 * _currentDelay;
        _currentDelay = delay < _maxDelay ? delay : _maxDelay;
    }
}
