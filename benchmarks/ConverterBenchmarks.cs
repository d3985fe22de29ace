using BenchmarkDotNet.Attributes;
using Orvane.Engine;
using Orvane.Gameplays.Coloring;
using Orvane.Gameplays.Coloring.Tests;

namespace Orvane.Benchmarks;

/// <summary>From an artist's five files to the texts of the package, for a picture of some 3,000 spots.</summary>
public class ConverterBenchmarks
{
    private OpenedArt art = null!;
    private string stem = "";

    [GlobalSetup]
    public void SetUp()
    {
        art = new OpenedArt();
        stem = new ArtistFiles("fox_in_snow", PersistentData.Folder).Stem;
        Device.IsEditor = true;
    }

    [GlobalCleanup]
    public void Close() => art.Dispose();

    [Benchmark, Bound("3 s")]
    public int Convert() => ArtConverter.Convert(stem).SpotsCount;
}
