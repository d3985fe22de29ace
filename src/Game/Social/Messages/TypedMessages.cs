using Orvane.Engine.Json;

namespace Orvane.Social;

/// <summary>The sender has added the receiver as a friend.</summary>
public sealed record FriendsInvitationMessage(string ID, string SenderId, string ReceiverId, string SenderName, string SenderAvatarId)
{
    private const string JSON_KEY_ID = "id";
    private const string JSON_KEY_NAME = "name";
    private const string JSON_KEY_AVATAR = "avatar";

    public static implicit operator SocialMessage(FriendsInvitationMessage message)
    {
        var payload = new JsonObject { [JSON_KEY_ID] = message.SenderId, [JSON_KEY_NAME] = message.SenderName, [JSON_KEY_AVATAR] = message.SenderAvatarId };
        return new(SocialMessageType.FRIEND_ADD_NOTIFICATION, message.ID, message.SenderId, message.ReceiverId, payload.ToString());
    }

    public static explicit operator FriendsInvitationMessage(SocialMessage message)
    {
        var payload = MessageHelper.ReadPayload(message);
        return new(message.Id, message.SenderId, message.ReceiverId, SocialHelper.AsPlainText(payload[JSON_KEY_NAME].Value), payload[JSON_KEY_AVATAR].Value);
    }
}

public sealed record GoodVibesMessage(string ID, string SenderId, string ReceiverId, string VibeId)
{
    public static implicit operator SocialMessage(GoodVibesMessage message) =>
        new(SocialMessageType.GOOD_VIBES_RECEIVED, message.ID, message.SenderId, message.ReceiverId, message.VibeId);

    public static explicit operator GoodVibesMessage(SocialMessage message) => new(message.Id, message.SenderId, message.ReceiverId, message.Message);
}

/// <summary>A coupon that opens a collection.</summary>
public sealed record FreeCategoryCouponMessage(string ID, string SenderId, string ReceiverId, string CouponCode, string CategoryId)
{
    private const string COLLECTION_COUPON_KEY = "collection_coupon";
    private const string CATEGORY_ID_KEY = "category_id";

    public static implicit operator SocialMessage(FreeCategoryCouponMessage message)
    {
        var payload = new JsonObject { [COLLECTION_COUPON_KEY] = message.CouponCode, [CATEGORY_ID_KEY] = message.CategoryId };
        return new(SocialMessageType.GALLERY_COUPON_RECEIVED, message.ID, message.SenderId, message.ReceiverId, payload.ToString());
    }

    public static explicit operator FreeCategoryCouponMessage(SocialMessage message)
    {
        var payload = MessageHelper.ReadPayload(message);
        return new(message.Id, message.SenderId, message.ReceiverId, payload[COLLECTION_COUPON_KEY].Value, payload[CATEGORY_ID_KEY].Value);
    }
}

public sealed record DailyGiftMessage(string ID, string SenderId, string ReceiverId, string GiftId)
{
    public static implicit operator SocialMessage(DailyGiftMessage message) =>
        new(SocialMessageType.DAILY_GIFT_RECEIVED, message.ID, message.SenderId, message.ReceiverId, message.GiftId);

    public static explicit operator DailyGiftMessage(SocialMessage message) => new(message.Id, message.SenderId, message.ReceiverId, message.Message);
}

public static class MessageHelper
{
    public static Optional<FreeCategoryCouponMessage> GetMessageAsCoupon(SocialMessage message) =>
        message is { Id: not null, Type: SocialMessageType.GALLERY_COUPON_RECEIVED } ? new((FreeCategoryCouponMessage)message) : new();

    /// <summary>Another player has written it: in what is no JSON, every member reads as empty.</summary>
    internal static JsonNode ReadPayload(SocialMessage message) => JsonNode.TryParse(message.Message, out var json) ? json : JsonScalar.Missing;
}
