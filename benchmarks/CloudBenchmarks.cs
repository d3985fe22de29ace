/*
 * Finds by trial which frame of a save or a merge takes longest, then measures that frame alone.
 * The global setup repeats the operation and keeps the frame's index in longestFrame; each
 * iteration setup begins the operation anew and stops just before that frame. The start is
 * measured apart from this, on a new phone for each iteration. The cases share one field for the
 * world, and a counter that keeps phones and arts distinct.
 */
using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Benchmarks;

/// <summary>A record with 3,000 arts against the real backend: the longest frame of a save and of a merge, and what accounts add to a start.</summary>
public class CloudBenchmarks
{
    private const int Arts = 3000;
    private const int Frames = 40;

    private CloudWorld world = null!;
    private int longestFrame;
    private int count;

    [GlobalSetup(Target = nameof(LongestFrameOfSave))]
    public void SetUpSave() => FindLongestFrame(BeginSave);

    [IterationSetup(Target = nameof(LongestFrameOfSave))]
    public void GoToLongestFrameOfSave() => GoToLongestFrame(BeginSave);

    [Benchmark, Bound("4 ms")]
    public void LongestFrameOfSave() => world.Host.Frame();

    [GlobalSetup(Target = nameof(LongestFrameOfMerge))]
    public void SetUpMerge() => FindLongestFrame(BeginMerge);

    [IterationSetup(Target = nameof(LongestFrameOfMerge))]
    public void GoToLongestFrameOfMerge() => GoToLongestFrame(BeginMerge);

    [Benchmark, Bound("4 ms")]
    public void LongestFrameOfMerge() => world.Host.Frame();

    [GlobalSetup(Target = nameof(FirstStart))]
    public void SetUpStart() => world = new CloudWorld();

    [IterationSetup(Target = nameof(FirstStart))]
    public void UnpackNewPhone()
    {
        world.SwitchOn($"phone {count++}");
        // Read here so that the first access to the data is not part of the measured start.
        _ = CloudWorld.Data;
    }

    /// <summary>The slowest of all starts: it waits until the backend has made a player.</summary>
    [Benchmark, Bound("50 ms")]
    public void FirstStart() => world.Start();

    [GlobalCleanup]
    public void CleanUp() => world.Dispose();

    /// <summary>
    /// Work on other threads would otherwise disturb the measured frame, or hand over its result a
    /// frame later than in the last round.
    /// </summary>
    private static void WaitForOtherThreads() => SpinWait.SpinUntil(() => Jobs.UnderWay == 0);

    private void BeginSave() => _ = CloudWorld.Manager.Save();

    /// <summary>Another phone has finished one picture more.</summary>
    private void BeginMerge()
    {
        var record = JsonNode.Parse(CloudWorld.Data.GetLocalData());
        // Parsing the text again gives a node of its own, so the new id below does not change the
        // first art.
        var art = JsonNode.Parse(record["ART_PROGRESSES_KEY"][0].ToString());
        art["ART_ID_KEY"] = $"later_{count++}";
        record["ART_PROGRESSES_KEY"].Add(art);
        record["CLOUD_SAVE_ID"] = Guid.NewGuid().ToString();
        world.Store(new DataPacker().Zip(record.ToString()));
        CloudWorld.Manager.Load();
    }

    private void FindLongestFrame(Action begin)
    {
        world = new CloudWorld { Wire = (_, send) => Jobs.Run(send) };
        world.Open("phone");
        world.Finish([.. Enumerable.Range(0, Arts).Select(art => $"art_{art}")]);
        world.Save();
        // The shortest time of each frame over all rounds; MaxValue lets the first round win.
        var shortest = Enumerable.Repeat(TimeSpan.MaxValue, Frames).ToArray();
        for (var round = 0; round < 30; round++)
        {
            begin();
            for (var frame = 0; frame < Frames; frame++)
            {
                WaitForOtherThreads();
                var start = Stopwatch.GetTimestamp();
                world.Host.Frame();
                shortest[frame] = new[] { shortest[frame], Stopwatch.GetElapsedTime(start) }.Min();
            }
        }

        // A chance delay hits a frame in some rounds only, and the minimum drops it. With 3, 9, 3
        // ms for one frame and 4, 4, 5 ms for another, the minima are 3 and 4, and the second is
        // chosen.
        longestFrame = Array.IndexOf(shortest, shortest.Max());
    }

    private void GoToLongestFrame(Action begin)
    {
        // The last iteration left its operation half done; it has to end before the next begins.
        world.Settle(Frames);
        begin();
        // Index 7 means that seven frames, 0 to 6, come before the one to be measured.
        world.Settle(longestFrame);
        WaitForOtherThreads();
    }
}
