using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Social;

/// <summary>What comes by itself when the player opens the friends' tab, one thing after the other.</summary>
public sealed class SocialTabVisit(
    ISocialTabComponent tab, ISocialTabClaimCoupon coupons, SocialManageFriendsAddingRequests requests, Func<Task> openRequestedNotification) : OrvaneObject
{
    private const float SecondsToLookAround = 0.5f;

    [Inject] private readonly IMenuGreeting menuGreeting = null!;
    [Inject] private readonly IPopupsSpawn popups = null!;

    public async Task Run()
    {
        // On a new day its reward comes at the same change of tab. And whoever comes here wants to see the tab first.
        await Async.Delay(SecondsToLookAround);
        await Async.WaitUntil(() => !popups.PopupSystem.IsAnyPopupActive());
        if (!tab.IsActive) return;

        await TryRunFtue();
        await openRequestedNotification();
        await Async.WaitFor(coupons.ResolveClaimedCouponDialogs());
        await Async.WaitFor(coupons.ClaimNewReceivedCouponMessages());
        if (!tab.IsActive || requests.IsAsking || !menuGreeting.IsOver || !popups.PopupSystem.HasBeenQuiet) return;

        using var suggestion = CreateUseCase<IShowFriendSuggestionPopupUseCase>();
        await Async.WaitFor(suggestion.TryShow());
    }

    private async Task TryRunFtue()
    {
        using var ftue = CreateUseCase<ISocialTabFtue>();
        if (ftue.ShouldRunFtue()) await Async.WaitFor(ftue.RunFtue());
    }
}
