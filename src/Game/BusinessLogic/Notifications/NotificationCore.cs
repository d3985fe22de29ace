using Orvane.Content;
using Orvane.Engine.Json;

namespace Orvane.BusinessLogic;

/// <summary>All that the system is given for one notification. The pictures are PNG files.</summary>
/// <param name="Timestamp">Milliseconds since 1970, in UTC.</param>
public sealed record NotificationData(
    string Id, NotificationType NotificationType, IPlayableContentItem ArtId, string Title, string Description, byte[] Image, long Timestamp,
    string AppName, byte[] Icon);

/// <summary>What is stored and reported of a notification.</summary>
/// <param name="ArtId">None when the library has no such art.</param>
public sealed record NotificationCore(string Id, NotificationType NotificationType, IPlayableContentItem? ArtId, long Timestamp)
{
    public override string ToString() => $"NotificationCore - id: {Id}, type: {NotificationType}, artId: {ArtId?.Id}, timestamp: {Timestamp}";
}

public sealed class NotificationCoreSerializer : OrvaneObject
{
    public JsonObject SerializeNotification(NotificationCore notification) => new()
    {
        ["id"] = notification.Id,
        ["type"] = (int)notification.NotificationType,
        ["artId"] = notification.ArtId?.Id ?? "",
        ["timestamp"] = notification.Timestamp,
    };

    public JsonArray SerializeAll(IEnumerable<NotificationCore> notifications) => [.. notifications.Select(SerializeNotification)];

    public NotificationCore DeserializeNotification(JsonObject json) => new(
        json["id"].Value,
        (NotificationType)json["type"].AsInt,
        GetDependency<IUserState>().PlayableContent.AllItems.Find(json["artId"].Value),
        json["timestamp"].AsLong);

    public List<NotificationCore> DeserializeAll(JsonArray json) => [.. json.Select(notification => DeserializeNotification(notification.AsObject))];
}
