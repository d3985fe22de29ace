using System.Globalization;
using Orvane.Services;
using Orvane.UI;

namespace Orvane.Social;

/// <summary>An opened notification leads to the friends' tab. Beside a picture, only a coupon is acted on.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
[LogModule("SocialNotificationOpenBehaviour")]
public sealed class SocialNotificationOpenBehaviourUseCase : OrvaneUseCase, IAutoRunUseCase
{
    private const SocialClaimCategoryMessageSource Source = SocialClaimCategoryMessageSource.OpenedFromNotificationGameplay;

    [Inject] private readonly SocialTabConfig _socialTabConfig;
    [Inject] private readonly ISocialNotificationMessages _socialNotificationMessages = null!;
    [Inject] private readonly IOpenedSceneInfo _openedSceneInfo = null!;
    private AsyncTrigger? _disposeTrigger;

    private ISocialCategoryCouponMessageManager Coupons => GetDependency<ISocialCategoryCouponMessageManager>();

    public async Task Run()
    {
        if (!_socialTabConfig.IsEnabled) return;

        _disposeTrigger = new AsyncTrigger();
        OVL.Info("Starting notification open behaviour listener");
        _socialNotificationMessages.OnNotificationOpenedMessageReceived += CreateHandler(OnNotificationOpened);
        if (_socialNotificationMessages.LastMessageIdFromNotificationOpened.HasValue) OnNotificationOpened();
        await Async.WaitFor(_disposeTrigger);
    }

    protected override void OnDispose()
    {
        _disposeTrigger?.Invoke();
        base.OnDispose();
    }

    private void OnNotificationOpened()
    {
        OVL.Info($"Notification opened, isGameplayActive={_openedSceneInfo.IsGameplayActive}");
        if (_openedSceneInfo.IsGameplayActive)
        {
            Async.Run(TryClaimCouponFromNotificationInGameplay);
            return;
        }

        OVL.Info("Navigating to Social tab");
        using var navigator = new TabNavigator();
        navigator.Navigate(nameof(TabType.Social));
    }

    private async Task TryClaimCouponFromNotificationInGameplay()
    {
        var id = _socialNotificationMessages.LastMessageIdFromNotificationOpened;
        using var provider = UsingObjectScope(CreateUseCase<ISocialNotificationProvider>);
        if (!(await Async.WaitFor(provider.TakeMessageFromNotification())).TryGetValue(out var message))
            await Async.WaitFor(Coupons.TryShowAlreadyDismissedMessage(id, Source, OVL));
        else if (MessageHelper.GetMessageAsCoupon(message).TryGetValue(out var coupon))
            await Async.WaitFor(Coupons.Claim(coupon, CategoryCouponClaimMethod.Loud, Source));
        else
            OVL.Info($"Message id={message.Id} is not a coupon message, type={message.Type}");
    }
}

internal static class DismissedMessages
{
    /// <summary>A coupon that was claimed in the background has left the inbox, but its result may not have been shown.</summary>
    public static async Task TryShowAlreadyDismissedMessage(
        this ISocialCategoryCouponMessageManager coupons, int? messageId, SocialClaimCategoryMessageSource source, OVLObject log)
    {
        if (messageId?.ToString(CultureInfo.InvariantCulture) is not { } id) return;

        log.Info("Message not found from notification, checking stored messages for id=" + id);
        if (coupons.GetStoredMessage(id).TryGetValue(out var stored)) await coupons.Claim(stored, CategoryCouponClaimMethod.Loud, source);
    }
}
