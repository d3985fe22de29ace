using System.Numerics;
using Orvane.UI;

namespace Orvane.Social;

/// <summary>The badge on the friends' tab.</summary>
public interface ISocialReminder : IDisposable
{
    void Run(IReminderAnchor anchor);
}

/// <summary>Lights the badge for a message or a collection that the player has not seen. Only a look into the tab puts it out.</summary>
[AutoRegisterUseCase]
[LogModule("SocialReminder")]
public sealed class SocialReminder : OrvaneUseCase, ISocialReminder
{
    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly ITabsManager _tabsManager = null!;
    [Inject] private readonly ISocialCategoryCouponMessageManager _couponMessageManager = null!;
    [Inject] private readonly ISocialMessages _socialMessages = null!;
    [Inject] private readonly ISocialDailyGiftTracker _dailyGiftTracker = null!;
    [AutoDispose] private readonly SeenSocialMessagesStorage _seenMessages = new();
    [AutoDispose] private IReminderComponent? _reminderComponent;

    /// <summary>What the feed shows: invitations of strangers, and from friends all else, but of each one's gifts one a day.</summary>
    private IEnumerable<SocialMessage> ShownMessages => _socialMessages.Messages.Where(message =>
        _playerProfile.HasFriend(message.SenderId) != (message.Type == SocialMessageType.FRIEND_ADD_NOTIFICATION)
        && !(message.Type == SocialMessageType.DAILY_GIFT_RECEIVED && _dailyGiftTracker.WasGiftReceivedFromUserToday(message.SenderId)))
        .DistinctBy(static message => (message.Type, message.Type == SocialMessageType.DAILY_GIFT_RECEIVED ? message.SenderId : message.Id));

    public void Run(IReminderAnchor anchor)
    {
        _reminderComponent = CreateComponent<IReminderComponent>();
        _reminderComponent.Controller.Setup(anchor, new ReminderShowOptions().WithAnchoredPosition(new Vector2(8, 2)));
        _tabsManager.OnTabChanged += CreateHandler<TabType>(RefreshVisibilityOnTabOpened);
        _playerProfile.OnLastReadMessageNumberChanged += CreateHandler(Refresh);
        _playerProfile.OnFriendsListChanged += CreateHandler(Refresh);
        _socialMessages.OnNewMessagesReceived += CreateHandler(Refresh);
        _couponMessageManager.OnSilentClaimOccurred += CreateHandler(Refresh);
        Refresh();
    }

    private void Refresh() => RefreshVisibilityOnTabOpened(_tabsManager.CurrentTabType);

    private void RefreshVisibilityOnTabOpened(TabType currentOpenedTab)
    {
        var badge = _reminderComponent!.Controller;
        if (!_playerProfile.IsReady())
        {
            OVL.Info("Player profile not ready, disabling reminder");
            badge.DisableReminder();
        }
        else if (currentOpenedTab == TabType.Social)
        {
            OVL.Info("Social tab opened, disabling reminder");
            badge.DisableReminder();
            _seenMessages.MarkAsSeen(ShownMessages);
        }
        else if (_seenMessages.HasUnseen(ShownMessages) || _couponMessageManager.IsAnySilentCouponClaimedThatNotShown())
        {
            OVL.Info("Enabling reminder: important unseen messages pending");
            badge.EnableReminder();
        }
    }
}
