/*
 * Unlocks daily art through the transactions manager, and takes no payment for it. Claim and
 * ClaimForFree share one path; new users have another, with a source name of its own.
 */
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Opens the art of the day.</summary>
public interface IDaily
{
    void Claim(IPlayableContentItem item);
    void ClaimForFree(IPlayableContentItem item);
    bool ShouldBeDailyClaimFree();

    /// <summary>A new player finds today's art open.</summary>
    void TryClaimForNewUser();
}

/// <inheritdoc cref="IDaily"/>
[AutoRegister]
public class Daily : OrvaneObject, IDaily
{
    [Inject] private readonly ICoreTransactionsManager _coreTransactionsManager = null!;
    [Inject] private readonly IIsNewUserProvider _isNewUserProvider = null!;
    [Inject] private readonly IUserState _userState = null!;

    public void Claim(IPlayableContentItem item) => ClaimForFree(item);

    public void ClaimForFree(IPlayableContentItem item)
    {
        _coreTransactionsManager.UnlockPlayableContentItem(item, "DailyArtFreeClaim");
        // Follows the unlock on a claim only; the automatic unlock for new users leaves the
        // notifications alone.
        GetDependency<INotification>().RescheduleAll(NotificationType.Daily);
    }

    public bool ShouldBeDailyClaimFree() => true;

    public void TryClaimForNewUser()
    {
        // For a returning user, or when no item is found for today, nothing happens and nothing is
        // reported.
        if (_isNewUserProvider.IsNewUser && _userState.PlayableContent.Daily.AllItems.TodayDaily() is { } today)
            _coreTransactionsManager.UnlockPlayableContentItem(today, "DailyArtNewUserAutoClaim");
    }
}
