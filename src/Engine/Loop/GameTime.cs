using System.Diagnostics;

namespace Orvane.Engine;

/// <summary>The time of the current frame, taken from frame start to frame start. Time spent paused enters no frame.</summary>
public static class GameTime
{
    private static GameClock Clock => GameLoop.Current.Clock;

    /// <summary>Scaled seconds of this frame; 0 only while <see cref="Scale"/> is 0.</summary>
    public static float Delta => Clock.Delta;

    /// <summary>Real seconds of this frame, never 0.</summary>
    public static float UnscaledDelta => Clock.UnscaledDelta;

    public static float SmoothDelta => Clock.SmoothDelta;

    /// <summary>How fast the game runs against real time: 1 in menus.</summary>
    public static float Scale { get => Clock.Scale; set => Clock.Scale = Math.Max(0, value); }

    /// <summary>Scaled seconds since the start, at the start of this frame.</summary>
    public static double Now => Clock.Now;

    public static double UnscaledNow => Clock.UnscaledNow;

    /// <summary>Real seconds since the process started, at this very moment.</summary>
    public static double SinceProcessStart => Clock.SinceProcessStart;

    public static int FrameCount => Clock.FrameCount;

    /// <summary>The physics step in seconds.</summary>
    public static float PhysicsStep => GameClock.PhysicsStep;

    /// <summary>Frames a second that the loop holds.</summary>
    public static int TargetFrameRate { get => GameLoop.Current.TargetFrameRate; set => GameLoop.Current.TargetFrameRate = value; }

    public static DateTime UtcNow => Clock.UtcNow;
    public static DateTime LocalNow => Clock.UtcNow.ToLocalTime();
}

/// <summary>Keeps the times of the loop. A test may give it a calendar and a real time of its own.</summary>
public sealed class GameClock
{
    public const float PhysicsStep = 0.02f;
    private const float Shortest = 1e-6f;

    // What follows in the same frame, and its drawing, still have to fit into a tenth of a second; more frames hold up a start.
    private const double LongWork = 0.04;

    private static readonly TimeSpan LongestFrame = TimeSpan.FromMinutes(1);

    private DateTime lastDate;
    private double frameStart;

    /// <summary>What the calendar says; replaced by tests.</summary>
    public Func<DateTime> Calendar { get; set; } = () => DateTime.UtcNow;

    /// <summary>Real seconds since the process started; replaced by tests.</summary>
    public Func<double> RealTime { get; set; } = () => BeforeClock + Stopwatch.GetElapsedTime(ClockStart).TotalSeconds;

    public float Delta { get; private set; } = 1 / 60f;
    public float UnscaledDelta { get; private set; } = 1 / 60f;
    public float SmoothDelta { get; private set; } = 1 / 60f;
    public float Scale { get; set; } = 1;
    public double Now { get; private set; }
    public double UnscaledNow { get; private set; }
    public int FrameCount { get; private set; }
    public DateTime UtcNow => Calendar();
    public double SinceProcessStart => RealTime();

    // Setting the system's clock must not move what is measured, so it is asked only once.
    private static readonly long ClockStart = Stopwatch.GetTimestamp();
    private static readonly double BeforeClock = (DateTime.UtcNow - Process.GetCurrentProcess().StartTime.ToUniversalTime()).TotalSeconds;

    /// <summary>The machine has slept since the last frame, or somebody has set its clock.</summary>
    internal bool HasJumped { get; private set; }

    /// <summary>This frame has kept the window waiting already.</summary>
    internal bool HasWorkedLong => RealTime() - frameStart > LongWork;

    internal void Advance(double seconds)
    {
        var date = Calendar();
        HasJumped = FrameCount > 0 && (date - lastDate).Duration() > LongestFrame;
        lastDate = date;
        UnscaledDelta = Math.Max((float)seconds, Shortest);
        Delta = UnscaledDelta * Scale;
        SmoothDelta += (UnscaledDelta - SmoothDelta) * 0.2f;
        UnscaledNow += UnscaledDelta;
        Now += Delta;
        FrameCount++;
        frameStart = RealTime();
    }
}
