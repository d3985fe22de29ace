using Orvane.Engine.Json;

namespace Orvane.Social;

public enum SocialMessageType
{
    FRIEND_ADD_NOTIFICATION = 1,
    GOOD_VIBES_RECEIVED = 2,
    GALLERY_COUPON_RECEIVED = 3,
    DAILY_GIFT_RECEIVED = 4,
}

/// <summary>What one player sends to another.</summary>
/// <param name="Id">A GUID when it was made here, the backend's number when it was received.</param>
/// <param name="Message">The payload, which the typed message of its type reads.</param>
public readonly record struct SocialMessage(SocialMessageType Type, string Id, string SenderId, string ReceiverId, string Message);

/// <summary>A message as inbox and outbox keep it.</summary>
public static class SocialMessageSerializer
{
    public static JsonArray Serialize(IEnumerable<SocialMessage> messages) =>
    [
        .. messages.Select(message => new JsonObject
        {
            ["Type"] = (int)message.Type,
            ["Id"] = message.Id ?? "",
            ["SenderId"] = message.SenderId ?? "",
            ["ReceiverId"] = message.ReceiverId ?? "",
            ["Message"] = message.Message ?? "",
        }),
    ];

    /// <summary>The entries of known types; the others are told to the log, if there is one.</summary>
    public static IEnumerable<SocialMessage> Deserialize(JsonNode entries, OVLObject? log)
    {
        if (!entries.IsArray) yield break;

        foreach (var entry in entries.Children)
        {
            var type = (SocialMessageType)entry["Type"].AsInt;
            if (Enum.IsDefined(type)) yield return new(type, entry["Id"].Value, entry["SenderId"].Value, entry["ReceiverId"].Value, entry["Message"].Value);
            else log?.Warning($"Removing persisted message with unknown type: {(int)type}");
        }
    }
}
