using Orvane.Engine;

namespace Orvane.Services.Tests;

public class MonitorsTests
{
    private sealed class Thermometer : IThermalStatus
    {
        public float GetTemperature() => 41;
    }

    private static void Prepare()
    {
        var useCases = new UseCaseProvider();
        useCases.RegisterUseCase(typeof(IFpsTracker), typeof(FpsTracker));
        Orl.AddInterface<IUseCaseProvider>(useCases);
        Orl.AddInterface<IThermalStatus>(new Thermometer());
    }

    [Fact]
    public void The_frame_rate_changes_with_whole_windows()
    {
        using var game = new TestGame();
        using var tracker = new FpsTracker();
        game.Host.Seconds(5.3);
        Assert.Equal(30, tracker.SmoothStepFps);
        game.Host.Seconds(0.4);
        Assert.Equal(60, tracker.SmoothStepFps, 0.1f);

        tracker.ResetTrack(45);
        Assert.Equal(45, tracker.SmoothStepFps);
    }

    [Fact]
    public void The_score_follows_the_frame_rate_slowly()
    {
        using var game = new TestGame();
        Prepare();
        using var reporter = new PerformanceReporter { MaxFps = 55 };
        List<(float, float)> checks = [];
        reporter.OnTemperatureAndFpsChecked += new EventSink<float, float>((temperature, fps) => checks.Add((temperature, fps)));

        // 30 of 5 to 55 is a score of 0.5; each check goes a frame's part of the way down from 1.
        Assert.Equal(1, reporter.PerformanceScore);
        game.Host.Seconds(2.1);
        Assert.Equal([(41, 30), (41, 30)], checks);
        Assert.Equal(1 - 2 * 0.8f / 60, reporter.PerformanceScore, 0.001f);

        reporter.MinFps = reporter.MaxFps;
        var before = reporter.PerformanceScore;
        game.Host.Seconds(1);
        Assert.Equal(before - 0.8f / 60, reporter.PerformanceScore, 0.001f);
    }

    [Fact]
    public void Low_memory_is_told_each_time_and_measured_once()
    {
        using var game = new TestGame();
        using var memory = new MemoryAnalyzer();
        List<MemoryAllocationPlacement> measured = [];
        var warnings = 0;
        memory.OnMemoryAllocation += new EventSink<float, float, float, float, MemoryAllocationPlacement>((heap, _, _, _, placement) =>
        {
            Assert.Equal(MathF.Truncate(heap), heap);
            measured.Add(placement);
        });
        memory.OnLowMemoryDetected += new EventSink<string>(model => warnings += model == Device.Model ? 1 : 100);

        memory.SimulateLowMemory();
        memory.SimulateLowMemory();
        Assert.Equal([MemoryAllocationPlacement.LowMemoryDetected], measured);
        Assert.Equal(2, warnings);
    }
}
