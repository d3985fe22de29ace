using Orvane.Toolkit;

namespace Orvane.Social;

/// <summary>A coupon in the feed that waits to be given away.</summary>
[LogModule("CategoryCouponSendingUseCase")]
public sealed class CategoryCouponSendingUseCase : SocialActionUseCase
{
    private const string ProcessingScreenSource = "CategoryCouponLink";

    [Inject] private readonly IClock clock = null!;
    [Inject] private readonly ICheckActiveCoupons activeCoupons = null!;
    [Inject] private readonly ICouponShareTracker shareTracker = null!;
    private readonly ICategoryCouponSendingSocialAction action;

    public CategoryCouponSendingUseCase(ICategoryCouponSendingSocialAction action, IParentingController parentingController)
    {
        this.action = action;
        var isExpired = ExpiredCouponExtension.HasPassed(action.ExpirationDate, clock.UtcTime);
        if (isExpired)
        {
            MarkSkipped();
            return;
        }

        var component = CreateComponent<ICategoryCouponSendingComponent>();
        component.Create(parentingController, action.CategoryId);
        Offer(component, () => RunDialogs(Send));
    }

    public override void ForceAcceptAction() => throw new InvalidOperationException("Cannot force accept category coupon sending action");

    public override void DismissAction()
    {
        MarkSkipped();
        Resolve();
    }

    private async Task Send()
    {
        var result = await AskForFriend();
        shareTracker.MarkAsShared(action.CouponCode);
        if (result == ShareCouponWithFriendsResult.SendToAnyoneRequested) await ShareLink();
        if (result != ShareCouponWithFriendsResult.Cancelled) Resolve();
    }

    private async Task<ShareCouponWithFriendsResult> AskForFriend()
    {
        using var friends = CreateUseCase<IShareCouponWithFriendsUseCase>();
        using var processingScreen = CreateUseCase<IProcessingScreenUseCase>();
        processingScreen.Show(ProcessingScreenSource, allowClose: false);
        try
        {
            await Async.DelayFrame();
            return await Async.WaitFor(friends.TryShareWithFriends(action.CategoryId, action.CouponCode));
        }
        finally
        {
            processingScreen.Hide(ProcessingScreenSource);
        }
    }

    private async Task ShareLink()
    {
        if (!activeCoupons.FindActiveCoupon(CouponType.Collection, action.CategoryId).TryGetValue(out var coupon)) return;

        using var sharing = new CouponLinkSharing(ProcessingScreenSource);
        await Async.WaitFor(sharing.ShareText(coupon));
    }

    private void MarkSkipped()
    {
        OVL.Info("Marking coupon as skipped: " + action.CouponCode);
        GetDependency<ICategoryCouponToSendTracking>().MarkCouponAsSkipped(action.CouponCode);
    }
}
