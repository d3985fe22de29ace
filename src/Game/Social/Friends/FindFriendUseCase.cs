using Orvane.Engine.Drawing;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Social;

public interface IFindFriendUseCase : IDisposable
{
    /// <summary>Lets the player type codes until they add the player behind one, which gives true, or leave.</summary>
    Task<bool> RunInviteFriendFromCode();
}

[AutoRegisterUseCase]
public sealed class FindFriendUseCase : OrvaneUseCase, IFindFriendUseCase
{
    private const string INVITE_LINK_IS_INVALID_TAG = "FIND_FRIEND_DIALOG_ERROR_1";
    private const string CANNOT_FIND_FRIEND_MESSAGE_TAG = "FIND_FRIEND_DIALOG_NOT_FOUND";
    private const string FOUND_FRIEND_MESSAGE_TAG = "FIND_FRIEND_DIALOG_INFO_1";

    [Inject] private readonly ISocialAvatarsProvider _avatarsProvider = null!;
    [Inject] private readonly SocialTabConfig _socialTabConfig;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly ILocalizationProvider _localizationProvider = null!;
    [AutoDispose] private OrvaneResource<Sprite>? _avatar;
    private AsyncTrigger<bool> _closeTrigger = null!;
    private FriendData? _candidateFriend;

    public async Task<bool> RunInviteFriendFromCode()
    {
        using var dialog = CreateComponent<IFindFriendDialogComponent>();
        _closeTrigger = new AsyncTrigger<bool>();
        dialog.Controller.OnCloseRequested += CreateHandler(() => _closeTrigger.Invoke(false));
        dialog.Controller.OnFindFriendRequested += CreateAsyncHandler<string>(code => FindFriend(code, dialog));
        dialog.Controller.OnAddFriendRequested += CreateHandler(AddFriend);
        return await Async.WaitFor(_closeTrigger);
    }

    private static void ShowError(IFindFriendDialogComponent dialog, string message) => dialog.Controller.SetError(message);

    private async Task FindFriend(string? code, IFindFriendDialogComponent dialog)
    {
        dialog.Controller.HideFriendSection();
        if (string.IsNullOrWhiteSpace(code))
        {
            ShowError(dialog, Translate(CANNOT_FIND_FRIEND_MESSAGE_TAG));
            return;
        }

        var (coupon, wasAnswered) = await FindCoupon(code.Trim());
        if (coupon is null)
        {
            ShowError(dialog, wasAnswered ? Translate(INVITE_LINK_IS_INVALID_TAG) : _localizationProvider.GetTranslationSafe(ClaimCoupon.SERVER_ERROR_COUPON_DESC));
            return;
        }

        OVL.Info($"Coupon info: {coupon.CouponType} {coupon.Coupon} {coupon.CouponLink} {coupon.RewardID}");
        using var players = CreateUseCase<IFriendInfoProvider>();
        var lookup = await Async.WaitFor(players.GetFriend(coupon.RewardID));
        using var verifier = new VerifyFriendData();
        if (verifier.Verify(lookup).TryGetValue(out var objection))
        {
            ShowError(dialog, objection);
            return;
        }

        _candidateFriend = lookup.GetValueOrDefault()!;
        _avatar?.Dispose();
        _avatar = _avatarsProvider.GetAvatar(_candidateFriend.AvatarId);
        dialog.Controller.SetFindingResult(Translate(FOUND_FRIEND_MESSAGE_TAG), _candidateFriend.Name, _avatar.Resource);
    }

    private async Task<(CouponDTO? Coupon, bool WasAnswered)> FindCoupon(string code)
    {
        if (!_socialTabConfig.IsRealRemoteDataEnabled) return (new CouponDTO(CouponType.Invite, code, code, "", _dateProvider.Now.AddDays(7)), true);

        using var coupons = CreateUseCase<ICheckCoupon>();
        return await Async.WaitFor(coupons.Check(code));
    }

    private void AddFriend()
    {
        if (_candidateFriend is not null)
        {
            using var adding = CreateUseCase<IAddFriendUseCase>();
            adding.AddFriend(_candidateFriend, FriendAddSource.FriendCode);
        }

        _closeTrigger.Invoke(true);
    }

    private string Translate(string tag) => _localizationProvider.GetTranslationSafe(SocialHelper.LocalizeTagPrefix + tag);
}
