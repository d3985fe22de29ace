using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Social;

/// <summary>Offers a coupon to friends, or to anybody.</summary>
public interface IShareCollectionCouponUseCase : IDisposable
{
    Task Share(CouponDTO coupon);
}

/// <inheritdoc cref="IShareCollectionCouponUseCase"/>
[AutoRegisterUseCase]
public sealed class ShareCollectionCouponUseCase : OrvaneUseCase, IShareCollectionCouponUseCase
{
    private const string PROCESSING_SCREEN_SOURCE = "CouponLink";

    [Inject] private readonly ICouponShareTracker _couponShareTracker = null!;
    [AutoDispose] private readonly CouponLinkSharing linkSharing = new(PROCESSING_SCREEN_SOURCE);

    public async Task Share(CouponDTO coupon)
    {
        using var friends = CreateUseCase<IShareCouponWithFriendsUseCase>();
        var result = await Async.WaitFor(friends.TryShareWithFriends(coupon.RewardID, coupon.Coupon));
        if (result == ShareCouponWithFriendsResult.Cancelled) return;

        if (result == ShareCouponWithFriendsResult.SendToAnyoneRequested) await linkSharing.ShareText(coupon);
        _couponShareTracker.MarkAsShared(coupon.Coupon);
    }
}

/// <summary>Hands a few words with a coupon's link to the share sheet.</summary>
public sealed class CouponLinkSharing : OrvaneObject
{
    [Inject] private readonly IShareManager _shareManager = null!;
    [AutoDispose] private readonly IProcessingScreenUseCase _processingScreenUseCase;
    [AutoDispose] private readonly ICuponShareTextUseCase _shareTextUseCase;
    private readonly string source;

    /// <param name="source">The name under which the processing screen is shown meanwhile.</param>
    public CouponLinkSharing(string source)
    {
        this.source = source;
        _processingScreenUseCase = CreateUseCase<IProcessingScreenUseCase>();
        _shareTextUseCase = CreateUseCase<ICuponShareTextUseCase>();
    }

    public async Task ShareText(CouponDTO coupon)
    {
        _processingScreenUseCase.Show(source, allowClose: false);
        try
        {
            await Async.DelayFrame();
            await Async.WaitFor(_shareManager.ShareTextAsync(_shareTextUseCase.GetTextToShare(coupon)));
        }
        finally
        {
            _processingScreenUseCase.Hide(source);
        }
    }
}
