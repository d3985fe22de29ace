using Orvane.Content;

namespace Orvane.BusinessLogic.UserGeneratedGifts;

public interface IGiftClaimManager
{
    /// <summary>Claims what support has sent the player, once in a run.</summary>
    Task TryClaimGift();
}

public interface IGiftGrantManagerAnalytics
{
    [LogEvent("GiftClaim", "GiftsRead", ["withSuccess", "giftsToClaimCount"])]
    OrvaneEventSource<bool, int> OnGiftsReadEvent { get; set; }

    [LogEvent("GiftClaim", "ClaimedNotConfirmedGiftsRefreshed", ["giftsToClaimCount", "giftsNotConfirmedBeforeRefreshedCount", "removedGiftsCount"])]
    OrvaneEventSource<int, int, int> OnClaimedNotConfirmedGiftsRefreshedEvent { get; set; }

    [LogEvent("GiftClaim", "GiftClaimed", ["id"])]
    OrvaneEventSource<string> OnClaimedGiftEvent { get; set; }

    [LogEvent("GiftClaim", "GiftReleased", ["withSuccess", "id"])]
    OrvaneEventSource<bool, string> OnGiftReleaseEvent { get; set; }
}

/// <summary>Grants all silent gifts and one that wants to be seen, and then tells the backend of the oldest that it has not heard of.</summary>
[AutoRegister]
public sealed class GiftClaimManager : OrvaneObject, IGiftClaimManager, IGiftGrantManagerAnalytics
{
    [Inject] private readonly IUserIdProvider userIdProvider = null!;
    [Inject] private readonly UserGiftConfig config;
    private readonly ClaimedNotConfirmedGiftsPersistence claimedNotConfirmedGiftsPersistence = new();
    private readonly IGiftClaimer giftClaimer;
    private Result<Gifts>? currentGifts;
    private bool tryClaimedInThisSession;

    public GiftClaimManager() => giftClaimer = GiftFactory.CreateClaimer(new User(userIdProvider.GetUserId(), config.Platform, config.SKU), config);

    public OrvaneEventSource<bool, int> OnGiftsReadEvent { get; set; } = new();
    public OrvaneEventSource<int, int, int> OnClaimedNotConfirmedGiftsRefreshedEvent { get; set; } = new();
    public OrvaneEventSource<string> OnClaimedGiftEvent { get; set; } = new();
    public OrvaneEventSource<bool, string> OnGiftReleaseEvent { get; set; } = new();

    private List<Gift> ListedGifts => currentGifts?.Data?.GetGifts() ?? [];

    public async Task TryClaimGift()
    {
        if (tryClaimedInThisSession) return;

        tryClaimedInThisSession = true;
        if (!await ReadGifts()) return;

        ForgetWhatIsNotListed();
        foreach (var gift in GetNotClaimedGifts().Where(gift => !gift.WithUserConfirmation)) await Grant(gift);
        if (GetNotClaimedGifts() is [var first, ..]) await Grant(first);
        await ReleaseOneGift();
    }

    private async Task<bool> ReadGifts()
    {
        currentGifts = await Async.WaitFor(giftClaimer.GetCurrentGifts());
        OnGiftsReadEvent.Invoke(currentGifts.IsSuccess, ListedGifts.Count);
        if (currentGifts.IsSuccess) OVL.Info($"Gifts read with success. Gifts to claim: {ListedGifts.Count}");
        else OVL.Error(currentGifts.ErrorMessage);
        return currentGifts.IsSuccess;
    }

    private List<Gift> GetNotClaimedGifts() => [.. ListedGifts.ExceptBy(claimedNotConfirmedGiftsPersistence.GetAll(), gift => gift.GiftID)];

    private void ForgetWhatIsNotListed()
    {
        var (listed, stored) = (ListedGifts, claimedNotConfirmedGiftsPersistence.GetAll());
        var kept = stored.FindAll(id => listed.Exists(gift => gift.GiftID == id));
        OnClaimedNotConfirmedGiftsRefreshedEvent.Invoke(listed.Count, stored.Count, stored.Count - kept.Count);
        if (stored.Count == 0) return;

        if (listed.Count == 0) claimedNotConfirmedGiftsPersistence.Clear();
        else claimedNotConfirmedGiftsPersistence.Save(kept);
    }

    private async Task Grant(Gift gift)
    {
        using (var grant = UsingObjectScope(CreateUseCase<IUserGiftGrant>)) await Async.WaitFor(grant.GrantGift(gift));

        // The record first: a kill between the two has the gift granted again, which adds nothing, and never loses it.
        GetDependency<IPlayerDataManager>().SaveLocalData();
        claimedNotConfirmedGiftsPersistence.Save([.. claimedNotConfirmedGiftsPersistence.GetAll(), gift.GiftID]);
        OnClaimedGiftEvent.Invoke(gift.GiftID.ID);
    }

    private async Task ReleaseOneGift()
    {
        if (claimedNotConfirmedGiftsPersistence.GetAll() is not [var oldest, .. var others]) return;

        var result = await Async.WaitFor(giftClaimer.ClaimGift(oldest));
        OnGiftReleaseEvent.Invoke(result.IsSuccess, oldest.ID);
        if (result.IsSuccess) claimedNotConfirmedGiftsPersistence.Save(others);
    }
}
