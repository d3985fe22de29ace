namespace Orvane.Services;

/// <summary>Counts the frames of one place and reports them, the longer the installation lives the more seldom.</summary>
internal sealed class FpsTracker : OrvaneObject
{
    private const float SAVE_TIME_INTERVAL_IN_SECONDS = 5;

    private static readonly int[] _sendingThresholds = [5, 15, 30, 60, 120, 300, 600];

    [Inject] private readonly IDateProvider _dateProvider = null!;
    private readonly PrefsValue<int> _currentSendingThresholdIndex;
    private readonly PerformanceTrackingContext _context;
    private readonly FpsHistogram _fpsHistogram;
    private DateTime _lastEventSentTime;
    private bool _isTracking;

    public FpsTracker(PerformanceTrackingContext context)
    {
        _context = context;
        _fpsHistogram = new FpsHistogram(context);
        _currentSendingThresholdIndex = new PrefsValue<int>($"FPSTracker_SendingInterval_{context}_KEY", 0);
        if (_currentSendingThresholdIndex.Value >= _sendingThresholds.Length) _currentSendingThresholdIndex.Value = _sendingThresholds.Length - 1;
        _lastEventSentTime = _dateProvider.UtcNow;
    }

    public void StartTracking()
    {
        _isTracking = true;
        Async.Run(async () =>
        {
            await Async.Delay(SAVE_TIME_INTERVAL_IN_SECONDS);
            _fpsHistogram.SaveToPrefs();
        });
    }

    public void StopTracking()
    {
        if (!_isTracking) return;

        Async.CancelAll();
        _isTracking = false;
    }

    /// <param name="frameTime">In seconds.</param>
    public void OnFrameEnded(float frameTime)
    {
        if (!_isTracking) return;

        _fpsHistogram.AddFpsBasedOnDelta(frameTime);
        var now = _dateProvider.UtcNow;
        if ((now - _lastEventSentTime).TotalSeconds <= _sendingThresholds[_currentSendingThresholdIndex.Value]) return;

        DevicePerformance.PerformanceTracker.FPS.LogEvent(_context, _fpsHistogram.ToReadableJson());
        if (_currentSendingThresholdIndex.Value < _sendingThresholds.Length - 1) _currentSendingThresholdIndex.Value++;
        _lastEventSentTime = now;
    }
}
