using Orvane.ContentMaker.ColorByNumber;
using Orvane.ContentMaker.Library;
using Orvane.ContentMaker.Painting;

namespace Orvane.ContentMaker;

/// <summary>Makes the pictures that come with the game, as a content bucket would hold them.</summary>
public static class SampleLibrary
{
    /// <summary>Whether there is a whole library, though it may be of an earlier day.</summary>
    public static bool Exists(LibraryOptions options) => File.Exists(Path.Combine(FolderOf(options), Catalogue.FileName));

    /// <summary>The pictures that can be shown already while the library is made.</summary>
    public static IEnumerable<string> FinishedPreviews(LibraryOptions options) => !Directory.Exists(FolderOf(options)) ? [] :
        Directory.EnumerateDirectories(FolderOf(options), ArtWriter.FolderOf("*")).Select(art => Path.Combine(art, "previews", $"colored_{options.Resolutions[0]}.png"));

    /// <summary>
    /// Brings the bucket up to date. What it holds already and nothing has changed about is kept, so on most days only the new daily
    /// pictures are made. The catalogue comes last: without it a library that was interrupted counts as none.
    /// </summary>
    /// <param name="progress">Told the finished share, 0 to 1, from the threads that do the work.</param>
    /// <param name="threads">How many may work at once; all processors by default.</param>
    public static void Make(LibraryOptions options, IProgress<float>? progress = null, int threads = -1)
    {
        var atOnce = new ParallelOptions { MaxDegreeOfParallelism = threads };
        var folder = FolderOf(options);
        Directory.CreateDirectory(folder);
        var collections = PlannedCollection.PlanFor(options.Today);
        var arts = collections.SelectMany(collection => collection.Arts).ToList();

        var writer = new ArtWriter(folder, options);
        var facts = new ArtFacts[arts.Count];
        var finished = 0;
        Parallel.For(0, arts.Count, atOnce, index =>
        {
            facts[index] = writer.Write(arts[index]);
            progress?.Report((float)Interlocked.Increment(ref finished) / (arts.Count + 1));
        });

        Parallel.ForEach(collections, atOnce, collection => CoverPainter.Write(folder, collection, options));
        Catalogue.Write(folder, collections, arts.Zip(facts).ToDictionary(entry => entry.First.Id, entry => entry.Second));
        RemoveOldArts(folder, [.. arts.Select(art => ArtWriter.FolderOf(art.Id))]);
        progress?.Report(1);
    }

    private static string FolderOf(LibraryOptions options) => Path.Combine(options.Folder, "V1");

    private static void RemoveOldArts(string folder, HashSet<string> current)
    {
        foreach (var art in Directory.EnumerateDirectories(folder, ArtWriter.FolderOf("*")))
            if (!current.Contains(Path.GetFileName(art)))
                Directory.Delete(art, recursive: true);
    }
}
