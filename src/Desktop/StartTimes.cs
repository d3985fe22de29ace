using System.Diagnostics;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Desktop;

/// <summary>Prints where the time goes from the start of the process until the player can do something, and on request what the resting game costs.</summary>
internal sealed class StartTimes
{
    private const double SecondsToSettle = 12;
    private const double SecondsOfRest = 5;

    private readonly List<(string Step, double End)> steps = [];
    private readonly GameLoop loop;
    private readonly bool measuresRest;
    private long lastFrame;
    private double longestFrame;
    private double longestFrameEnd;

    /// <param name="measuresRest">Afterwards the game is left alone for a while, its figures are printed, and it ends.</param>
    public StartTimes(GameLoop loop, bool measuresRest)
    {
        (this.loop, this.measuresRest) = (loop, measuresRest);
        Mark("runtime and engine");
    }

    public void Mark(string step) => steps.Add((step, GameTime.SinceProcessStart));

    /// <summary>From here on each frame counts, until the player can do something.</summary>
    public void WatchFrames()
    {
        lastFrame = Stopwatch.GetTimestamp();
        loop.Drawing += Watch;
    }

    private void Watch()
    {
        var now = Stopwatch.GetTimestamp();
        var frame = Stopwatch.GetElapsedTime(lastFrame, now).TotalSeconds;
        lastFrame = now;
        if (frame > longestFrame) (longestFrame, longestFrameEnd) = (frame, GameTime.SinceProcessStart);
        if (!Game.IsUncovered) return;

        Mark("services, and menu or picture");
        loop.Drawing -= Watch;
        var start = 0d;
        foreach (var (step, end) in steps)
        {
            Log.Plain($"{end,6:0.000} s  {step}: {end - start:0.000} s");
            start = end;
        }

        Log.Plain($"{longestFrameEnd,6:0.000} s  longest frame: {longestFrame * 1000:0} ms");
        Log.Plain($"{System.Runtime.JitInfo.GetCompiledMethodCount(),6} methods compiled meanwhile: {System.Runtime.JitInfo.GetCompilationTime().TotalSeconds:0.000} s on all threads");
        using var process = Process.GetCurrentProcess();
        Log.Plain($"{GC.CollectionCount(0),6} collections meanwhile, for which all stood still: {GC.GetTotalPauseDuration().TotalSeconds:0.000} s; {GC.GetTotalAllocatedBytes() / 1e6:0} MB of objects were made");
        Log.Plain($"{process.TotalProcessorTime.TotalSeconds,6:0.000} s of processor time on all threads");
        if (measuresRest) _ = MeasureRest();
    }

    private async Task MeasureRest()
    {
        for (var waited = 0d; waited < SecondsToSettle; waited++)
        {
            // The day's greetings move while they stand there.
            if (Node.FindComponents<UIPopup>().Count > 0) Input.ReportKey(Key.Escape);
            await Waits.UnscaledSeconds(1);
        }

        using var process = Process.GetCurrentProcess();
        var (before, since, allocated, frames) = (process.TotalProcessorTime, Stopwatch.GetTimestamp(), GC.GetTotalAllocatedBytes(), GameTime.FrameCount);
        await Waits.UnscaledSeconds((float)SecondsOfRest);
        process.Refresh();
        var load = (process.TotalProcessorTime - before) / Stopwatch.GetElapsedTime(since);
        Log.Plain($"at rest: {load * 100:0.0} % of one core, {(GC.GetTotalAllocatedBytes() - allocated) / (GameTime.FrameCount - frames)} bytes a frame");
        Log.Plain($"memory: {process.WorkingSet64 / 1e6:0} MB, of that {GC.GetTotalMemory(false) / 1e6:0} MB of objects");
        loop.Quit();
    }
}
