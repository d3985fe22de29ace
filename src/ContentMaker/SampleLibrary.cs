using System.Collections.Concurrent;
using Orvane.ContentMaker.Library;
using Orvane.ContentMaker.Painting;
using Orvane.ContentMaker.Promotion;
using Orvane.ContentMaker.Seasons;
using Orvane.Engine;

namespace Orvane.ContentMaker;

/// <summary>The content buckets of all games. A file is made when it is first asked for, a package as soon as its picture is looked at, and kept.</summary>
/// <param name="folder">Where the made files are kept. They hold no key, so any installations may share it.</param>
/// <param name="keys">Gives the installation's keys by their names.</param>
/// <param name="today">Releases and daily pictures are dated around this day.</param>
public sealed class SampleLibrary(string folder, Func<string, string> keys, Func<DateOnly> today)
{
    private static readonly TimeSpan KeptFor = TimeSpan.FromDays(30);

    private readonly MadeFiles made = new(folder);
    private readonly ConcurrentDictionary<string, Lazy<Task<byte[]?>>> underWay = [];
    private readonly ConcurrentDictionary<DateOnly, Lazy<IReadOnlyList<PlannedCollection>>> plans = [];
    private readonly ConcurrentStack<Func<Task>> toMakeAhead = [];
    private readonly SemaphoreSlim turnAhead = new(1);

    /// <summary>What there is on a day.</summary>
    public Func<DateOnly, IReadOnlyList<PlannedCollection>> Plan { get; init; } = static day => PlannedCollection.PlanFor(day);

    private IReadOnlyList<PlannedCollection> Collections => plans.GetOrAdd(today(), day => new(() => Plan(day))).Value;

    /// <summary>Null if the game's bucket has no such file.</summary>
    /// <param name="path">Below the bucket's version folder, as in "art_goldfish/previews/lines_1080.png".</param>
    public async Task<byte[]?> Get(string game, string path)
    {
        var parts = path.Split('/');
        if (GameWriter.Of(game) is not { } writer || !parts.All(Files.IsPlainSegment)) return null;

        var file = $"{game}/{path}";
        switch (parts)
        {
            case [Catalogue.FileName]:
                return Catalogue.Write(Collections, writer);
            case [Catalogue.TagsFileName]:
                return Catalogue.WriteTags(Collections);
            case [var name]:
                return writer.MakeDocument(Collections, name);
            case [var home, var name] when name == writer.PackageName && ArtIn(home) is { } art:
                var package = await Provide(file, () => writer.MakePackage(art), Workers.AtOnce, VersionOf(art)).ConfigureAwait(false);
                return writer.Encipher(package!, art.Id, keys);
            case [var home, "previews", var name] when ArtIn(home) is { } art:
                var preview = await Provide(file, () => writer.MakePreview(art, name), Workers.InTurn, VersionOf(art)).ConfigureAwait(false);
                // Cards and the big tiles of lists show an untouched picture so large. Whoever looks at that may begin in a moment.
                if (preview is not null && PreviewName.Read(name) is { Kind: "lines" or "unfinished_normal" })
                    _ = MakeAhead(() => Provide($"{game}/{home}/{writer.PackageName}", () => writer.MakePackage(art), Workers.Ahead, VersionOf(art)));
                return preview;
            case [var home, "notifications", var name] when ArtIn(home) is { } art:
                return await Provide(file, () => MakeNotificationIcon(art, name), Workers.InTurn, VersionOf(art)).ConfigureAwait(false);
            case [var home, "previews", var name] when Collections.FirstOrDefault(known => home == "cat_" + known.Id) is { } collection:
                var isComing = collection.Release > today();
                return await Provide(file, () => writer.MakeCover(collection, name, isComing), Workers.InTurn, $"{isComing}").ConfigureAwait(false);
            default:
                return null;
        }
    }

    /// <summary>The zipped badge of a level of the journey; null if it has none.</summary>
    public Task<byte[]?> GetBadgePack(int level) => Provide($"journey/level_{level}.zip", () => Journey.BadgePack.Make(level), Workers.AtOnce);

    /// <summary>A picture with which the game is shown outside itself, such as "icon.png"; null if there is none of that name.</summary>
    public async Task<byte[]?> GetPromotion(string game, string name) => GameWriter.Of(game) is not null && Files.IsPlainSegment(name)
        ? await Provide($"{game}/promotion/{name}", () => PromotionPainter.Paint(game, name, Collections), Workers.InTurn).ConfigureAwait(false)
        : null;

    /// <summary>The cross-stitch pattern that was shared with this code, as a piece of a web page.</summary>
    public string? GetPatternSheet(string code) => ((Grid.GridWriter)GameWriter.Of("crossstitch")!).WriteSheet(Collections, code);

    public async Task<byte[]> GetShareFrame() =>
        (await Provide("shared/frame.png", PromotionPainter.PaintShareFrame, Workers.AtOnce).ConfigureAwait(false))!;

    /// <summary>The pictures of a seasonal event, which is named like its collection; null if there is none.</summary>
    public Task<byte[]?> GetEventArchive(string name) => Collections.FirstOrDefault(known => known.Id == name && known.Type == CollectionType.Event) is { } collection
        ? Provide($"events/{name}.zip", () => EventArchive.Make(collection), Workers.AtOnce)
        : Task.FromResult<byte[]?>(null);

    public Task<byte[]?> GetHouseFilm() => Provide("films/house.avi", Films.HouseFilm.Make, Workers.AtOnce);

    /// <summary>A plain package as this installation's bucket would hand it out.</summary>
    public byte[] Encipher(string game, string artId, byte[] package) => GameWriter.Of(game)!.Encipher(package, artId, keys);

    /// <summary>Makes the picture that a new player begins with while the game gets up, and clears away old files.</summary>
    public async Task Prepare(string game)
    {
        if (GameWriter.Of(game) is { } writer) await Get(game, $"art_{Collections[0].Arts[0].Id}/{writer.PackageName}").ConfigureAwait(false);
        made.RemoveOlderThan(DateTime.UtcNow - KeptFor);
    }

    private PlannedArt? ArtIn(string home) => Collections.SelectMany(collection => collection.Arts).FirstOrDefault(art => home == "art_" + art.Id);

    /// <summary>Of a day there may be two pictures: see <see cref="PlannedCollection.PlanFor"/>.</summary>
    private static string VersionOf(PlannedArt art) => $"{art.Picture.Version}";

    /// <summary>Whoever asks for a file that is being made waits for the same work.</summary>
    private async Task<byte[]?> Provide(string file, Func<byte[]?> make, Func<Func<byte[]?>, Task<byte[]?>> run, string variant = "")
    {
        if (made.Read(file, variant) is { } kept) return kept;

        var work = underWay.GetOrAdd(file, _ => new(() => run(() =>
        {
            var content = make();
            if (content is not null) made.Keep(file, variant, content);
            return content;
        })));
        try
        {
            return await work.Value.ConfigureAwait(false);
        }
        finally
        {
            underWay.TryRemove(KeyValuePair.Create(file, work));
        }
    }

    /// <summary>One at a time, the latest first: on a slow computer, the card that is open would wait for those that the player has left behind.</summary>
    private async Task MakeAhead(Func<Task> make)
    {
        toMakeAhead.Push(make);
        await turnAhead.WaitAsync().ConfigureAwait(false);
        try
        {
            if (toMakeAhead.TryPop(out var latest)) await latest().ConfigureAwait(false);
        }
        finally
        {
            turnAhead.Release();
        }
    }

    private static byte[]? MakeNotificationIcon(PlannedArt art, string name)
    {
        var size = name switch { "small_notification_icon.png" => 192, "notification_icon.png" => 512, _ => 0 };
        return size > 0 ? DrawingPainter.Paint(art.Draw(), art.PreviewFrame, size, size).ToPng() : null;
    }
}
