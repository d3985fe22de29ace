using Orvane.ContentMaker;
using Orvane.ContentMaker.Library;

namespace Orvane.Backend;

/// <summary>Where the local backend finds what it hands out.</summary>
public sealed record LocalBackendOptions
{
    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    /// <summary>Remote values, translations and device lists, in plain files.</summary>
    public required string SampleFolder { get; init; }

    /// <summary>Where the files of the content buckets are kept once they are made; any backends may share it.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The content buckets.</summary>
    public SampleLibrary Library
    {
        get => LazyInitializer.EnsureInitialized(ref field, () =>
            new SampleLibrary(ContentFolder, name => Keys[name], () => DateOnly.FromDateTime(Clock().ToLocalTime()))
            {
                Plan = today => PlannedCollection.PlanFor(today, lastFormer: LastFormerDay.Of(Database, today), since: FirstDay.Of(Database, today)),
            });
        init;
    }

    public required KeyRing Keys { get; init; }

    /// <summary>Beside the keys, unless another is given.</summary>
    public Database Database
    {
        get => field ??= new Database(Path.Combine(Keys.Folder, "backend.db"));
        init;
    }

    /// <summary>Whether the remote values also switch on all that interrupts a player, and shorten the waits.</summary>
    public bool HasEverythingOn { get; init; }

    /// <summary>The time in UTC, for every service; a tour has its own.</summary>
    public Func<DateTime> Clock { get; init; } = () => DateTime.UtcNow;

    /// <summary>Where a developer reads what the games have reported. Other users of this machine reach the backend too, but have no key to the page.</summary>
    public string EventsPage(string hostAndPort) => $"http://{hostAndPort}{AnalyticsEndpoint.Page}?key={Keys[AnalyticsEndpoint.ReadersKey]}";

    /// <summary>Names the routes that are to be slow, failing or absent; may be missing.</summary>
    public string? TroublesFile { get; init; }
}
