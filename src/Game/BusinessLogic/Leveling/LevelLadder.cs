using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>What both ladders share: the calendar rule for daily collections, and which collections take a step.</summary>
public abstract class LevelLadder(string stepName) : OrvaneObject, ILeveling
{
    private const int FirstStepLevel = 2;
    private const int LevelsPerOldMonth = 5;

    [Inject] protected readonly IDataAccess _dataAccess = null!;
    [Inject] private readonly IContentDBController _contentDBController = null!;
    [Inject] private readonly IWelcomePack _welcomePack = null!;
    [Inject] private readonly LevelingEconomyConfig _config = null!;
    private readonly IGameEventGalleryInfo eventGallery = Orl.Get<IGameEventGalleryInfo>()!;
    private Dictionary<string, LevelInfo>? _unlockLevels;

    [LogEvent("Migration", "Leveling", "StepInUse", ["name"])]
    public OrvaneEventSource<string> OnStepUsed { get; set; } = new();

    public void CalculateUnlockLevels()
    {
        OnStepUsed.Invoke(stepName);
        var content = _contentDBController.Content.Visible;
        var levels = new Dictionary<string, LevelInfo>();
        AddDailyCollections(levels, content.DailyCollections, _dataAccess.PlayerLevel);
        AddMainCollections(levels, content.NormalAndEventCollections, _dataAccess.PlayerLevel);
        _unlockLevels = levels;
    }

    public int GetUnlockLevel(string collectionId) => GetLevelInfo(collectionId).UnlockLevel;

    public LevelInfo GetLevelInfo(string collectionId)
    {
        if (_unlockLevels is null) throw new InvalidOperationException("CalculateUnlockLevels must be called before querying level info.");

        return _unlockLevels.TryGetValue(collectionId, out var info)
            ? info
            : throw new KeyNotFoundException($"Level info not found for collection '{collectionId}'.");
    }

    protected abstract void AddMainCollections(Dictionary<string, LevelInfo> levels, IEnumerable<ICollectionInfo> collections, int playerLevel);

    /// <param name="step">Counted from 0.</param>
    protected int GetStepLevel(int step) =>
        FirstStepLevel + (_config.CollectionsUnlockedPerLevel == 0 ? 0 : step / _config.CollectionsUnlockedPerLevel);

    protected bool IsOutsideLadder(ICollectionInfo collection) =>
        collection.IsHidden() || _welcomePack.GetWelcomePackCollectionIDs().Contains(collection.Id) || eventGallery.IsVisibleGallery(collection.Id);

    protected bool DoesCollectionAffectingUnlockLevel(ICollectionInfo collection) =>
        !collection.IsPremiumOrUnlockedOnStart && !IsOutsideLadder(collection)
        && _dataAccess.GetCollectionProgress(collection.Id) is not { WasAcquired: true };

    /// <summary>The month before the player's first one is free; each older one takes more levels.</summary>
    private void AddDailyCollections(Dictionary<string, LevelInfo> levels, IEnumerable<ICollectionInfo> collections, int playerLevel)
    {
        var firstDate = _dataAccess.FirstValidDateTimeDownloaded.ToLocalTime();
        var olderMonths = 0;
        foreach (var collection in collections)
        {
            if (DateTimeMethods.IsMonthOlder(collection.ReleaseDate, firstDate)) olderMonths++;
            var level = Math.Max(0, olderMonths - 1) * LevelsPerOldMonth;
            levels.TryAdd(collection.Id, new LevelInfo(playerLevel < level, level, CanBeUnlockedByLevel: true));
        }
    }
}

internal static class EventGalleryExtension
{
    public static bool IsVisibleGallery(this IGameEventGalleryInfo gallery, string collectionId) =>
        gallery.EventGalleryID == collectionId && gallery.ShouldGalleryBeVisible;
}
