namespace Orvane.Social;

/// <summary>The friends' tab claims the coupons in the inbox, and shows what was claimed in the background.</summary>
public interface ISocialTabClaimCoupon : IDisposable
{
    /// <summary>From now on a collection that is claimed while the tab is open is shown at once.</summary>
    void Initialize(ISocialTabComponent component);

    Task ResolveClaimedCouponDialogs();
    Task ClaimNewReceivedCouponMessages();
}

/// <inheritdoc cref="ISocialTabClaimCoupon"/>
[AutoRegisterUseCase]
[LogModule("SocialClaimedCouponDialog")]
public sealed class SocialTabClaimCoupon : OrvaneUseCase, ISocialTabClaimCoupon
{
    [Inject] private readonly ISocialMessages _socialMessages = null!;
    [Inject] private readonly ISocialCategoryCouponMessageManager _couponMessageManager = null!;
    private ISocialTabComponent? _component;

    public void Initialize(ISocialTabComponent component)
    {
        OVL.Info("Managing claimed coupon dialogs");
        _component = component;
        _couponMessageManager.OnSilentClaimOccurred += CreateAsyncHandler(ResolveClaimedCouponDialogs);
    }

    public async Task ResolveClaimedCouponDialogs()
    {
        if (_component is { IsActive: true }) await Async.WaitFor(_couponMessageManager.ResolveAllNotShowedClaimedMessages());
        else OVL.Info("Component is not active, skipping showing pending claimed coupon dialogs");
    }

    public async Task ClaimNewReceivedCouponMessages()
    {
        var coupons = _socialMessages.Messages.Select(MessageHelper.GetMessageAsCoupon)
            .Where(static coupon => coupon.HasValue).Select(static coupon => coupon.GetValueOrDefault()!).ToList();
        OVL.Info(coupons.Count == 0 ? "No pending coupon messages found" : $"Found {coupons.Count} pending coupon messages to claim");
        foreach (var coupon in coupons)
            await Async.WaitFor(_couponMessageManager.Claim(coupon, CategoryCouponClaimMethod.Silent, SocialClaimCategoryMessageSource.AfterOpenApp));
    }
}
