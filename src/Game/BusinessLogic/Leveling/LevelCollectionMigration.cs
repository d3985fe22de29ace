using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Writes into the player's record which collections are open, and in which order, for the new ladder to go on from.</summary>
public interface ILevelCollectionMigration
{
    void RunMigrationIfNeeded();

    [LogEvent("Migration", "Leveling", "Migrate", ["step", "reason"])]
    OrvaneEventSource<string, string> OnStepUsed { get; set; }

    /// <summary>With the number of collections.</summary>
    [LogEvent("Migration", "Leveling", "Migrated", ["amount"])]
    OrvaneEventSource<int> OnMigrationEnded { get; set; }
}

/// <inheritdoc cref="ILevelCollectionMigration"/>
[AutoRegister(AutoStart.Enable)]
public class LevelCollectionMigration : OrvaneObject, ILevelCollectionMigration
{
    [Inject] private readonly IDataModify _dataModify = null!;
    [Inject] private readonly IDataAccess _dataAccess = null!;
    [Inject] private readonly ILeveling _leveling = null!;
    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IWelcomePack _welcomePack = null!;
    [Inject] private readonly LevelingStrategyConfig _config;

    // With it the ladder has been calculated.
    [Inject] private readonly IContentUnlockStateManager _unlockStates = null!;

    public LevelCollectionMigration() => RunMigrationIfNeeded();

    public OrvaneEventSource<string, string> OnStepUsed { get; set; } = new();
    public OrvaneEventSource<int> OnMigrationEnded { get; set; } = new();

    public void RunMigrationIfNeeded()
    {
        if (!_config.ShouldMigrate)
        {
            OnStepUsed.Invoke("Skipped", "Migration disabled");
            return;
        }

        var taken = GetOrderedCollections().FindAll(ShouldMigrate);
        foreach (var collection in taken)
        {
            if (AffectsLadder(collection)) _dataModify.UnlockByLevel(collection);
            else _dataModify.SelectUnlockInfo(collection);
        }

        if (taken.Count > 0) _unlockStates.RefreshAfterCollectionUnlock();
        OnMigrationEnded.Invoke(taken.Count);
    }

    private List<IUnlockableContentCollection> GetOrderedCollections()
    {
        using var historicalOrder = new HistoricalCollectionOrder();
        using var calculator = CreateUseCase<ICollectionOrderCalculator>();
        return calculator.GetOrderedCollections(historicalOrder.Sort(_userState.PlayableContent.MainContent.Collections, collection => collection.Id));
    }

    private bool ShouldMigrate(IUnlockableContentCollection collection) => _dataAccess.GetCollectionProgress(collection.Id) switch
    {
        { UnlockOrder: >= 0 } => false,
        { WasAcquired: true } => true,
        not null when IsWelcomePack(collection) => false,
        _ => !_leveling.GetLevelInfo(collection.Id).IsLockedByLevel,
    };

    private bool AffectsLadder(IUnlockableContentCollection collection) =>
        !IsWelcomePack(collection) && !Orl.Get<IGameEventGalleryInfo>()!.IsVisibleGallery(collection.Id)
        && !collection.WasAcquired() && !collection.IsHidden;

    private bool IsWelcomePack(IPlayableContentCollection collection) => _welcomePack.GetWelcomePackCollectionIDs().Contains(collection.Id);
}
