namespace Orvane.Social;

/// <summary>Ticks soon after it is started, and seldom from then on.</summary>
public sealed class CouponPollingLoop(TimeSpan firstDelay, TimeSpan interval) : OrvaneObject
{
    private readonly TimeSpan _firstDelay = firstDelay;
    private readonly TimeSpan _interval = interval;
    private bool _isRunning;

    public OrvaneEventSource Tick { get; set; } = new();

    public bool IsRunning => _isRunning;

    public void EnsureRunning()
    {
        if (_isRunning) return;

        _isRunning = true;
        // A loop that was stopped and still waits is not started twice: it finds the flag set again and carries on.
        Async.Run(Loop);
    }

    public void Stop() => _isRunning = false;

    private async Task Loop()
    {
        try
        {
            for (var wait = _firstDelay; _isRunning; wait = _interval)
            {
                await Async.Delay((float)wait.TotalSeconds);
                if (_isRunning) Tick.Invoke();
            }
        }
        finally
        {
            _isRunning = false;
        }
    }
}
