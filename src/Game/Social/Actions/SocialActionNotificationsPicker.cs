/*
 * Turns messages of the inbox into actions for the feed. ChooseNotifications gathers invitations
 * in one list, vibes and then gifts in another, and joins the two under a common limit. The three
 * Add methods filter by message type and then cast, so a message's Type and its class have to
 * agree. Each action carries the Id of its message, and nothing is taken out of the inbox here.
 */
namespace Orvane.Social;

/// <summary>Makes actions of the messages in the inbox. Gifts and vibes of strangers stay there until those have been added back.</summary>
public sealed class SocialActionNotificationsPicker : OrvaneObject
{
    private const int MostNotifications = 20;

    [Inject] private readonly IPlayerProfile playerProfile = null!;
    [Inject] private readonly ISocialMessages socialMessages = null!;
    [Inject] private readonly ISocialDailyGiftTracker dailyGiftTracker = null!;

    /// <summary>All invitations, and as many vibes and gifts as there is room for after them.</summary>
    public IEnumerable<ISocialAction> ChooseNotifications()
    {
        List<ISocialAction> invitations = [], others = [];
        AddFriendInvitations(invitations);
        AddGoodVibesReceived(others);
        AddDailyGiftsReceived(others);
        // With 17 invitations, two vibes and four gifts, three places are left, for both vibes and
        // the first gift. From 20 invitations on, Take gets zero or less and yields nothing, while
        // the invitations themselves are not cut.
        return invitations.Concat(others.Take(MostNotifications - invitations.Count));
    }

    /// <summary>
    /// Several invitations from one sender give one action, made from the first in the inbox.
    /// </summary>
    private void AddFriendInvitations(List<ISocialAction> actions) => actions.AddRange(
        from message in Inbox(SocialMessageType.FRIEND_ADD_NOTIFICATION).DistinctBy(static message => message.SenderId)
        let invitation = (FriendsInvitationMessage)message
        select new FriendInvitationSocialAction(message.Id, new FriendData(message.SenderId, invitation.SenderName, invitation.SenderAvatarId)));

    /// <summary>
    /// The join drops senders who are not among the friends. Vibes are not reduced to one per
    /// sender, so two from the same friend give two actions.
    /// </summary>
    private void AddGoodVibesReceived(List<ISocialAction> actions) => actions.AddRange(
        from message in Inbox(SocialMessageType.GOOD_VIBES_RECEIVED)
        join friend in playerProfile.GetFriends() on message.SenderId equals friend.Id
        select new GoodVibesReceivedSocialAction(message.Id, friend, ((GoodVibesMessage)message).VibeId));

    /// <summary>
    /// One gift per friend, and none from a friend whose gift has already been received today; that
    /// message is passed over and stays where it is.
    /// </summary>
    private void AddDailyGiftsReceived(List<ISocialAction> actions) => actions.AddRange(
        from message in Inbox(SocialMessageType.DAILY_GIFT_RECEIVED).DistinctBy(static message => message.SenderId)
        join friend in playerProfile.GetFriends() on message.SenderId equals friend.Id
        where !dailyGiftTracker.WasGiftReceivedFromUserToday(friend.Id)
        select new DailyGiftReceivedSocialAction(message.Id, friend, ((DailyGiftMessage)message).GiftId));

    private IEnumerable<SocialMessage> Inbox(SocialMessageType type) => socialMessages.Messages.Where(message => message.Type == type);
}
