using Orvane.Bootstrap;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Services;

namespace Orvane.Tests;

/// <summary>
/// The services of the game, each started when it is first asked for, with the default configuration. Only the catalogue
/// and the server's time are those of the test.
/// </summary>
public sealed class LibraryWorld : IDisposable
{
    public LibraryWorld(
        string? remoteValues = null, string? preferences = null,
        GameplayType gameplay = GameplayType.Coloring, EconomyExperimentVariantType economy = EconomyExperimentVariantType.Easy)
    {
        Game = new TestGame(preferences);
        StaticInstance<CachedCrashReporter>.Initialize(new CachedCrashReporter());
        var sources = new TestSources(gameplay, remoteValues) { EconomyVariantType = economy };
        Orl.AddInterface<IConfigurationProvider>(sources.Build());
        Orl.Remove(typeof(IUserIdProvider));
        Orl.AddInterface<IApplicationEvents>(new Node("events").Add<ApplicationEvents>());
        Orl.AddInterface<IValidDateTimeProvider>(ServerTime = new ManualClock(Game.Host.UtcNow));
        BeginAtNoonOf(new DateTime(2026, 3, 1));
        Orl.AddInterface<IContentInfosProvider>(Catalogue);
        Orl.AddInterface<IContentDBController>(Catalogue);

        NoCloud.Install();
        NoAds.Install();
        var spawner = new AppDependencySpawner(new Node("services"), Game.Services, new AppDependenciesEventsCache());
        spawner.RegisterService<ClockService>();
        spawner.RegisterService<OrvaneDateService>();
        spawner.RegisterService<UserStateProviderService>();
        spawner.RegisterAutoDiscoveryServices();
        UseCases.RegisterAutoDiscoveryServices();
    }

    public TestGame Game { get; }
    public HeadlessHost Host => Game.Host;
    public ManualClock ServerTime { get; }
    public TestCatalogue Catalogue { get; } = new();

    public static T Get<T>() where T : class => Orl.Get<T>() ?? throw new InvalidOperationException($"Nobody provides {typeof(T).Name}.");

    /// <summary>It is noon where the player lives, so that it is the same day there in every zone.</summary>
    public void BeginAtNoonOf(DateTime day)
    {
        ServerTime.SetUtcDate(Host.UtcNow = day.AddHours(12).ToUniversalTime());
        ServerTime.SetLocalDate(GameTime.LocalNow);
    }

    /// <summary>Ends the services and begins with new ones, as the next start of the program does.</summary>
    public void Restart()
    {
        Host.Run(Game.Services.StopAll([LifetimeScope.Application, LifetimeScope.Session, LifetimeScope.Scene]));
        UseCases.RegisterAutoDiscoveryServices();
    }

    public void Dispose() => Game.Dispose();
}

/// <summary>A library that a test fills.</summary>
public sealed class TestCatalogue : IContentInfosProvider, IContentDBController, IContent, IContentInfo
{
    public ContentCollections DailyCollections { get; } = new();
    public ContentCollections NormalAndEventCollections { get; } = new();
    public ContentCollections Collections { get; } = new();
    public IContent Content => this;
    public IContentInfo Entire => this;
    public IContentInfo Visible => this;

    public IContentInfo GetEntireContent() => this;
    public IContentInfo GetFilteredContent() => this;
    public IPlayableItemInfo? GetArt(string artId) => Collections.GetArt(artId);
    public ICollectionInfo? GetCollection(string collectionId) => Collections[collectionId];

    /// <summary>With the catalogue's own classes, which know of premium, of releases and of the economy.</summary>
    public CollectionInfo Publish(
        string id, IEnumerable<(string Id, ArtLockedType Lock, int? Exp)> arts,
        CollectionType type = CollectionType.Normal, DateTime? release = null, bool isPremium = false)
    {
        var collection = new CollectionInfo(id, $"{release ?? new DateTime(2025, 1, 1):dd.MM.yyyy}", type, isPremium, 0, Color.White);
        foreach (var art in arts) collection.Arts.Add(new ArtInfo(art.Id, 1, 100, Color.White, collection, art.Exp, art.Lock), art.Id);
        Collections.Add(collection, id);
        (type == CollectionType.Daily ? DailyCollections : NormalAndEventCollections).Add(collection, id);
        return collection;
    }

    public TestCollection Add(string id, string arts, CollectionType type = CollectionType.Normal, DateTime? release = null)
    {
        var collection = new TestCollection(id, type, release ?? new DateTime(2026, 1, 1));
        foreach (var art in arts.Split(' ', StringSplitOptions.RemoveEmptyEntries)) collection.Arts.Add(new TestArt(art, collection), art);
        Collections.Add(collection, id);
        (type == CollectionType.Daily ? DailyCollections : NormalAndEventCollections).Add(collection, id);
        return collection;
    }
}

public sealed class TestCollection(string id, CollectionType type, DateTime release) : ICollectionInfo
{
    public string Id => id;
    public CollectionType Type => type;
    public DateTime ReleaseDate => release;
    public CollectionArts Arts { get; } = new();
    public bool IsPremiumOnly => false;
    public Color LoadingColor => Color.White;
    public bool IsPremiumOrUnlockedOnStart => true;
    public bool IsDaily() => type == CollectionType.Daily;
    public bool IsHidden() => type == CollectionType.Hidden;
    public bool IsPremium() => false;
    public bool IsComingSoon() => false;
    public bool IsNew() => false;
    public bool IsUnlockedOnStart() => true;
    public IPlayableItemInfo? GetArt(string artId) => Arts[artId];
    public int GetArtIndex(string artId) => Arts.IndexOf(artId);
    public List<string> GetArtsIDs() => [.. Arts.Select(art => art.Id)];
    public List<IPlayableItemInfo> GetArtsBefore(IPlayableItemInfo art) => [.. Arts.TakeWhile(other => other != art)];
    public ICollectionInfo Clone(bool cloneArts) => throw new NotSupportedException();
}

public sealed class TestArt(string id, ICollectionInfo collection) : IPlayableItemInfo
{
    public string Id => id;
    public ICollectionInfo CollectionInfo => collection;
    public int ConentVersion => 1;
    public int SpotsCount => 100;
    public Color LoadingColor => Color.White;
    public int? Exp => null;
    public DateTime ReleaseDate => collection.ReleaseDate.AddDays(DayInMonth - 1);
    public int DayInMonth => int.Parse(id.Split('_')[2]);
    public ArtLockedType GetLockType() => ArtLockedType.Unlocked;
    public bool IsForFacebookLike() => false;
    public bool IsDailyForToday(DateTime localDate) => ReleaseDate.Date == localDate.Date;
    public bool IsDailyForFuture(DateTime localDate) => ReleaseDate.Date > localDate.Date;
    public IPlayableItemInfo Clone(ICollectionInfo other) => throw new NotSupportedException();
}
