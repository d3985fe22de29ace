/*
 * Claims a coupon that came in a friend's message and shows the result, at once or later.
 * SilentClaimMessageCoupon claims, raises an event, thanks the sender on success and clears the
 * message from the inbox; ResolveClaimResult shows the dialog for a result; ClaimAndResolve does
 * both. The stopwatch is kept across calls and holds dialogs apart by a short pause.
 */
using Orvane.Services;

namespace Orvane.Social;

public enum SocialClaimCategoryMessageSource
{
    OpenedFromNotificationGameplay = 0,
    OpenedFromNotificationMainMenu = 1,
    AfterOpenApp = 2,
    AfterSilentNotification = 3,
}

/// <summary>Claims the coupon in a friend's message, thanks for it, and shows what came of it.</summary>
public interface ISocialClaimMessageCoupon
{
    /// <summary>With the code, the collection and the source.</summary>
    OrvaneEventSource<string, string, string> OnCouponClaimSucceeded { get; set; }

    /// <summary>With the code, the result and the source.</summary>
    OrvaneEventSource<string, string, string> OnCouponClaimFailed { get; set; }

    /// <summary>Takes the message out of the inbox, unless there was no answer: then it waits there for the next try.</summary>
    Task<ClaimInfo> SilentClaimMessageCoupon(string couponCode, string messageId, string senderId, SocialClaimCategoryMessageSource source);

    /// <summary>
    /// Needs only a result and an id, so a claim made earlier can be shown. For a refusal the id
    /// matters only with RewardAlreadyClaimed, whose popup shows the collection.
    /// </summary>
    Task ResolveClaimResult(ClaimResult result, string categoryId, string senderId, string messageId);
    Task<ClaimInfo> ClaimAndResolve(string couponCode, string messageId, string senderId, SocialClaimCategoryMessageSource source);
}

/// <inheritdoc cref="ISocialClaimMessageCoupon"/>
[AutoRegister]
[LogModule("SocialClaimMessageCouponService")]
public sealed class SocialClaimMessageCouponService : OrvaneObject, ISocialClaimMessageCoupon
{
    private readonly TimeSpan _dialogCooldown = TimeSpan.FromSeconds(1);
    [Inject] private readonly ISocialMessages _socialMessages = null!;
    /// <summary>
    /// Runs from the end of the last dialog, and does not run before the first one, which therefore
    /// never waits.
    /// </summary>
    [AutoDispose] private readonly OrvaneStopwatch _dialogStopwatch = new();

    public OrvaneEventSource<string, string, string> OnCouponClaimSucceeded { get; set; } = new();
    public OrvaneEventSource<string, string, string> OnCouponClaimFailed { get; set; } = new();

    public async Task<ClaimInfo> SilentClaimMessageCoupon(string couponCode, string messageId, string senderId, SocialClaimCategoryMessageSource source)
    {
        OVL.Info($"Silent claiming coupon={couponCode} for message id={messageId}");
        using var claim = UsingObjectScope(CreateUseCase<IClaimCoupon>);
        var info = await Async.WaitFor(claim.SilentClaim(couponCode));
        OVL.Info($"Silent claim result: {info.ClaimResult}");
        if (info.ClaimResult == ClaimResult.Claimed)
        {
            OnCouponClaimSucceeded.Invoke(couponCode, info.RewardID ?? "", source.ToString());
            // Only a fresh claim thanks the sender; showing a stored result later sends nothing.
            using var thanks = CreateUseCase<ISendThankYouGoodVibe>();
            thanks.Send(senderId);
        }
        else
        {
            // Unanswered is reported as a failure too, so one message can raise this event at
            // several tries.
            OnCouponClaimFailed.Invoke(couponCode, info.ClaimResult.ToString(), source.ToString());
        }

        if (info.ClaimResult != ClaimResult.Unanswered) _socialMessages.DismissMessage(messageId);
        return info;
    }

    public async Task<ClaimInfo> ClaimAndResolve(string couponCode, string messageId, string senderId, SocialClaimCategoryMessageSource source)
    {
        var info = await SilentClaimMessageCoupon(couponCode, messageId, senderId, source);
        // The message has already left the inbox by now, unless there was no answer. In that case
        // the player still sees the server error.
        await ResolveClaimResult(info.ClaimResult, info.RewardID ?? "", senderId, messageId);
        return info;
    }

    public async Task ResolveClaimResult(ClaimResult result, string categoryId, string senderId, string messageId)
    {
        // With 0.4 s gone since the last dialog, 0.6 s are left to wait. If the elapsed time came
        // out as -0.5 s, the difference of 1.5 s would be cut to 1 s.
        if (_dialogStopwatch.IsRunning && _dialogStopwatch.Elapsed < _dialogCooldown)
        {
            // Never longer than the pause itself, also when the clock has been put back.
            var seconds = Math.Min((_dialogCooldown - _dialogStopwatch.Elapsed).TotalSeconds, _dialogCooldown.TotalSeconds);
            OVL.Info($"Waiting {seconds:F1}s before showing next dialog");
            await Async.Delay((float)seconds);
        }

        // Success goes to the dialog that names the friend, all else to the popup that a typed
        // code gets.
        await (result == ClaimResult.Claimed ? ShowPresent(categoryId, senderId) : ShowRefusal(result, categoryId));
        // Restarted after the await, so the pause counts from the closing of the dialog and not
        // from its opening.
        _dialogStopwatch.Restart();
    }

    private async Task ShowPresent(string categoryId, string senderId)
    {
        using var friends = UsingObjectScope(CreateUseCase<IFriendInfoProvider>);
        // Looked up before the dialog is made, so the name and avatar are settled when it opens.
        var friend = (await Async.WaitFor(UsingObjectScope(() => friends.GetFriend(senderId)))).GetValueOrDefault();
        using var dialog = UsingObjectScope(CreateUseCase<IShowCouponClaimedDialog>);
        await Async.WaitFor(dialog.ShowClaimedDialog(categoryId, new(friend?.Name), new(friend?.AvatarId)));
    }

    private async Task ShowRefusal(ClaimResult result, string categoryId)
    {
        using var claim = UsingObjectScope(CreateUseCase<IClaimCoupon>);
        // Nothing is claimed here: this instance only shows the result, rebuilt from the stored
        // parts. The type is fixed, as ShowClaimResult does not read it.
        await Async.WaitFor(claim.ShowClaimResult(new ClaimInfo(result, categoryId, CouponType.Collection)));
    }
}
