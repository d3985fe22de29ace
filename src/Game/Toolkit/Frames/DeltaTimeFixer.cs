using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Toolkit;

/// <summary>Keeps the time of a frame above that of 65 frames a second, for some devices report frames that were none.</summary>
public class DeltaTimeFixer : Singleton<DeltaTimeFixer>
{
    private const float MinRepairDeltaTimeCap = 1 / 65f;
    private const float LOGDeltaTimeCap = 1 / 120f;
    private const float DelayBetweenEventDataSaves = 10;

    // Kept in memory between the saves: a write in every frame would cost more than the frame.
    private PrefsValue<int> _validFramesCount = null!;
    private PrefsValue<int> _invalidFramesCount = null!;
    private PrefsValue<int> _criticallyInvalidFramesCount = null!;

    /// <summary>Scaled seconds of this frame, repaired.</summary>
    public static float DeltaTime { get; private set; } = MinRepairDeltaTimeCap;

    public new void Initialize()
    {
        _validFramesCount = new PrefsValue<int>("VALID_FRAMES_COUNT_KEY", 0, autoSaveOnSet: false);
        _invalidFramesCount = new PrefsValue<int>("INVALID_FRAMES_COUNT_KEY", 0, autoSaveOnSet: false);
        _criticallyInvalidFramesCount = new PrefsValue<int>("CRITICALLY_INVALID_FRAMES_COUNT_KEY", 0, autoSaveOnSet: false);
        ReportLastRun();
        Async.Run(SaveAgainAndAgain);
    }

    protected override void OnUpdate()
    {
        if (_validFramesCount is null) return;

        var time = GameTime.Delta;
        DeltaTime = Math.Max(time, MinRepairDeltaTimeCap);
        if (time >= MinRepairDeltaTimeCap)
        {
            _validFramesCount.Value++;
            return;
        }

        _invalidFramesCount.Value++;
        if (time >= LOGDeltaTimeCap) return;

        OVL.Warning($"Using repaired delta time value! Broken delta time value: {time * 1000} ms");
        _criticallyInvalidFramesCount.Value++;
    }

    private void ReportLastRun()
    {
        if (_validFramesCount.Value <= 0 && _invalidFramesCount.Value <= 0 && _criticallyInvalidFramesCount.Value <= 0) return;

        OVL.Debug("Logging distribution");
        DevicePerformance.Frames.Distribution.LogEvent(_validFramesCount.Value, _invalidFramesCount.Value, _criticallyInvalidFramesCount.Value);
        _validFramesCount.Value = _invalidFramesCount.Value = _criticallyInvalidFramesCount.Value = 0;
        Save();
    }

    private async Task SaveAgainAndAgain()
    {
        while (true)
        {
            await Async.Delay(DelayBetweenEventDataSaves);
            Save();
        }
    }

    private void Save()
    {
        _validFramesCount.Save();
        _invalidFramesCount.Save();
        _criticallyInvalidFramesCount.Save();
    }
}
