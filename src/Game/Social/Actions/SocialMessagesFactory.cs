/*
 * Builds the four kinds of social message, but doesn't send them. Each gets a new id, then the
 * sender, then the receiver. The plain methods put this player first; the ForThisUser methods put
 * this player second, so that the message seems to come from the given sender. Nothing is kept
 * between calls, as the player's data is read from the profile each time.
 */
namespace Orvane.Social;

/// <summary>Writes messages from this player to a friend.</summary>
public interface ISocialMessagesFactory : IDisposable
{
    /// <summary>
    /// The name and avatar in the message are this player's own, not the friend's.
    /// </summary>
    FriendsInvitationMessage CreateFriendsInvitationMessage(string friendId);
    DailyGiftMessage CreateDailyGiftMessage(string friendId, string giftId);
    GoodVibesMessage CreateGoodVibesMessage(string friendId, string vibeId);
    FreeCategoryCouponMessage CreateFreeCategoryCouponMessage(string friendId, string couponCode, string categoryId);
}

/// <summary>Writes messages to this player, for a developer's inbox.</summary>
public interface ISocialMessagesFactoryDebug : IDisposable
{
    /// <summary>
    /// Name and avatar have to be passed in, since the sender isn't this player.
    /// </summary>
    FriendsInvitationMessage CreateFriendsInvitationMessageForThisUser(string senderId, string senderName, string avatarId);
    DailyGiftMessage CreateDailyGiftMessageForThisUser(string giftId, string senderId);
    GoodVibesMessage CreateGoodVibesMessageForThisUser(string vibeId, string senderId);
    /// <summary>
    /// The sender comes last here, while the plain methods take the friend first. All are strings,
    /// so the compiler won't notice a swap.
    /// </summary>
    FreeCategoryCouponMessage CreateFreeCategoryCouponMessageForThisUser(string couponCode, string categoryId, string senderId);
}

/// <inheritdoc cref="ISocialMessagesFactory"/>
[AutoRegisterUseCase]
public sealed class SocialMessagesFactory : OrvaneUseCase, ISocialMessagesFactory, ISocialMessagesFactoryDebug
{
    [Inject] private readonly IPlayerProfile playerProfile = null!;

    private string OwnId => playerProfile.GetProfileId();

    public FriendsInvitationMessage CreateFriendsInvitationMessage(string friendId) =>
        new(NewId(), OwnId, friendId, playerProfile.GetName(), playerProfile.GetAvatarId());

    public DailyGiftMessage CreateDailyGiftMessage(string friendId, string giftId) => new(NewId(), OwnId, friendId, giftId);

    public GoodVibesMessage CreateGoodVibesMessage(string friendId, string vibeId) => new(NewId(), OwnId, friendId, vibeId);

    public FreeCategoryCouponMessage CreateFreeCategoryCouponMessage(string friendId, string couponCode, string categoryId) =>
        new(NewId(), OwnId, friendId, couponCode, categoryId);

    /// <summary>
    /// With the sender "a" and the own id "b", the message goes from a to b.
    /// </summary>
    public FriendsInvitationMessage CreateFriendsInvitationMessageForThisUser(string senderId, string senderName, string avatarId) =>
        new(NewId(), senderId, OwnId, senderName, avatarId);

    public DailyGiftMessage CreateDailyGiftMessageForThisUser(string giftId, string senderId) => new(NewId(), senderId, OwnId, giftId);

    public GoodVibesMessage CreateGoodVibesMessageForThisUser(string vibeId, string senderId) => new(NewId(), senderId, OwnId, vibeId);

    public FreeCategoryCouponMessage CreateFreeCategoryCouponMessageForThisUser(string couponCode, string categoryId, string senderId) =>
        new(NewId(), senderId, OwnId, couponCode, categoryId);

    /// <summary>
    /// A random GUID, so the same gift sent twice to one friend makes two messages with different
    /// ids.
    /// </summary>
    private static string NewId() => Guid.NewGuid().ToString();
}
