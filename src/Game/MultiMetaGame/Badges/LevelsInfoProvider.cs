/*
 * Hands out the looks of the badges while downloads fill in those that are missing. Initialize
 * starts one download round at once and a loop that checks every ten seconds and starts further
 * rounds until all badges are present. Requests go through a cache: a badge found on the device is
 * loaded and cached, and a missing one is replaced by the look of the first level. Each unpacked
 * badge is announced by its level, so that listeners can ask again. A service makes the provider
 * and starts it.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Json;

namespace Orvane.MultiMetaGame;

/// <summary>Tells how the downloads of the badges go.</summary>
public interface IMultiMetaGameResourcesProvider
{
    OrvaneEventSource OnMissingResourcesDetected { get; set; }

    /// <summary>After each attempt, with its duration.</summary>
    OrvaneEventSource<TimeSpan> OnDownloaded { get; set; }

    OrvaneEventSource<bool> OnResourcesReadyStateChanged { get; set; }
}

/// <summary>Downloads the badges of all levels and hands them out. A level whose badge is not there yet looks like the first.</summary>
public sealed class LevelsInfoProvider : OrvaneObject, ILevelsInfoProvider, IMultiMetaGameResourcesProvider
{
    private const float SecondsBetweenChecks = 10;

    [Inject] private readonly MultiMetaGameConfig _config;
    [AutoDispose] private readonly LevelsInfoDownloaderHelper _levelsInfoDownloaderHelper = new();
    private readonly Dictionary<int, MultiMetaGameSources> _sourcesCache = [];
    /// <summary>
    /// Stands at 30 until the downloaded info brings another count, so the levels can be listed
    /// before any download.
    /// </summary>
    private readonly PrefsValue<int> _levelsCount = new("LevelsInfoProvider_LevelsCount", 30);
    private readonly PrefsValue<bool> _wasEverDownload = new("LevelsInfoProvider_WasEverDownload", false);
    private MultiMetaGameSources? _fallbackSources;
    private bool _allResourcesAreReady;

    public OrvaneEventSource<int> OnSourceForLevelChanged { get; set; } = new();
    public OrvaneEventSource OnMissingResourcesDetected { get; set; } = new();
    public OrvaneEventSource<TimeSpan> OnDownloaded { get; set; } = new();
    public OrvaneEventSource<bool> OnResourcesReadyStateChanged { get; set; } = new();

    /// <summary>Nobody waits for the downloads, and a badge is read when it is first shown: the start has other things to do.</summary>
    public void Initialize()
    {
        if (!_config.IsMultiMetaEnabled) return;

        Async.Run(DownloadLevels);
        Async.Run(CheckUntilAllArePresent);
    }

    public int GetLevelsCount() => _levelsCount.Value;

    /// <summary>
    /// A failure is logged and yields a default value, with level 0 and no pictures, so one bad
    /// badge does not stop the listing of the others.
    /// </summary>
    public MultiMetaGameSources GetSources(int level)
    {
        try
        {
            return Serve(level);
        }
        catch (Exception error)
        {
            OVL.Fatal(error);
            return default;
        }
    }

    public List<MultiMetaGameSources> GetSourcesForAllLevel() => [.. AllLevels().Select(GetSources)];

    /// <summary>The pictures are decoded side by side: the journey's tab opens only when they are there.</summary>
    public async Task<List<MultiMetaGameSources>> GetSourcesForAllLevelAsync()
    {
        // Only levels that are present and not yet cached are read here. The call after it takes
        // these from the cache and gives the missing ones their fallback.
        await Async.WaitFor(Task.WhenAll(AllLevels().Where(level => !_sourcesCache.ContainsKey(level) && BadgeFiles.IsPresent(level)).Select(Read)));
        return GetSourcesForAllLevel();
    }

    /// <summary>
    /// A texture only one pixel wide or high counts as invalid; ToSprite starts from such a 1x1
    /// texture before it loads the image.
    /// </summary>
    private static bool IsValid(Sprite? sprite) => sprite != null && sprite.Texture != null && sprite.Texture is { Width: > 1, Height: > 1 };

    private IEnumerable<int> AllLevels() => Enumerable.Range(1, Math.Max(0, GetLevelsCount()));

    private MultiMetaGameSources Serve(int level)
    {
        if (_sourcesCache.TryGetValue(level, out var cached))
        {
            if (IsValid(cached.ActiveImage) && IsValid(cached.InactiveImage) && IsValid(cached.SymbolImage)) return cached;

            OVL.Error("Resources for level in cache are invalid");
            _sourcesCache.Remove(level);
            // The first three levels come from the game's assets and have no folder to delete.
            if (level > BadgeFiles.LEVELS_IN_RESOURCES) BadgeFiles.Delete(level);
            return GetFallback(level);
        }

        if (BadgeFiles.IsPresent(level)) return _sourcesCache[level] = BadgeFiles.Load(PackOf(level), level);

        using var tutorial = CreateUseCase<ITutorialState>();
        // A missing badge is reported only once the tutorial is finished; until then the fallback
        // is served silently.
        if (tutorial.IsFinished()) OVL.Fatal($"Resources are not ready for level {level}");
        return GetFallback(level);
    }

    private async Task Read(int level)
    {
        var pack = PackOf(level);
        try
        {
            var pictures = await Jobs.Run(() => BadgeFiles.Decode(pack));
            // The cache is checked again, since GetSources may have filled in this level while the
            // pictures were being decoded.
            if (!_sourcesCache.ContainsKey(level)) _sourcesCache[level] = BadgeFiles.Load(pack, level, pictures);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Who asks for the badge next finds the same fault, reports it and shows another.
        }
    }

    /// <summary>
    /// Levels past the count start over: with 30 levels, level 31 gives (31 - 1) % 30 + 1 = 1,
    /// while 30 stays 30. A count of zero or less leaves the level as it is and avoids a division
    /// by zero.
    /// </summary>
    private int PackOf(int level) => GetLevelsCount() is > 0 and var count ? (level - 1) % count + 1 : level;

    /// <summary>
    /// The first pack is loaded once and copied under the requested level number. The copy is not
    /// put in the cache, so the real badge is served as soon as its files are there.
    /// </summary>
    private MultiMetaGameSources GetFallback(int level) => (_fallbackSources ??= BadgeFiles.Load(pack: 1, level: 1)) with { Level = level };

    private async Task CheckUntilAllArePresent()
    {
        while (!_allResourcesAreReady)
        {
            await Async.Delay(SecondsBetweenChecks);
            // Files alone are not enough: a round must also have ended without an exception, as
            // the level count may still be the default before that.
            _allResourcesAreReady = _wasEverDownload.Value && AllLevels().All(BadgeFiles.IsPresent);
            if (!_allResourcesAreReady) _ = Async.Run(DownloadLevels);
        }
    }

    /// <summary>
    /// Failures are logged and the duration is still announced; only a cancellation leaves without
    /// either.
    /// </summary>
    private async Task DownloadLevels()
    {
        var start = GameTime.UtcNow;
        try
        {
            if (!(await _levelsInfoDownloaderHelper.DownloadLevelsInfoData()).TryGetValue(out var text))
                throw new InvalidDataException("Couldn't download levels info");

            if (text.Length > 0) await DownloadMissingLevels(JsonNode.Parse(text));
            // Single badges that failed are skipped without an exception, so this tells that the
            // round went through, not that every badge is present.
            OnResourcesReadyStateChanged.Invoke(true);
            _wasEverDownload.Value = true;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            OVL.Error(error);
        }

        var duration = GameTime.UtcNow - start;
        OnDownloaded.Invoke(duration);
        OVL.Info($"Levels info downloaded, time in seconds: {duration.TotalSeconds}");
    }

    private async Task DownloadMissingLevels(JsonNode info)
    {
        // The count is stored first because AllLevels below reads it to decide which levels to
        // fetch.
        _levelsCount.Value = info["level_count"].AsInt;
        if (!info.Has("level_resource_path")) throw new InvalidDataException("Levels info is empty");

        // The archives lie beside the named file: "x/badges.zip" becomes "x/", and level 4 is then
        // fetched from "x/level_4.zip".
        var resourceBase = info["level_resource_path"].Value.Replace("badges.zip", "", StringComparison.Ordinal);
        foreach (var level in AllLevels().Where(static level => !BadgeFiles.IsPresent(level)))
        {
            // A failed download skips this level only, and the others still get their turn.
            if (!(await _levelsInfoDownloaderHelper.DownloadRawFile(resourceBase + BadgeFiles.ArchiveOf(level))).TryGetValue(out var archive)) continue;

            try
            {
                BadgeFiles.Unpack(level, archive);
            }
            catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
            {
                OVL.Error("Error download or unzip badges file: " + error.Message);
                continue;
            }

            OnSourceForLevelChanged.Invoke(level);
        }
    }
}

/// <summary>
/// Registers one provider under both interfaces, so that the badges and the news of their downloads
/// come from the same instance.
/// </summary>
[AutoRegister]
public sealed class LevelSourcesProviderService : OrvaneService<LevelsInfoProvider>
{
    public override Type[] Interfaces { get; } = [typeof(ILevelsInfoProvider), typeof(IMultiMetaGameResourcesProvider)];

    public override bool ShouldAutoStart { get; set; } = true;

    protected override void OnStart()
    {
        Service = new LevelsInfoProvider();
        Service.Initialize();
    }
}
