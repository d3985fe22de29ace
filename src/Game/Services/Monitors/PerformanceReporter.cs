using Orvane.Engine;

namespace Orvane.Services.Monitors;

public interface IPerformanceReporter
{
    /// <summary>Degrees and frames per second, after each check.</summary>
    OrvaneEventSource<float, float> OnTemperatureAndFpsChecked { get; set; }

    /// <summary>The frame rate that counts as score 0.</summary>
    float MinFps { get; set; }

    /// <summary>The frame rate that counts as score 1.</summary>
    float MaxFps { get; set; }

    /// <summary>Seconds between checks.</summary>
    float CheckCooldown { get; set; }

    float DecayRate { get; set; }
    float RecoveryRate { get; set; }

    /// <summary>0 to 1: how well the device keeps up. It follows the frame rate slowly, and more slowly up than down.</summary>
    float PerformanceScore { get; }

    float Temperature { get; }
    float FPS { get; }
}

[AutoRegister]
public class PerformanceReporter : OrvaneObject, IPerformanceReporter
{
    // A longer frame is a hiccup, and must not count as seconds of toil.
    private const float LongestFrame = 1 / 15f;

    [Inject] private readonly IThermalStatus _thermalStatus = null!;
    [AutoDispose] private IFpsTracker _fpsTracker = null!;
    private float _performanceScore = 1;
    private float _cooldownTimer;
    private float _temperature;

    public PerformanceReporter() => StartTracking();

    public OrvaneEventSource<float, float> OnTemperatureAndFpsChecked { get; set; } = new();
    public float MinFps { get; set; } = 5;
    public float MaxFps { get; set; } = 30;
    public float CheckCooldown { get; set; } = 1;
    public float DecayRate { get; set; } = 0.8f;
    public float RecoveryRate { get; set; } = 0.2f;
    public float PerformanceScore => _performanceScore;
    public float Temperature => _temperature;
    public float FPS => _fpsTracker.SmoothStepFps;

    private void StartTracking()
    {
        _fpsTracker = CreateUseCase<IFpsTracker>();
        _fpsTracker.ResetTrack(30);
        Async.Run(Track);
    }

    private Task Track()
    {
        CheckIfDue();
        return Async.EachFrame(CheckIfDue);
    }

    private void CheckIfDue()
    {
        _cooldownTimer -= GameTime.Delta;
        if (_cooldownTimer <= 0) Check();
    }

    private void Check()
    {
        _cooldownTimer = CheckCooldown;
        var fps = FPS;
        _temperature = _thermalStatus.GetTemperature();

        var target = MinFps == MaxFps ? 0 : Math.Clamp((fps - MinFps) / (MaxFps - MinFps), 0, 1);
        var step = (target < _performanceScore ? DecayRate : RecoveryRate) * Math.Min(GameTime.Delta, LongestFrame);
        _performanceScore = Math.Clamp(target, _performanceScore - step, _performanceScore + step);
        OnTemperatureAndFpsChecked.Invoke(_temperature, fps);
    }
}
