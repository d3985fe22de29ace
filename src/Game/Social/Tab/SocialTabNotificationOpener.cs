using Orvane.Toolkit;

namespace Orvane.Social;

/// <summary>Opens, in the friends' tab, the message whose notification the player has tapped.</summary>
[LogModule("SocialNotificationOpener")]
public sealed class SocialTabNotificationOpener : OrvaneObject
{
    private const SocialClaimCategoryMessageSource Source = SocialClaimCategoryMessageSource.OpenedFromNotificationMainMenu;

    [Inject] private readonly IPlayerProfile playerProfile = null!;
    [Inject] private readonly IPopupsSpawn popups = null!;
    [Inject] private readonly ISocialMessages socialMessages = null!;
    [Inject] private readonly ISocialDailyGiftTracker dailyGiftTracker = null!;
    private bool _openNotificationInProgress;
    private string? _protectedNotificationId;

    /// <summary>The message whose tile is being opened, and has to outlast a rebuild of the feed.</summary>
    public string? ProtectedNotificationId => _protectedNotificationId;

    private ISocialCategoryCouponMessageManager Coupons => GetDependency<ISocialCategoryCouponMessageManager>();

    public async Task TryOpenRequestedNotification(ISocialTabComponent component, IReadOnlyList<ISocialActionUseCase> socialActionUseCases)
    {
        // Each push comes by here, also the silent ones: the tab is not covered for those.
        if (_openNotificationInProgress || !component.IsActive) return;
        if (GetDependency<ISocialNotificationMessages>().LastMessageIdFromNotificationOpened is not { } id) return;

        _openNotificationInProgress = true;
        try
        {
            var taken = await TakeMessage(component);
            // Two messages would share one popup, and the answer to it.
            do
            {
                await Async.WaitUntil(() => !popups.PopupSystem.IsAnyPopupActive());
                await Async.DelayFrame();
            } while (popups.PopupSystem.IsAnyPopupActive());
            if (!component.IsActive) return;

            if (!taken.TryGetValue(out var message)) await Async.WaitFor(Coupons.TryShowAlreadyDismissedMessage(id, Source, OVL));
            else if (IsFromStranger(message)) GetDependency<IFriendRequestArrivedService>().ReportRequest(message.SenderId);
            else if (MessageHelper.GetMessageAsCoupon(message).TryGetValue(out var coupon)) await TryClaimCoupon(coupon);
            else await TryDisplayNotification(message, socialActionUseCases);
        }
        finally
        {
            (_openNotificationInProgress, _protectedNotificationId) = (false, null);
        }

        // Another one may have been opened meanwhile.
        await TryOpenRequestedNotification(component, socialActionUseCases);
    }

    private static ISocialActionUseCase? FindActionByNotificationId(string id, IReadOnlyList<ISocialActionUseCase> actions) =>
        actions.FirstOrDefault(action => action.MessageId.GetValueOrDefault() == id);

    /// <summary>What strangers send stays in the inbox until they have been added back, so that is what the player is asked.</summary>
    private bool IsFromStranger(SocialMessage message) =>
        message.Type != SocialMessageType.FRIEND_ADD_NOTIFICATION && playerProfile.IsReady() && !playerProfile.HasFriend(message.SenderId);

    /// <summary>A gift that stays in the inbox: the feed has one a day from each friend.</summary>
    private bool OpensTomorrow(SocialMessage message) => message.Type == SocialMessageType.DAILY_GIFT_RECEIVED
        && socialMessages.Messages.Contains(message) && dailyGiftTracker.WasGiftReceivedFromUserToday(message.SenderId);

    private async Task<Optional<SocialMessage>> TakeMessage(ISocialTabComponent component)
    {
        component.RunLoadingScreen();
        try
        {
            using var provider = CreateUseCase<ISocialNotificationProvider>();
            return await Async.WaitFor(provider.TakeMessageFromNotification());
        }
        finally
        {
            component.HideLoadingScreen();
        }
    }

    private Task TryClaimCoupon(FreeCategoryCouponMessage coupon)
    {
        OVL.Info("Notification id=" + coupon.ID + " is a coupon message, claiming");
        return Async.WaitFor(Coupons.Claim(coupon, CategoryCouponClaimMethod.Loud, Source));
    }

    private async Task TryDisplayNotification(SocialMessage message, IReadOnlyList<ISocialActionUseCase> actions)
    {
        _protectedNotificationId = message.Id;
        var action = FindActionByNotificationId(message.Id, actions);
        OVL.Info("Notification id=" + message.Id + (action is null ? " not found, waiting for refresh" : " already on list, opening"));
        if (action is not null) await OpenNotificationAction(action);
        else if (OpensTomorrow(message))
        {
            using var toast = new SocialToast();
            toast.Show("SocialTab/TOAST_GIFT_OPENS_TOMORROW");
        }
    }

    private async Task OpenNotificationAction(ISocialActionUseCase action)
    {
        await Async.DelayFrame();
        action.ForceAcceptAction();
    }
}
