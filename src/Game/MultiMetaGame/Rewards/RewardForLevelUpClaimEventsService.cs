using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine.Drawing;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaRewardForLevelClaimEvents
{
    OrvaneEventSource<string> OnRewardClaimed { get; set; }
}

public interface IMultiMetaCategoryClaimer
{
    void ClaimCategories();
}

/// <summary>Gives the player the hidden collections of all levels that he has reached, in whichever game.</summary>
[AutoRegister(AutoStart.Enable)]
public sealed class RewardForLevelUpClaimEventsService : OrvaneObject, IMultiMetaRewardForLevelClaimEvents, IMultiMetaCategoryClaimer
{
    [Inject] private readonly IUserState userState = null!;
    [Inject] private readonly ISpecificRewardProvider rewardProvider = null!;
    [Inject] private readonly IMultiMetaGame multiMetaGame = null!;
    [Inject] private readonly MultiMetaGameConfig config;

    public RewardForLevelUpClaimEventsService()
    {
        if (!config.IsMultiMetaEnabled) return;

        Async.Run(ClaimOnceAvailable);
        // The level may have been reached in another game while this one runs, and its menu stands without them.
        multiMetaGame.OnLevelingEventRefreshedEvent += CreateHandler<Optional<IMultiMetaGameLevelingEvent>>(_ =>
        {
            if (ClaimReached()) GetDependency<IMainSceneReloader>().ReloadOnceInList();
        });
    }

    public OrvaneEventSource<string> OnRewardClaimed { get; set; } = new();

    public void ClaimCategories() => ClaimReached();

    /// <returns>Whether there was one that the player did not have.</returns>
    private bool ClaimReached()
    {
        var isAnyNew = false;
        for (var level = 1; level <= multiMetaGame.CurrentLevel; level++)
        {
            using var reward = (IPelmoraMarowenJourneyReward)rewardProvider.GetRewardForSpecificLevel(level);
            if (reward.CategoryIdToClaim.TryGetValue(out var id)) isAnyNew |= TryClaim(id);
        }

        return isAnyNew;
    }

    private async Task ClaimOnceAvailable()
    {
        await Async.WaitUntil(multiMetaGame.IsAvailable, TimeSpan.FromSeconds(10));
        ClaimCategories();
    }

    private bool TryClaim(string id)
    {
        if (userState.PlayableContent.HiddenContent.Collections.FirstOrDefault(hidden => hidden.Id == id) is not { } collection)
        {
            OVL.Info($"Category with id {id} is already claimed or does not exist");
            return false;
        }

        using var claim = CreateUseCase<IClaimCollection>();
        claim.Claim(collection, ClaimSource.MultiMetaGameReward);
        OnRewardClaimed.Invoke("category " + id);
        return true;
    }
}

/// <summary>The collections that levels of the journey unlock.</summary>
public interface IMultiMetaGameCategoryInfo
{
    bool IsCategoryFromMultiMetaGame(string categoryId);
    Optional<Sprite> GetBadgeForCategory(string categoryId);
}

[AutoRegister(AutoStart.Enable)]
public sealed class MultiMetaGameCategoryInfo : OrvaneObject, IMultiMetaGameCategoryInfo
{
    [Inject] private readonly MultiMetaGameConfig config;
    [Inject] private readonly ILevelsInfoProvider levelsInfoProvider = null!;
    private readonly Dictionary<string, int> levelOfCategory = [];

    public MultiMetaGameCategoryInfo()
    {
        foreach (var row in config.RewardsPerLevel)
            if (row.CategoryToUnlock.TryGetValue(out var id)) levelOfCategory[id] = row.Level;
    }

    public bool IsCategoryFromMultiMetaGame(string categoryId) => levelOfCategory.ContainsKey(categoryId);

    public Optional<Sprite> GetBadgeForCategory(string categoryId) =>
        levelOfCategory.TryGetValue(categoryId, out var level) ? new(levelsInfoProvider.GetSources(level).ActiveImage) : new();
}
