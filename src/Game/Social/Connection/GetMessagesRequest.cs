/*
 * Reads the player's newest messages with a retried GET and turns each JSON element into a
 * SocialMessage. A failed call or unreadable JSON gives none, while an answer without an array of
 * messages gives an empty list.
 */
using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.Social;

public sealed class GetMessagesRequest : SocialServerRequest
{
    private const string METHOD = "messages/list";
    private const string KEY_MESSAGES = "messages";
    private const string KEY_MESSAGE_ID = "id";
    private const string KEY_SENDER_ID = "sender_id";
    private const string KEY_RECEIVER_ID = "receiver_id";
    private const string KEY_MESSAGE_TYPE = "message_type";
    private const string KEY_PAYLOAD = "payload";
    private const string KEY_COLLECTION_COUPON = "collection_coupon";
    private const string KEY_CATEGORY_ID = "category_id";

    /// <summary>
    /// The reverse of SendMessageRequest.MessageTypeAsString, so a new type needs a line in both.
    /// The exception for an unknown name is caught in ParseMessages, message by message.
    /// </summary>
    public static SocialMessageType StringToMessageType(string type) => type switch
    {
        "friend_added" => SocialMessageType.FRIEND_ADD_NOTIFICATION,
        "good_vibe_sent" => SocialMessageType.GOOD_VIBES_RECEIVED,
        "collection_coupon" => SocialMessageType.GALLERY_COUPON_RECEIVED,
        "daily_gift" => SocialMessageType.DAILY_GIFT_RECEIVED,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    public async Task<Optional<IReadOnlyList<SocialMessage>>> Execute(int nLast)
    {
        // The count travels as the last part of the path: 20 asks for messages/list/20.
        var outcome = await RequestWithRetry(METHOD, null, await BuildHeadersAsync(), isPostMethod: false, nLast.ToString(CultureInfo.InvariantCulture));
        if (!outcome.Data.TryGetValue(out var response)) return new();

        OVL.Debug("[GetMessages] Response: " + response.Text);
        return new(IsOkResponse(response) ? ParseMessages(response.Text) : null);
    }

    private static SocialMessage ParseMessage(JsonNode json)
    {
        var (type, payload) = (StringToMessageType(json[KEY_MESSAGE_TYPE].Value), json[KEY_PAYLOAD]);
        // A coupon needs two values in the one text of a SocialMessage, so they are packed as
        // JSON: the payload {"data":"C1","category_id":"7"} becomes
        // {"collection_coupon":"C1","category_id":"7"}. SendMessageRequest unpacks the same two
        // keys. Other types, and a coupon with a null payload, take "data" as it is.
        var text = type == SocialMessageType.GALLERY_COUPON_RECEIVED && !payload.IsNull
            ? new JsonObject { [KEY_COLLECTION_COUPON] = payload["data"].Value, [KEY_CATEGORY_ID] = payload[KEY_CATEGORY_ID].Value }.ToString()
            : payload["data"].Value;
        var id = json[KEY_MESSAGE_ID].AsInt.ToString(CultureInfo.InvariantCulture);
        return new SocialMessage(type, id, json[KEY_SENDER_ID].Value, json[KEY_RECEIVER_ID].Value, text);
    }

    private List<SocialMessage>? ParseMessages(string text)
    {
        JsonNode elements;
        try
        {
            elements = JsonNode.Parse(text)[KEY_MESSAGES];
        }
        catch (FormatException error)
        {
            OVL.Error("[GetMessages] Failed to parse response JSON: " + error.Message);
            return null;
        }

        var messages = new List<SocialMessage>();
        if (!elements.IsArray) return messages;

        foreach (var element in elements.Children.Where(element => !element.IsNull))
        {
            // Caught inside the loop, so that a message of a type this client does not know is
            // skipped and the rest still arrive.
            try
            {
                messages.Add(ParseMessage(element));
            }
            catch (ArgumentOutOfRangeException error)
            {
                OVL.Error("[GetMessages] Failed to parse message JSON: " + error.Message);
            }
        }

        return messages;
    }
}
