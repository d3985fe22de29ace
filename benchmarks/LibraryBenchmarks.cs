/*
 * Times how long a SampleLibrary takes to make its files: the catalogue, covers, previews and one
 * package per game. All cases end in Make, which requests the paths together from a new library
 * and then deletes the folder. The next call therefore finds no files from the last one, and the
 * deletion is part of the measured time.
 */
using BenchmarkDotNet.Attributes;
using Orvane.ContentMaker;
using Orvane.ContentMaker.Library;
using Orvane.Engine;

namespace Orvane.Benchmarks;

/// <summary>Files of the sample library that were never made before.</summary>
public class LibraryBenchmarks
{
    private static readonly DateOnly Today = new(2026, 3, 2);
    /// <summary>
    /// Must stay below Today: static fields are initialised in the order of the text, and the plan
    /// would otherwise be made for the default date. Make gives the library the same day, so the
    /// ids planned here fit it.
    /// </summary>
    private static readonly IReadOnlyList<PlannedCollection> Collections = PlannedCollection.PlanFor(Today);

    private readonly string folder = Path.Combine(Path.GetTempPath(), $"orvane-library-{Guid.NewGuid():N}");

    [Benchmark, Bound("100 ms")]
    public Task Catalogue() => Make("coloring", [ContentMaker.Library.Catalogue.FileName]);

    [Benchmark, Bound("1.5 s")]
    public Task FirstCovers() => Make("coloring", Collections.Take(4).Select(collection => $"cat_{collection.Id}/previews/gallery_preview_1080.jpg"));

    /// <summary>
    /// Two files for each art of the second collection, so 10 arts would make 20 requests.
    /// </summary>
    [Benchmark, Bound("1.5 s")]
    public Task PreviewsOfACollection() => Make("coloring",
        from art in Collections[1].Arts from kind in (string[])["colored", "lines"] select $"art_{art.Id}/previews/{kind}_mini_1080.png");

    // A package may take half of the two seconds from a tap to a playable picture.
    [Benchmark, Bound("1.0 s")]
    public Task ColoringPackage() => Package("coloring");

    [Benchmark, Bound("1.0 s")]
    public Task DiamondPackage() => Package("diamond");

    [Benchmark, Bound("1.0 s")]
    public Task CrossStitchPackage() => Package("crossstitch");

    [Benchmark, Bound("1.0 s")]
    public Task JigsawPackage() => Package("jigsaw");

    [Benchmark, Bound("1.0 s")]
    public Task BlockJigsawPackage() => Package("blockjigsaw");

    private Task Package(string game) => Make(game, [$"art_lighthouse_in_storm/{GameWriter.Of(game)!.PackageName}"]);

    private async Task Make(string game, IEnumerable<string> paths)
    {
        var library = new SampleLibrary(folder, _ => new string('k', 32), () => Today);
        // WhenAll starts all requests before it waits, and holds back the deletion until the last
        // has ended.
        await Task.WhenAll(paths.Select(path => library.Get(game, path)));
        Files.DeleteFolder(folder);
    }
}
