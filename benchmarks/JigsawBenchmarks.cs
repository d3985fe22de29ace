using System.Numerics;
using BenchmarkDotNet.Attributes;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Gameplays.Puzzles;
using Orvane.Gameplays.Puzzles.Tests;

namespace Orvane.Benchmarks;

/// <summary>A jigsaw of 300 pieces with everything but a graphics card.</summary>
public class JigsawBenchmarks
{
    private const int Pieces = 300;

    private static readonly Vector2 OnTray = new(540, 150);

    private OpenedJigsaw jigsaw = null!;
    private int frame;

    [GlobalSetup]
    public void Make() => jigsaw = new OpenedJigsaw(Pieces);

    [GlobalSetup(Target = nameof(FlingTray))]
    public void MakeOpen()
    {
        Make();
        jigsaw.Open();
        jigsaw.ZoomIn();
    }

    [GlobalSetup(Target = nameof(DragPiece))]
    public void MakeHeld()
    {
        MakeOpen();
        jigsaw.Touch(OnTray, TouchPhase.Began);
        jigsaw.Touch(Screen.Size / 2, TouchPhase.Moved);
        jigsaw.Host.Seconds(1);
    }

    /// <summary>Without a graphics card all pixels and meshes count in the heap. The first visit also fills the caches of all games.</summary>
    [GlobalSetup(Target = nameof(OpenEmpty))]
    public void MakeAndWeigh()
    {
        Make();

        // It stands for the menu: the renderer lets go of what it drew last when it draws something else.
        var menu = new Node("Menu").Add<Camera>();
        var before = Megabytes();
        for (var visit = 1; visit <= 3; visit++)
        {
            menu.Enabled = false;
            jigsaw.Open();
            jigsaw.ZoomIn();
            var open = Megabytes();
            jigsaw.Close();
            menu.Enabled = true;
            jigsaw.Frame();
            Assets.ReleaseUnused(); // as with every change of scene
            Console.WriteLine($"// Memory, visit {visit}: {open - before:0.0} MB while open (150 allowed), {Megabytes() - before:0.0} MB after it (5).");
        }

        EngineObject.Destroy(menu.Node);

        static double Megabytes() => GC.GetTotalMemory(forceFullCollection: true) / 1e6;
    }

    [GlobalCleanup]
    public void Close() => jigsaw.Dispose();

    [IterationSetup(Target = nameof(OpenEmpty))]
    public void Leave() => jigsaw.Close();

    [IterationSetup(Target = nameof(OpenNearlyDone))]
    public void LeaveNearlyDone()
    {
        jigsaw.Close();
        ProgressFile.Save(OpenedJigsaw.Id, ProgressFile.ToText(Enumerable.Range(1, Pieces * 95 / 100)));
    }

    [IterationSetup(Target = nameof(DockPiece))]
    public void OpenOnce()
    {
        if (frame++ == 0) jigsaw.Open();
    }

    /// <summary>From the package to the first drawn frame.</summary>
    [Benchmark, Bound("600 ms")]
    public void OpenEmpty() => jigsaw.Open();

    /// <inheritdoc cref="OpenEmpty"/>
    [Benchmark, Bound("900 ms")]
    public void OpenNearlyDone() => jigsaw.Open();

    [Benchmark, Bound("2.0 ms, 0 B")]
    public void DragPiece() => jigsaw.Touch(Screen.Size / 2 + new Vector2(frame++ % 100, 0), TouchPhase.Moved);

    /// <summary>A flick every second, to the left and to the right in turn.</summary>
    [Benchmark, Bound("2.0 ms, 0 B")]
    public void FlingTray()
    {
        var (round, step) = Math.DivRem(frame++, 60);
        var at = OnTray + new Vector2((round % 2 == 0 ? -80 : 80) * Math.Min(step, 3), 0);
        if (step > 4) jigsaw.Frame();
        else jigsaw.Touch(at, step switch { 0 => TouchPhase.Began, 4 => TouchPhase.Ended, _ => TouchPhase.Moved });
    }

    /// <summary>All that follows included.</summary>
    [Benchmark, Bound("4.0 ms")]
    public void DockPiece()
    {
        jigsaw.Gameplay.ProgressSimulator.Simulate(100 * (jigsaw.Gameplay.ProgressInfoProvider.GetProgress() + 1f / Pieces));
        jigsaw.Frame();
    }
}
