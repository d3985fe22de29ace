using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Services;

namespace Orvane.ArtScene;

/// <summary>Moves the cached progress and experience into the player's record.</summary>
public sealed class CachedGameplayProgressApply(
    ICurrentGameplayArtIdSaver artIdSaver,
    ICurrentGameplayProgressSaver progressSaver,
    ICurrentGameplayExpSaver expSaver,
    ICachedGameplayProgressAnalytics analytics) : OrvaneObject
{
    [Inject] private readonly IAddExpTransaction _addExpTransaction = null!;
    [Inject] private readonly ICoreTransactionsManager _coreTransactionsManager = null!;
    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IPlayerDataManager _playerDataManager = null!;

    public void Apply()
    {
        var (artId, exp) = (artIdSaver.GetArtID(), expSaver.GetCachedExp());
        if (artId.Length > 0 && _userState.PlayableContent.AllItems.Find(artId) is { } item && item.IsVisible())
        {
            _coreTransactionsManager.ChangePlayableItemCompletion(item, progressSaver.GetArtProgress());
            _addExpTransaction.AddExp(exp);
            analytics.LogEvent(exp, _userState.ExperienceProgression.PlayerLevel.Experience);
            // In the frame in which the cache forgets the experience: a kill then neither loses it nor pays it twice.
            _playerDataManager.SaveLocalData();
        }

        expSaver.ClearCachedExp();
    }
}

public interface ICachedGameplayProgressAnalytics
{
    void LogEvent(int pendingExp, int totalExp);
}

public sealed class CachedGameplayProgressAnalytics : ICachedGameplayProgressAnalytics
{
    public void LogEvent(int pendingExp, int totalExp) => PlayerProgress.ApplyCachedGameplayProgress.LogEvent(pendingExp, totalExp);
}
