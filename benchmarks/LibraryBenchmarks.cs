using BenchmarkDotNet.Attributes;
using Orvane.ContentMaker;
using Orvane.ContentMaker.Library;
using Orvane.Engine;

namespace Orvane.Benchmarks;

/// <summary>Files of the sample library that were never made before.</summary>
public class LibraryBenchmarks
{
    private static readonly DateOnly Today = new(2026, 3, 2);
    private static readonly IReadOnlyList<PlannedCollection> Collections = PlannedCollection.PlanFor(Today);

    private readonly string folder = Path.Combine(Path.GetTempPath(), $"orvane-library-{Guid.NewGuid():N}");

    public static IEnumerable<string> Games => ((string[])["coloring", "diamond", "crossstitch", "jigsaw", "blockjigsaw"]).Where(game => GameWriter.Of(game) is not null);

    [Benchmark, Bound("100 ms")]
    public Task Catalogue() => Make("coloring", [ContentMaker.Library.Catalogue.FileName]);

    [Benchmark, Bound("1.5 s")]
    public Task FirstCovers() => Make("coloring", Collections.Take(4).Select(collection => $"cat_{collection.Id}/previews/gallery_preview_1080.jpg"));

    [Benchmark, Bound("1.5 s")]
    public Task PreviewsOfACollection() => Make("coloring",
        from art in Collections[1].Arts from kind in (string[])["colored", "lines"] select $"art_{art.Id}/previews/{kind}_mini_1080.png");

    /// <summary>Half of the two seconds from a tap to a playable picture.</summary>
    [Benchmark, Bound("1.0 s"), ArgumentsSource(nameof(Games))]
    public Task Package(string game) => Make(game, [$"art_lighthouse_in_storm/{GameWriter.Of(game)!.PackageName}"]);

    private async Task Make(string game, IEnumerable<string> paths)
    {
        var library = new SampleLibrary(folder, _ => new string('k', 32), () => Today);
        await Task.WhenAll(paths.Select(path => library.Get(game, path)));
        Files.DeleteFolder(folder);
    }
}
