namespace Orvane.Social;

public enum ShareCouponWithFriendsResult
{
    CouponSent = 0,

    /// <summary>The player wants a link, or has no friends: that is up to the caller.</summary>
    SendToAnyoneRequested = 1,

    Cancelled = 2,
}

/// <summary>Lets the player give a coupon to one friend.</summary>
public interface IShareCouponWithFriendsUseCase : IDisposable
{
    Task<ShareCouponWithFriendsResult> TryShareWithFriends(string categoryId, string couponCode);
}

/// <inheritdoc cref="IShareCouponWithFriendsUseCase"/>
[AutoRegisterUseCase]
public sealed class ShareCouponWithFriendsUseCase : OrvaneUseCase, IShareCouponWithFriendsUseCase
{
    private const string TOAST_COUPON_SHARED = "SocialTab/TOAST_COUPON_SHARED";

    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly ISocialMessages _socialMessages = null!;
    [Inject] private readonly IGetFriendsCategoryEligibility _getFriendsCategoryEligibility = null!;

    public async Task<ShareCouponWithFriendsResult> TryShareWithFriends(string categoryId, string couponCode)
    {
        var result = _playerProfile.IsReady() && _playerProfile.GetFriends().Count > 0
            ? await Ask(categoryId, couponCode)
            : ShareCouponWithFriendsResult.SendToAnyoneRequested;
        if (result != ShareCouponWithFriendsResult.Cancelled) MarkCouponAsSkipped(couponCode);
        return result;
    }

    private async Task<ShareCouponWithFriendsResult> Ask(string categoryId, string couponCode)
    {
        using var component = CreateComponent<IFreeCategoryCouponDialogComponent>();
        var (dialog, answer) = (component.Controller, new AsyncTrigger<ShareCouponWithFriendsResult>());
        dialog.OnCloseRequested += CreateHandler(() => Answer(ShareCouponWithFriendsResult.Cancelled));
        dialog.OnShareByLinkRequested += CreateHandler(() => Answer(ShareCouponWithFriendsResult.SendToAnyoneRequested));
        dialog.OnFriendSelected += CreateHandler<string>(friendId =>
        {
            // The code can be claimed only once.
            if (!answer.WasTriggered) SendCouponToFriend(friendId, couponCode, categoryId);
            Answer(ShareCouponWithFriendsResult.CouponSent);
        });

        var friends = GetDependency<IFriendshipPower>().SortByPowerOfFriendship(_playerProfile.GetFriends()).ToList();
        var eligibilities = await Async.WaitFor(_getFriendsCategoryEligibility.GetEligibilities(categoryId));
        dialog.Show(categoryId, friends, eligibilities);
        return await Async.WaitFor(answer);

        void Answer(ShareCouponWithFriendsResult result)
        {
            if (!answer.WasTriggered) answer.Invoke(result);
        }
    }

    private void SendCouponToFriend(string friendId, string couponCode, string categoryId)
    {
        using var factory = CreateUseCase<ISocialMessagesFactory>();
        _socialMessages.SendMessage(factory.CreateFreeCategoryCouponMessage(friendId, couponCode, categoryId));
        GetDependency<ICouponShareTracker>().MarkAsGiven(couponCode);
        using var toast = new SocialToast();
        toast.Show(TOAST_COUPON_SHARED);
    }

    private void MarkCouponAsSkipped(string couponCode)
    {
        OVL.Info("Marking coupon as skipped: " + couponCode);
        GetDependency<ICategoryCouponToSendTracking>().MarkCouponAsSkipped(couponCode);
    }
}
