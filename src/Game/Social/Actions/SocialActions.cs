/*
 * These types carry what a tile has to know, from SocialActionsPicker and its helpers to
 * SocialActionsSpawner. Type is the key: the spawner switches on it and then casts the action to
 * the interface of that kind, if the tile needs data. A record must therefore return the Type that
 * belongs to its interface. The records are immutable and hold data only.
 */
namespace Orvane.Social;

/// <summary>
/// A new value needs an arm in SocialActionsSpawner, whose switch throws for a value it doesn't
/// know.
/// </summary>
public enum SocialActionType
{
    FRIEND_INVITATION = 0,
    GOOD_VIBES_RECEIVED = 1,
    GOOD_VIBES_SENDING = 2,
    DAILY_GIFT_SENDING = 3,
    DAILY_GIFT_RECEIVED = 4,
    CATEGORY_COUPON_SENDING = 5,
    FRIEND_SUGGESTION = 6,
}

/// <summary>Something that the feed above the friends offers to do; each gets a tile.</summary>
public interface ISocialAction
{
    SocialActionType Type { get; }
}

public interface IFriendInvitationSocialAction : ISocialAction
{
    string MessageId { get; }
    /// <summary>
    /// FriendData, as in a suggestion, whereas the two received kinds hold an IFriend.
    /// </summary>
    FriendData Friend { get; }
}

/// <summary>
/// Records compare by value, so two invitations with the same MessageId and equal friends are
/// equal.
/// </summary>
public sealed record FriendInvitationSocialAction(string MessageId, FriendData Friend) : IFriendInvitationSocialAction
{
    public SocialActionType Type => SocialActionType.FRIEND_INVITATION;
}

public interface IGoodVibesReceivedSocialAction : ISocialAction
{
    string MessageId { get; }
    IFriend Friend { get; }
    string VibeId { get; }
}

public sealed record GoodVibesReceivedSocialAction(string MessageId, IFriend Friend, string VibeId) : IGoodVibesReceivedSocialAction
{
    public SocialActionType Type => SocialActionType.GOOD_VIBES_RECEIVED;
}

public interface IGoodVibesSendingSocialAction : ISocialAction;

/// <summary>
/// Has no data, so two instances are equal, and the spawner needs no cast for it.
/// </summary>
public sealed record GoodVibesSendingSocialAction : IGoodVibesSendingSocialAction
{
    public SocialActionType Type => SocialActionType.GOOD_VIBES_SENDING;
}

public interface IDailyGiftSendingSocialAction : ISocialAction;

public sealed record DailyGiftSendingSocialAction : IDailyGiftSendingSocialAction
{
    public SocialActionType Type => SocialActionType.DAILY_GIFT_SENDING;
}

public interface IDailyGiftReceivedSocialAction : ISocialAction
{
    string MessageId { get; }
    IFriend Friend { get; }
    string DailyGiftId { get; }
}

public sealed record DailyGiftReceivedSocialAction(string MessageId, IFriend Friend, string DailyGiftId) : IDailyGiftReceivedSocialAction
{
    public SocialActionType Type => SocialActionType.DAILY_GIFT_RECEIVED;
}

public interface ICategoryCouponSendingSocialAction : ISocialAction
{
    string CategoryId { get; }
    string CouponCode { get; }
    DateTime ExpirationDate { get; }
}

/// <summary>
/// SocialActionsPicker fills it from an active coupon. The date is only carried along and not
/// checked here.
/// </summary>
public sealed record CategoryCouponSendingSocialAction(string CategoryId, string CouponCode, DateTime ExpirationDate) : ICategoryCouponSendingSocialAction
{
    public SocialActionType Type => SocialActionType.CATEGORY_COUPON_SENDING;
}

public interface IFriendSuggestionSocialAction : ISocialAction
{
    FriendData Friend { get; }
}

public sealed record FriendSuggestionSocialAction(FriendData Friend) : IFriendSuggestionSocialAction
{
    public SocialActionType Type => SocialActionType.FRIEND_SUGGESTION;
}
