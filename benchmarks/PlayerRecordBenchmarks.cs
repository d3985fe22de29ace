/*
 * Measures a save in two parts: turning the record into a JSON document, and packing that
 * document's text. SetUp fills one record and keeps a document of it, which serves as input for
 * the packing and for reading the record anew.
 */
using BenchmarkDotNet.Attributes;
using Orvane.Content;
using Orvane.Engine.Json;

namespace Orvane.Benchmarks;

/// <summary>The record of a player who has begun 5,000 arts: what a save costs the frame, and what it takes beside the frames.</summary>
public class PlayerRecordBenchmarks
{
    private LibraryWorld world = null!;
    private PlayerDataFacade record = null!;
    private JsonObject document = null!;
    private int step;

    [GlobalSetup]
    public void SetUp()
    {
        world = new LibraryWorld();
        record = new PlayerDataFacade("", fullyCreated: true);
        // Twenty arts share a collection, which gives 250 of them, and progress runs through 0,
        // 0.5 and 1.
        for (var i = 0; i < 5000; i++)
            record.ArtProgressPersistentInfos.Add(new ArtProgressPersistentInfo
            {
                ArtId = $"art_{i}", ArtCollectionId = $"collection_{i / 20}", NormalizedProgress = i % 3 / 2f, ArtFinishedTimeInMillis = 1772366400123 + i,
            });
        document = record.SerializeToJson();
    }

    [GlobalCleanup]
    public void Close() => world.Dispose();

    [Benchmark, Bound("4 ms")]
    public JsonObject TakeDocumentInFrame()
    {
        // One art is touched before each document, a different one in each of the first 5,000
        // calls.
        record.ArtProgressPersistentInfos[step++ % 5000].WasClaimed = true;
        return record.SerializeToJson();
    }

    /// <summary>
    /// With an iteration setup BenchmarkDotNet calls the benchmark once per iteration by default,
    /// so each measured document is the first after a reading.
    /// </summary>
    [IterationSetup(Target = nameof(TakeFirstDocumentInFrame))]
    public void ReadAsAtStart() => record.SetNewData(document.ToString());

    [Benchmark, Bound("4 ms")]
    public JsonObject TakeFirstDocumentInFrame() => record.SerializeToJson();

    [Benchmark, Bound("30 ms")]
    public string PackBesideFrames() => ZippedPrefsAccess.GetProcessedDataToSave(document.ToString());
}
