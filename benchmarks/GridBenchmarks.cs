/*
 * Runs the same cases for two games, whose classes give only the name. The cases of opening close
 * the picture before each iteration; panning, zooming and saving go on in one that is filled to 95
 * % and stays open; placing takes its cells from a queue. Only Pan and Zoom note single times,
 * which Close sums up. MakeFull also prints how much memory a picture takes and how much stays
 * behind.
 */
using System.Diagnostics;
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Orvane.Engine;
using Orvane.Gameplays.Grid.Tests;
using Orvane.Gameplays.GridPainting;

namespace Orvane.Benchmarks;

/// <summary>A pattern of 105 × 140 cells in 30 threads, with everything but a graphics card.</summary>
public abstract class GridBenchmarks(string game)
{
    private readonly List<double> frames = new(2_000_000);
    private OpenedGrid grid = null!;
    /// <summary>
    /// Cells not yet placed, filled when Rest first opens the picture.
    /// </summary>
    private Queue<Cell> open = [];
    private int frame;

    [GlobalSetup]
    public void Make() => grid = new OpenedGrid(game, new Cell(105, 140), threads: 30);

    [GlobalSetup(Targets = [nameof(Pan), nameof(Zoom), nameof(Save)])]
    public void MakeFull()
    {
        Make();
        // The first picture also loads what all later ones share.
        OpenFull();
        grid.Close();
        // Taken with no picture open, as is the last of the three figures, so their difference is
        // what closing did not give back. The forced collection keeps garbage out of them.
        var before = GC.GetTotalMemory(forceFullCollection: true);
        OpenFull();
        var playing = GC.GetTotalMemory(forceFullCollection: true);
        grid.Close();
        var left = GC.GetTotalMemory(forceFullCollection: true);
        Console.WriteLine($"// Memory: {(playing - before) / 1e6:0.0} MB open (120 allowed), {(left - before) / 1e6:0.0} MB left over (5 allowed).");
        OpenFull();
        // The finger stays down, as Pan only moves it. It starts where Pan's circle does: for
        // frame 0, sine 0 and cosine 1 give (0, 300).
        grid.Touch(Screen.Size / 2 + new Vector2(0, 300), TouchPhase.Began);
    }

    [GlobalCleanup]
    public void Close()
    {
        var warm = frames.Skip(frames.Count / 2).Order().ToList();
        if (warm.Count > 0) Console.WriteLine($"// Single frames: 95 % {warm[warm.Count * 95 / 100]:0.00} ms.");
        grid.Dispose();
    }

    [IterationSetup(Target = nameof(OpenEmpty))]
    public void Leave() => grid.Close();

    [IterationSetup(Target = nameof(OpenNearlyDone))]
    public void LeaveNearlyDone()
    {
        // Closed first, so that the progress written next is what the measured opening reads.
        grid.Close();
        grid.SaveProgress(0.95f);
    }

    /// <summary>The game saves seconds apart, and never while the disk is still busy with the last time.</summary>
    [IterationSetup(Target = nameof(Save))]
    public void WaitForDisk() => SpinWait.SpinUntil(static () => Jobs.UnderWay == 0);

    [IterationSetup(Target = nameof(PlaceCell))]
    public void Rest()
    {
        // Only the first iteration opens the picture; later ones go on in it and let time pass
        // between two cells.
        if (frame++ == 0)
        {
            grid.Open();
            open = new Queue<Cell>(Orl.Get<IPatternGrid>()!.GetOpaqueCells());
        }
        grid.Host.Seconds(1.5);
    }

    /// <summary>From the package to the first drawn frame.</summary>
    [Benchmark, Bound("400 ms")]
    public void OpenEmpty() => grid.Open();

    /// <inheritdoc cref="OpenEmpty"/>
    [Benchmark, Bound("700 ms")]
    public void OpenNearlyDone() => grid.Open();

    [Benchmark, Bound("2.0 ms, 0 B")]
    public void Pan()
    {
        var start = Stopwatch.GetTimestamp();
        // Both coordinates use the same frame, since the counter goes up only after the cosine has
        // read it. A full circle takes about 126 calls.
        grid.Touch(Screen.Size / 2 + 300 * new Vector2(MathF.Sin(frame * 0.05f), MathF.Cos(frame++ * 0.05f)), TouchPhase.Moved);
        Note(start);
    }

    /// <summary>Up and down through all levels of detail.</summary>
    [Benchmark, Bound("2.0 ms, 0 B")]
    public void Zoom()
    {
        var start = Stopwatch.GetTimestamp();
        // Swings between 40 - 28 = 12 and 40 + 28 = 68, there and back in about 314 calls.
        grid.LookFrom(40 + 28 * MathF.Sin(frame++ * 0.02f));
        grid.Frame();
        Note(start);
    }

    /// <summary>With the whole frame that follows.</summary>
    [Benchmark, Bound("0.3 ms")]
    public void PlaceCell()
    {
        // Each cell leaves the queue as it is placed, so none is placed twice.
        Orl.Get<IFinishPiece>()!.FinishPiece(open.Dequeue());
        grid.Host.Frame();
    }

    [Benchmark, Bound("4.0 ms")]
    public void Save() => grid.Gameplay.ProgressSaver.Save();

    private void Note(long start)
    {
        // Stops noting when the reserved room is full; growing would allocate within a case that
        // is bound to 0 B.
        if (frames.Count < frames.Capacity) frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }

    private void OpenFull()
    {
        // Saved before opening, because the picture takes its progress from there; the pauses let
        // opening and zooming settle.
        grid.SaveProgress(0.95f);
        grid.Open();
        grid.Host.Seconds(2);
        grid.LookFrom(45);
        grid.Host.Seconds(2);
        grid.Frame();
    }
}

/// <summary>
/// The base class is abstract, so its cases run only through a class like this one.
/// </summary>
public class DiamondBenchmarks() : GridBenchmarks("DiamondPainting");

public class CrossStitchBenchmarks() : GridBenchmarks("CrossStitch");
