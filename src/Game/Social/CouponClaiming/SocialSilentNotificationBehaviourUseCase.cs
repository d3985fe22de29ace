using System.Globalization;

namespace Orvane.Social;

/// <summary>Claims a friend's coupon as soon as its push message arrives, without disturbing the player.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
[LogModule("SocialSilentNotificationBehaviourUseCase")]
public sealed class SocialSilentNotificationBehaviourUseCase : OrvaneUseCase, IAutoRunUseCase
{
    [Inject] private readonly SocialTabConfig _socialTabConfig;
    [Inject] private readonly ISocialNotificationMessages _socialNotificationMessages = null!;
    [Inject] private readonly ISocialMessages _socialMessages = null!;
    private readonly AsyncTrigger _disposeTrigger = new();

    public Task Run()
    {
        if (!_socialTabConfig.IsEnabled) return Task.CompletedTask;

        OVL.Info("Starting silent coupon claim listener");
        _socialNotificationMessages.OnSilentMessageReceived += CreateHandler(OnSilentMessageReceived);
        return Async.WaitFor(_disposeTrigger);
    }

    protected override void OnDispose()
    {
        _disposeTrigger.Invoke();
        base.OnDispose();
    }

    private void OnSilentMessageReceived()
    {
        OVL.Info("Silent message received, attempting coupon claim");
        // Push messages come in bunches, and any of them may be the coupon.
        Async.Run(TrySilentClaimCoupon, allowMultipleInvocations: true);
    }

    private async Task TrySilentClaimCoupon()
    {
        if (_socialNotificationMessages.LastMessageId is not { } number)
        {
            OVL.Info("No last message ID, skipping");
            return;
        }

        var id = number.ToString(CultureInfo.InvariantCulture);
        using var finder = UsingObjectScope(CreateUseCase<ISocialMessageFind>);
        if (!(await Async.WaitFor(finder.GetReceivingMessageWithRefresh(id))).TryGetValue(out var message))
        {
            // Nothing is broken: the tab or another game has dealt with it, or it could not be fetched and waits for the tab.
            if (_socialMessages.MessagesHistory.All(earlier => earlier.Id != id))
                OVL.Warning($"[SocialSilentCouponClaim] Silent message received with id={id} but no matching message found");
            return;
        }

        if (!MessageHelper.GetMessageAsCoupon(message).TryGetValue(out var coupon))
        {
            OVL.Info($"Message id={id} is not a coupon message, type={message.Type}");
            return;
        }

        await Async.WaitFor(GetDependency<ISocialCategoryCouponMessageManager>()
            .Claim(coupon, CategoryCouponClaimMethod.Silent, SocialClaimCategoryMessageSource.AfterSilentNotification));
    }
}
