/*
 * Sends one message to another player and reduces the outcome to accepted, refused or worth
 * another attempt. Execute builds the body, with a payload shaped by the message type, and posts
 * it through RequestWithRetry, so the result may come only after several attempts.
 */
using Orvane.Engine.Json;

namespace Orvane.Social;

[LogModule("SendMessageRequest")]
public sealed class SendMessageRequest : SocialServerRequest
{
    private const string METHOD = "messages/send";
    private const string KEY_RECEIVER_ID = "receiver_id";
    private const string KEY_RECEIVER_GAME_ID = "receiver_game_id";
    private const string KEY_RECEIVER_GAME_TYPE = "receiver_game_type";
    private const string KEY_MESSAGE_TYPE = "message_type";
    private const string KEY_PAYLOAD = "payload";
    private const string KEY_COLLECTION_COUPON = "collection_coupon";
    private const string KEY_CATEGORY_ID = "category_id";

    /// <summary>
    /// These names must match GetMessagesRequest.StringToMessageType, which reads them back. An
    /// unknown type throws while the body is being built, before anything is sent.
    /// </summary>
    public static string MessageTypeAsString(SocialMessageType type) => type switch
    {
        SocialMessageType.FRIEND_ADD_NOTIFICATION => "friend_added",
        SocialMessageType.GOOD_VIBES_RECEIVED => "good_vibe_sent",
        SocialMessageType.GALLERY_COUPON_RECEIVED => "collection_coupon",
        SocialMessageType.DAILY_GIFT_RECEIVED => "daily_gift",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    public async Task<SendMessageResult> Execute(SocialMessage message)
    {
        var body = new JsonObject
        {
            [KEY_RECEIVER_ID] = message.ReceiverId ?? "",
            [KEY_RECEIVER_GAME_ID] = Config.GameId,
            [KEY_RECEIVER_GAME_TYPE] = "any_sku",
            [KEY_MESSAGE_TYPE] = MessageTypeAsString(message.Type),
            [KEY_PAYLOAD] = BuildPayload(message),
        };
        OVL.Info("Message id:" + message.Id + " message:" + message.Message);
        OVL.Info($"Request body: {body}");

        var outcome = await RequestWithRetry(METHOD, body, await BuildHeadersAsync(), isPostMethod: true);
        if (outcome.Data.TryGetValue(out var response)) OVL.Debug("Response: " + response.Text);
        // 200 is Accepted and 400 is Refused. The rest is Failed: 401 and 500, which also end the
        // retries, a success with another status such as 204, and a cancelled call, which has no
        // code.
        return IsOkResponse(response) ? SendMessageResult.Accepted : outcome.Code == 400 ? SendMessageResult.Refused : SendMessageResult.Failed;
    }

    private static JsonObject BuildPayload(SocialMessage message)
    {
        // A message without text still sends a payload, as an empty object.
        if (string.IsNullOrEmpty(message.Message)) return [];
        if (message.Type != SocialMessageType.GALLERY_COUPON_RECEIVED) return new JsonObject { ["data"] = message.Message };

        // A coupon's text is itself JSON with a code and a category. The code goes out as "data"
        // with the category beside it, the form that GetMessagesRequest.ParseMessage packs
        // together again.
        var coupon = MessageHelper.ReadPayload(message);
        return new JsonObject { ["data"] = coupon[KEY_COLLECTION_COUPON].Value, [KEY_CATEGORY_ID] = coupon[KEY_CATEGORY_ID].Value };
    }
}
