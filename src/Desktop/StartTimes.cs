using System.Diagnostics;
using Orvane.Engine;

namespace Orvane.Desktop;

/// <summary>Prints for developers where the time goes from the start of the process until the menu is there.</summary>
internal sealed class StartTimes
{
    private const string Menu = "MainScene";

    private readonly List<(string Step, double End)> steps = [];
    private readonly GameLoop loop;
    private long lastFrame;
    private double longestFrame;
    private double longestFrameEnd;

    public StartTimes(GameLoop loop)
    {
        this.loop = loop;
        Mark("runtime and window");
    }

    public void Mark(string step) => steps.Add((step, GameTime.SinceProcessStart));

    /// <summary>From here on each frame counts, until the menu is there.</summary>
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
        if (!Scenes.IsLoaded(Menu)) return;

        Mark("services and menu");
        loop.Drawing -= Watch;
        var start = 0d;
        foreach (var (step, end) in steps)
        {
            Console.WriteLine($"{end,6:0.000} s  {step}: {end - start:0.000} s");
            start = end;
        }

        Console.WriteLine($"{longestFrameEnd,6:0.000} s  longest frame: {longestFrame * 1000:0} ms");
    }
}
