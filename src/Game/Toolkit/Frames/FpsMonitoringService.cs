using Orvane.Engine;

namespace Orvane.Toolkit;

public enum FpsMonitoringContext
{
    None = 0,
    Menu = 1,
    Gameplay = 2,
}

public interface IFpsMonitorInfo
{
    /// <summary>With average, minimum and maximum.</summary>
    [LogEvent("DevicePerformance", "FPS_v2", "InMenu", ["avgFPS", "minFPS", "maxFPS"])]
    OrvaneEventSource<float, float, float> LogMenuFps { get; set; }

    /// <inheritdoc cref="LogMenuFps"/>
    [LogEvent("DevicePerformance", "FPS_v2", "InGameplay", ["avgFPS", "minFPS", "maxFPS"])]
    OrvaneEventSource<float, float, float> LogGameplayFps { get; set; }
}

public interface IStopFpsMonitoring
{
    void StopMonitoring();
}

/// <summary>Measures the frame rate all the time, and reports some of it for the menu and the gameplays.</summary>
[AutoRegister]
public class FpsMonitoringService : OrvaneObject, IFpsMonitorInfo, IStartFpsMonitoring, IStopFpsMonitoring
{
    private const float LOG_PROBABILITY = 0.04f;
    private const float AUTO_LOG_INTERVAL_SECONDS = 10;
    private const int MINIMUM_SAMPLES_TO_LOG = 10;
    private const float FPS_MEASUREMENT_INTERVAL = 0.5f;
    private const float MIN_DELTA_TIME = 0.001f;
    private const float MAX_VALID_FPS = 120;

    [Inject] private readonly IApplicationEvents _applicationEvents = null!;
    private readonly FpsStatistics _stats = new();
    private FpsMonitoringContext _currentContext;
    private float _timeSinceLastUpdate;
    private float _fpsAccumulator;
    private int _frameCount;
    private float _timeSinceLastLog;

    public FpsMonitoringService() => _applicationEvents.OnUpdated += CreateHandler(() => ProcessFrame(GameTime.UnscaledDelta));

    /// <summary>With the new frame rate.</summary>
    public OrvaneEventSource<float> OnFpsUpdated { get; set; } = new();

    public OrvaneEventSource<float, float, float> LogMenuFps { get; set; } = new();
    public OrvaneEventSource<float, float, float> LogGameplayFps { get; set; } = new();

    public float CurrentFps { get; private set; }

    public void StartMonitoringInMenu() => StartMonitoring(FpsMonitoringContext.Menu);

    public void StartMonitoringInGameplay() => StartMonitoring(FpsMonitoringContext.Gameplay);

    public void StopMonitoring()
    {
        if (_currentContext != FpsMonitoringContext.None) TryLogStatistics(isForced: true);
        _currentContext = FpsMonitoringContext.None;
    }

    private void StartMonitoring(FpsMonitoringContext context)
    {
        StopMonitoring();
        _currentContext = context;
        _timeSinceLastLog = 0;
        _stats.Clear();
    }

    private void ProcessFrame(float deltaTime)
    {
        _timeSinceLastUpdate += deltaTime;
        if (deltaTime >= MIN_DELTA_TIME)
        {
            _frameCount++;
            _fpsAccumulator += 1 / deltaTime;
        }
        else if (deltaTime > 0)
        {
            OVL.Warning($"[FpsMonitoring] Suspicious unscaledDeltaTime: {deltaTime:F6}s — skip this frame!");
        }

        if (_timeSinceLastUpdate >= FPS_MEASUREMENT_INTERVAL) FinishMeasurement();
        if (_currentContext == FpsMonitoringContext.None) return;

        if (CurrentFps is > 0 and <= MAX_VALID_FPS) _stats.RecordSample(CurrentFps);
        _timeSinceLastLog += deltaTime;
        if (_timeSinceLastLog < AUTO_LOG_INTERVAL_SECONDS) return;

        _timeSinceLastLog = 0;
        TryLogStatistics(isForced: false);
    }

    private void FinishMeasurement()
    {
        var fps = _frameCount > 0 ? _fpsAccumulator / _frameCount : CurrentFps;
        (_fpsAccumulator, _frameCount, _timeSinceLastUpdate) = (0, 0, 0);
        if (MathMethods.Approximately(fps, CurrentFps)) return;

        CurrentFps = fps;
        OnFpsUpdated.Invoke(fps);
    }

    private void TryLogStatistics(bool isForced)
    {
        if (_stats.SampleCount >= MINIMUM_SAMPLES_TO_LOG && (isForced || BoolMethods.RandomBool(LOG_PROBABILITY)))
            (_currentContext == FpsMonitoringContext.Gameplay ? LogGameplayFps : LogMenuFps).Invoke(_stats.GetAverage(), _stats.GetMin(), _stats.GetMax());
        _stats.Clear();
    }
}

/// <summary>What is reported of many samples; all 0 when there are none.</summary>
public class FpsStatistics
{
    private float sum;
    private float min;
    private float max;

    public int SampleCount { get; private set; }

    public float GetAverage() => SampleCount > 0 ? sum / SampleCount : 0;

    public float GetMin() => min;

    public float GetMax() => max;

    public void RecordSample(float value)
    {
        (min, max) = SampleCount == 0 ? (value, value) : (Math.Min(min, value), Math.Max(max, value));
        sum += value;
        SampleCount++;
    }

    public void Clear()
    {
        SampleCount = 0;
        sum = 0;
        min = 0;
        max = 0;
    }
}
