/*
 * Times how long LogEvent holds up its caller, in one world whose analytics services are set up
 * once for the whole run. Every measured call makes the queue longer, so Fill first brings it to a
 * chosen length before each iteration. Both cases then log the same five events and differ only in
 * how many wait already.
 */
using BenchmarkDotNet.Attributes;
using Orvane.Engine;
using Orvane.Platform.Plugins;
using Orvane.Services;

namespace Orvane.Benchmarks;

/// <summary>What one event costs the code that raises it, through all five sinks.</summary>
public class AnalyticsBenchmarks
{
    private const int Events = 5;

    private LibraryWorld world = null!;

    [GlobalSetup]
    public void SetUp()
    {
        world = new LibraryWorld();
        _ = new CachedAnalytics();
        NativePlugins.Register();
        Assets.Need<Template>("AppDependencies/NativeCallbacksProvider").Instantiate<NativeCallbacksProvider>(null).Initialize();
        Orl.AddSpecificClass(new CommonHelper_Android());
        Orl.AddSpecificClass(new FacebookSdkManager());
        Orl.AddSpecificClass(new ActivityStateChangedListenerManager());
        Orl.AddInterface<IAnalyticsConnect>(new AnalyticsHub());
        new OrvaneAnalyticsFactory().Create();
        world.Host.Seconds(1);
    }

    [GlobalCleanup]
    public void Close() => world.Dispose();

    [IterationSetup(Target = nameof(LogWithEmptyQueue))]
    public void Empty() => Fill(0);

    [Benchmark(OperationsPerInvoke = Events), Bound("0.1 ms")]
    public void LogWithEmptyQueue() => Log(Events);

    /// <summary>
    /// 500 - 5 = 495 events wait at first, so the five measured ones find 495 to 499 before them.
    /// </summary>
    [IterationSetup(Target = nameof(LogWith499Waiting))]
    public void Crowd() => Fill(500 - Events);

    [Benchmark(OperationsPerInvoke = Events), Bound("0.5 ms")]
    public void LogWith499Waiting() => Log(Events);

    private static void Log(int count = 1)
    {
        for (var i = 0; i < count; i++) PictureColoring.CompletedPercentage.LogEvent("spring_awakening_3", 40, 12, 340);
    }

    // Without a user id no pack leaves, and an overfull queue is dropped in the next frame.
    private void Fill(int waiting)
    {
        // However many the last iteration left, these alone overfill the queue, so the count below
        // starts from nothing.
        Log(501);
        world.Host.Frame();
        Log(waiting);
    }
}
