/*
 * Builds the list afresh on each call, in three steps that share one list, so the order of the
 * steps is the order of the feed. The helper pickers for notifications and suggestions are created
 * for the call and disposed within it.
 */
namespace Orvane.Social;

/// <summary>Decides what the feed shows now, and in which order.</summary>
public interface ISocialActionsPicker : IDisposable
{
    IEnumerable<ISocialAction> ChooseActions();
}

/// <summary>What friends have sent, or else one suggestion; after that, coupons to give away.</summary>
[AutoRegisterUseCase]
public sealed class SocialActionsPicker : OrvaneUseCase, ISocialActionsPicker
{
    private const int MostCoupons = 3;

    [Inject] private readonly IPlayerProfile playerProfile = null!;
    [Inject] private readonly ICategoryCouponToSendTracking couponTracking = null!;

    public IEnumerable<ISocialAction> ChooseActions()
    {
        using var notifications = new SocialActionNotificationsPicker();
        // ToList finishes the choice while the picker is still alive, and gives the next steps a
        // list to add to.
        var actions = notifications.ChooseNotifications().ToList();
        AddSuggestions(actions);
        AddCategoryCouponActions(actions);
        return actions;
    }

    private static void AddSuggestions(List<ISocialAction> actions)
    {
        // Has to run before the coupons are added, or a coupon would keep the suggestion out.
        if (actions.Count > 0) return;

        using var suggestions = new SocialActionSuggestionsPicker();
        if (suggestions.GetSuggestion() is { } suggestion) actions.Add(suggestion);
    }

    private void AddCategoryCouponActions(List<ISocialAction> actions)
    {
        // Without friends there is nobody to send a coupon to. Otherwise, of five active coupons
        // the first three are taken.
        if (playerProfile.GetFriends().Count == 0) return;

        actions.AddRange(couponTracking.GetActiveCoupons().Take(MostCoupons)
            .Select(static coupon => new CategoryCouponSendingSocialAction(coupon.CategoryId, coupon.CouponCode, coupon.ExpirationDate)));
    }
}
