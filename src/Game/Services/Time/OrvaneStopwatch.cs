/*
 * Sums up the time of several runs: _elapsed holds the finished ones, and Elapsed adds the time
 * since _startTime while one is going on. Three seconds, a stop of whatever length and two more
 * seconds give five.
 */
namespace Orvane.Services;

/// <summary>Measures time by the application's clock, and so also what a developer adds to it.</summary>
public class OrvaneStopwatch : OrvaneObject
{
    [Inject] private readonly IClock _clock = null!;
    private DateTime _startTime;
    private TimeSpan _elapsed;

    public OrvaneStopwatch() { }

    public OrvaneStopwatch(IClock clock) => _clock = clock;

    public bool IsRunning { get; private set; }

    public TimeSpan Elapsed => IsRunning ? _elapsed + (_clock.UtcTime - _startTime) : _elapsed;

    public long ElapsedMilliseconds => Elapsed.Ticks / TimeSpan.TicksPerMillisecond;

    public long ElapsedTicks => Elapsed.Ticks;

    public void Start()
    {
        if (IsRunning) return;

        _startTime = _clock.UtcTime;
        IsRunning = true;
    }

    public void Stop()
    {
        // Read while IsRunning is still true, or the current run would be lost. A second Stop
        // changes nothing.
        _elapsed = Elapsed;
        IsRunning = false;
    }

    public void Reset()
    {
        _elapsed = TimeSpan.Zero;
        IsRunning = false;
    }

    public void Restart()
    {
        // Has to come first, because Start returns at once while IsRunning is true and would keep
        // the old _startTime.
        Reset();
        Start();
    }
}
